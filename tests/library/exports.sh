#!/bin/sh
# exports.sh LIBRARY DIGEST-COMMAND...: the library exports the catalogue's names and no others.
set -eu
library=$1
shift
case $library in
  *.dll)
    x86_64-w64-mingw32-objdump -p "$library" |
      awk '/^\[Ordinal\/Name Pointer\]/ { table = 1 } /^$/ { table = 0 } table && /^\t\[/ { print $NF }'
    ;;
  *) nm --dynamic --defined-only --format=posix "$library" | cut -d' ' -f1 ;;
esac | sort > "$library.exports"
"$@" | tr -d '\r' | sort | diff - "$library.exports"
