#!/usr/bin/env bash
# first_spin.sh PROGRAMS: plays the game as a player gets it, from its first start to a paid spin. Game and local
# server are two processes, the window stands on a display of its own, and the mouse is moved from outside.
#
# No place on the screen is written here: the pilot finds them by their names. And no step counts on a time: it
# is repeated until the server or the game's log shows that it has worked.
set -euo pipefail
programs=$1
here=$(cd "$(dirname "$0")" && pwd)
work=$(mktemp -d /tmp/casino-window-XXXXXX)
patience=150  # seconds for one step, on a machine that is busy with other tests
game=""

trap 'kill $(jobs -p) 2>/dev/null || true; wait' EXIT

fail() {
  cp "$work/Xvfb_screen0" "$work/failed.xwd" 2>/dev/null || true
  echo "$1 The logs and the screen (failed.xwd) are in $work." >&2
  tail -n 20 "$work/casino.out" "$work/phone/game.log" >&2 2>/dev/null || true
  exit 1
}

# repeat WHAT ACTION CONDITION...: does the action again and again until the condition holds. The pauses grow,
# since a click may also undo what the one before has begun, such as a walk.
repeat() {
  local what=$1 action=$2 round=0 look end=$((SECONDS + patience))
  shift 2
  until "$@"; do
    [ -z "$game" ] || kill -0 "$game" 2>/dev/null || fail "The game ended while waiting for $what."
    ((SECONDS < end)) || fail "Waited in vain for $what."
    round=$((round + 1))
    $action
    for ((look = 0; look < round * 5; look++)); do
      if "$@"; then break; fi
      sleep 0.2
    done
  done
  echo "$SECONDS s: $what"
}

await() { repeat "$1" true "${@:2}"; }

# What can be seen from outside

control() {  # COMMAND JSON: prints the local server's answer
  local line
  exec {line}<>"/dev/tcp/127.0.0.1/$port"
  printf 'POST /control/%s HTTP/1.0\r\nContent-Length: %d\r\n\r\n%s' "$1" "${#2}" "$2" >&"$line"
  tail -1 <&"$line"
  exec {line}>&-
}

last_request() { control sent "{\"path\":\"$1\"}"; }
was_sent() { [[ $(last_request "$1") == *'"ok":true'* ]]; }
is_not_last() { [ "$(last_request "$1")" != "$2" ]; }
is_logged() { grep -qs "$1" "$work/phone/game.log"; }
credit() { control player '{}' | sed -E 's/.*"credit":([0-9]+).*/\1/'; }
has_window() { window=$(xdotool search --onlyvisible --name 'Casino' 2>/dev/null); }
has_ended() { ! kill -0 "$1" 2>/dev/null; }

# A window that stays black, or of one colour, packs to almost nothing.
is_painted() { (($(gzip -1 <"$work/Xvfb_screen0" | wc -c) > 200000)); }

# About two seconds of the game's own time, which a busy machine stretches: eight new pictures, a quarter of a
# second apart. People walk and lights blink on every map.
let_game_run() {
  local seen=0 last="" now end=$((SECONDS + patience))
  while ((seen <= 8)); do
    ((SECONDS < end)) || fail "The picture stands still."
    now=$(cksum <"$work/Xvfb_screen0")
    [ "$now" = "$last" ] || seen=$((seen + 1))
    last=$now
    sleep 0.25
  done
}

# The mouse

click() {
  local name place
  for name in "$@"; do
    place=$(sed -n "s|.*pilot: $name is at ||p" "$work/pilot/game.log" | tail -1)
    [ -n "$place" ] || fail "The pilot has not tapped $name."
    # shellcheck disable=SC2086
    xdotool mousemove --window "$window" $place mousedown 1 sleep 0.1 mouseup 1 sleep 0.1
  done
}

# Whichever of the two ticks the first clicks have missed, two rounds pass through all four states.
sign_in() { click ToggleTerm Term/Button TogglePolicy Term/Button ButtonGuest; }
choose_avatar() { click ButtonWoman ButtonConfirm; }
choose_title() { click ButtonGame8; }
spin() { click ButtonSpin; }

# The sign to the casino stands only at the lounge's right end. A click too many on the arrow's place does no harm.
pass_gate() {
  for _ in 1 2; do
    click ButtonRight
    let_game_run
  done
  click ButtonToCasino
}

# The steps

start_all() {
  "$programs/pilot" --script "$here/places.txt" --data "$work/pilot" --pictures "$work" || fail "The pilot lost its way."
  Xvfb -displayfd 3 -screen 0 1400x800x24 -fbdir "$work" -nolisten tcp 3>"$work/display" 2>"$work/display.log" &
  "$programs/localserver" --data "$work/server" --content "$programs/../content" --control --seed 1 \
    --port-file "$work/port" >"$work/server.out" 2>&1 &
  await "the display" test -s "$work/display"
  await "the server" test -s "$work/port"
  port=$(cat "$work/port")
  DISPLAY=:$(cat "$work/display")
  export DISPLAY
  # The graphics driver keeps memory to the end, which the leak check would hold against the game.
  SDL_VIDEODRIVER=x11 SDL_AUDIODRIVER=dummy LP_NUM_THREADS=2 ASAN_OPTIONS=detect_leaks=0 \
    "$programs/casino" --data "$work/phone" --server "http://127.0.0.1:$port" >"$work/casino.out" 2>&1 &
  game=$!
  await "the window" has_window
  await "the first picture" is_painted
}

walk_to_machine() {
  repeat "a new guest" sign_in was_sent makeguest.do
  await "the choice of the avatar" is_logged "bundle top"  # which is asked for as that opens
  repeat "the avatar" choose_avatar was_sent lobby/upavatar.do
  await "the lounge" is_logged "Start Game Scene"
  let_game_run
  repeat "the casino's gate" pass_gate was_sent lobby/chkint.do
  await "the title menu" is_logged "open PanelMenu"
  let_game_run  # it slides in, and a click meanwhile would choose another title
  repeat "the title's tables" choose_title was_sent godn.do
}

# The machine takes a second spin only when it has played the first to its end.
play_spin() {
  local before first
  before=$(credit)
  control spin '{"outcome":"lose"}' >/dev/null
  repeat "a paid spin" spin was_sent sl/sp.do
  first=$(last_request sl/sp.do)
  (($(credit) < before)) || fail "The spin has cost nothing."
  repeat "the spin's end" spin is_not_last sl/sp.do "$first"
  is_painted || fail "The window is empty."
}

close_game() {
  local closing=$game
  game=""
  kill "$closing"  # which the game takes as the closing of its window
  await "the game's end" has_ended "$closing"
  wait "$closing" || fail "The game ended with $?."
}

start_all
walk_to_machine
play_spin
close_game
trap - EXIT
kill $(jobs -p)
wait
rm -rf "$work"
