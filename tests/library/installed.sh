#!/bin/sh
# installed.sh BUILD EMULATOR CMAKE-OPTION...: installs a built library into a scratch prefix, builds
# the README's program against that with the README's CMake file, and runs it: it must print what
# the README says.
set -eu
readme=$(dirname "$0")/../../README.md
build=$1 emulator=$2
shift 2
scratch=$build/installed
rm -rf "$scratch"
mkdir "$scratch"

# block LANGUAGE: the lines between the README's fences of that name.
block() { sed -n "/^\`\`\`$1\$/,/^\`\`\`\$/p" "$readme" | sed '1d;$d'; }
block c > "$scratch/main.c"
block cmake > "$scratch/CMakeLists.txt"
block text > "$scratch/expected.txt"

cmake --install "$build" --prefix "$scratch/prefix"
cmake -S "$scratch" -B "$scratch/build" -DCMAKE_PREFIX_PATH="$scratch/prefix" "$@"
# Not a library that this machine has from before.
grep -F "nuvaq_DIR:PATH=$scratch/prefix/" "$scratch/build/CMakeCache.txt"
cmake --build "$scratch/build"
WINEPATH=$scratch/prefix/bin $emulator "$scratch/build/my_program${emulator:+.exe}" > "$scratch/printed.txt"
diff --strip-trailing-cr "$scratch/expected.txt" "$scratch/printed.txt"
