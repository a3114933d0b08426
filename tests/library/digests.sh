#!/bin/sh
# digests.sh FILE DIGEST-COMMAND...: writes the digests of a library to FILE. Where NUVAQ_SAME_AS names
# the file of another platform's library, both must be the same.
set -eu
file=$1
shift
"$@" > "$file.raw"  # not in a pipe, which would hide a failure
tr -d '\r' < "$file.raw" > "$file"
wc -l < "$file" | xargs printf '%s digests\n'
if [ -n "${NUVAQ_SAME_AS-}" ]; then diff "$NUVAQ_SAME_AS" "$file"; fi
