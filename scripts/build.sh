#!/usr/bin/env bash
# build.sh PRESET [TARGET...]: configures once and builds. Shows how far it is, and says more only when something fails.
set -euo pipefail
cd "$(dirname "$0")/.."

# On a terminal one line that is written over; elsewhere a line for each tenth of the steps.
show_progress() {
  local line finished total shown=0
  while IFS= read -r line; do
    [[ $line =~ ^\[([0-9]+)/([0-9]+)\]\ (Building|Linking|Packing) ]] || continue
    finished=${BASH_REMATCH[1]} total=${BASH_REMATCH[2]}
    if [ -t 1 ]; then
      printf '\rBuilding: step %d of %d\033[K' "$finished" "$total"
      shown=1
    elif ((finished * 10 / total > shown)); then
      echo "Building: step $finished of $total"
      shown=$((finished * 10 / total))
    fi
  done
  if [ -t 1 ] && ((shown)); then echo; fi
}

preset=$1
shift
log=build/$preset.log
if ! { mkdir -p build && touch "$log"; } 2>/dev/null; then
  echo "The folder $PWD/build can't be written: another user has made it. Delete it, or build as that user." >&2
  exit 1
fi
export CASINO_BUNDLER_CACHE=${CASINO_BUNDLER_CACHE:-$PWD/build/bundler-cache}
if [ ! -f "build/$preset/build.ninja" ]; then
  echo "Building for the first time; this takes a few minutes."
  if ! cmake --preset "$preset" >"$log" 2>&1; then
    tail -20 "$log" >&2
    echo "The build could not be prepared; the whole log is in $log." >&2
    exit 1
  fi
fi
targets=()
[ $# -eq 0 ] || targets=(--target "$@")
if ! NINJA_STATUS='[%f/%t] ' cmake --build "build/$preset" "${targets[@]}" 2>&1 | tee "$log" | show_progress; then
  # Without the commands, which are long. grep fails when head has seen enough.
  grep -vE '^(: && |ccache |/usr/bin/|cd /)' "$log" | grep -E '[Ee]rror|FAILED' -A4 | head -40 >&2 || true
  echo "The build failed; the whole log is in $log." >&2
  exit 1
fi
