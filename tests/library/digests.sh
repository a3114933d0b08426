#!/bin/sh
# digests.sh FILE DIGEST-COMMAND...: writes the digests of a library to FILE, and compares those of
# its values with the committed ones. Where NUVAQ_SAME_AS names the file of another platform's
# library, the two must be the same in all.
set -eu
file=$1
shift
"$@" > "$file.raw"  # not in a pipe, which would hide a failure
tr -d '\r' < "$file.raw" > "$file"
if [ -n "${NUVAQ_SAME_AS-}" ]; then diff "$NUVAQ_SAME_AS" "$file"; fi

awk '
  /^#/ { next }
  NR == FNR { found[$1] = $2 ""; next }
  { same = found[$1] == $2 ""; delete found[$1] }
  /^estimates/ { if (!same) { other[$1]; print "This processor has other " $1 "." }; next }
  $3 in other || $4 in other { ++skipped; next }
  same { ++passed; next }
  { print $1 " gives other results than it did."; ++failed }
  END {
    for (name in found) { print name " has no committed digest."; ++failed }
    if (skipped) print "The functions that start from them are skipped."
    printf "digests: %d passed, %d failed, %d skipped\n", passed, failed, skipped
    exit failed > 0
  }' "$file" "$(dirname "$0")/digests.txt"
