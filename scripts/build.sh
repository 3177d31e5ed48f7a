#!/usr/bin/env bash
# build.sh PRESET [TARGET...]: configures once and builds. Says little unless something fails.
set -euo pipefail
cd "$(dirname "$0")/.."
preset=$1
shift
log=build/$preset.log
mkdir -p build
export CASINO_BUNDLER_CACHE=${CASINO_BUNDLER_CACHE:-$PWD/build/bundler-cache}
if [ ! -f "build/$preset/build.ninja" ] && ! cmake --preset "$preset" >"$log" 2>&1; then
  tail -20 "$log" >&2
  echo "The build could not be prepared; the whole log is in $log." >&2
  exit 1
fi
targets=()
[ $# -eq 0 ] || targets=(--target "$@")
[ -f "build/$preset/bin/casino" ] || echo "Building the game for the first time; this takes a few minutes."
if ! cmake --build "build/$preset" "${targets[@]}" >"$log" 2>&1; then
  grep -E 'error|FAILED' -A4 "$log" | head -40 >&2
  echo "The build failed; the whole log is in $log." >&2
  exit 1
fi
