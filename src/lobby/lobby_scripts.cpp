#include "lobby/lobby_scripts.h"

#include "lobby/lobby_sounds.h"
#include "lobby/walker.h"

namespace {

constexpr int kAvatar = CWalker::kPlayerCode;

// A step that plays an animation once and returns to standing.
UnitStep Act(int animation, int sound = 0, int vipSound = 0) {
    return {.animation = animation, .sound = sound, .vipSound = vipSound};
}

UnitStep Stand(float every, float chance, int step, int orStep = -1) {
    return {.roll = {every, chance, step, orStep}};
}

// Cheers or groans with the player whom it watches.
UnitScript Watcher(std::vector<int> codes, int cheer, int groan) {
    return {.codes = std::move(codes),
            .steps = {{}, Act(1, cheer), Act(2, groan)},
            .replies = {{.action = 0, .step = 1}, {.action = 1, .step = 2}}};
}

// Dances while the music pauses: a turn, a loop until it starts again, a closing act.
UnitScript Dancer(std::vector<int> codes, UnitStep stand, std::vector<UnitStep> acts, int turn) {
    int first = int(acts.size()) + 1;
    UnitScript dancer{.codes = std::move(codes), .steps = {std::move(stand)}};
    for (UnitStep& act : acts)
        dancer.steps.push_back(std::move(act));
    dancer.steps.push_back({.animation = turn, .next = first + 1});
    dancer.steps.push_back({.animation = turn + 1, .loop = true});
    dancer.steps.push_back(Act(turn + 2));
    dancer.replies = {{.action = MUSIC_ENDED, .step = first}, {.action = MUSIC_STARTED, .step = first + 2}};
    return dancer;
}

std::vector<UnitScript> MakeLobbyScripts() {
    std::vector<UnitScript> all = {
        Watcher({6, 7, 106, 107}, LSND_MAN_OBSERVER_CONG, LSND_MAN_OBSERVER_LOSE),
        Watcher({8, 9, 108, 109}, LSND_WOMAN_OBSERVER_CONG, LSND_WOMAN_OBSERVER_LOSE),
        {.codes = {304},
         .steps = {{}, Act(1, VSND_WOMAN_OBSERVER_CONG)},
         .replies = {{.action = 0, .step = 1}, {.step = kGoOn, .sound = VSND_WOMAN_OBSERVER_LOSE}}},
        {.codes = {305},
         .steps = {{}, Act(1, VSND_MAN_OBSERVER_CONG)},
         .replies = {{.action = 0, .step = 1}}},
        Dancer({18}, Stand(5, 60, 1, 2), {Act(1), Act(2)}, 3),
        Dancer({20, 22, 30}, Stand(5, 60, 1), {Act(1)}, 2),
        Dancer({23, 24, 25, 26}, {}, {}, 1),
    };
    std::vector<UnitScript> others = {
        // The girl with the cocktails.
        {.codes = {10},
         .steps = {Stand(5, 30, 1, 2), Act(1, LSND_COCKTAIL_GIRL_KISS), Act(2, LSND_COCKTAIL_GIRL_WINK)},
         .greeting = 2},
        // The bartender. Once he has served he keeps smiling at his guest.
        {.codes = {11},
         .steps = {Stand(5, 60, 1),
                   Act(3, LSND_COCKTAIL_MAN1),
                   {.animation = 2, .next = 3},
                   {.animation = 1, .loop = true, .call = UnitCall::Served}},
         .replies = {{.from = kAvatar, .step = 2}}},
        // The dealer at the blackjack table.
        {.codes = {12}, .steps = {Stand(5, 40, 1), Act(1), Act(2)}, .greeting = 2},
        // The girl at the car.
        {.codes = {13}, .steps = {Stand(5, 60, 1), Act(1)}, .greeting = 1},
        // The coin man. Hovering over the help counter makes him dance.
        {.codes = {14},
         .steps = {Stand(5, 30, 1), Act(1, LSND_CHIP_MAN), {.animation = 2, .loop = true}},
         .greeting = 1,
         .replies = {{.action = POINTER_CAME, .step = 2, .onlyCalm = true}, {.step = 0}}},
        // The guards.
        {.codes = {15, 16},
         .steps = {Stand(5, 60, 1, 2), Act(1, LSND_GUARD_SLEEP), Act(2, LSND_GUARD_HEART)}},
        // The girl at the lottery machine tries her luck.
        {.codes = {17},
         .steps = {Stand(5, 30, 1),
                   {.animation = 1, .next = 2},
                   {.animation = 2, .sound = LSND_LOTTO2, .vipSound = VSND_LOTTO2, .next = 3},
                   Act(3, LSND_LOTTO1, VSND_LOTTO1)},
         .greeting = 1},
        {.codes = {19}, .steps = {Stand(5, 60, 1, 2), Act(1), Act(2)}},
        {.codes = {21},
         .steps = {Stand(5, 60, 1),
                   Act(1),
                   {.animation = 2, .next = 3},
                   {.animation = 4, .next = 4},
                   {.animation = 5, .loop = true},
                   Act(3)},
         .replies = {{.action = MUSIC_ENDED, .step = 2}, {.action = MUSIC_STARTED, .step = 5}}},
        // The hosts of the dice board and of the claw machine.
        {.codes = {27}, .steps = {Stand(5, 60, 1), Act(1, LSND_DICE, VSND_DICE)}},
        {.codes = {28}, .steps = {Stand(5, 60, 1), Act(1, LSND_CRANE, VSND_CRANE)}},
        // The DJ. When the music has ended she shows off, then puts the next record on.
        {.codes = {31},
         .steps = {Stand(5, 60, 1),
                   Act(1),
                   {.animation = 2, .sound = VSND_DJGIRL1, .next = 3},
                   {.animation = 3, .next = 4},
                   {.animation = 4, .sound = VSND_DJGIRL2, .next = 5},
                   {.animation = 5, .next = 6, .loop = true, .times = 3},
                   {.animation = 5, .loop = true, .call = UnitCall::MusicAgain}},
         .replies = {{.action = MUSIC_ENDED, .step = 2}, {.action = MUSIC_STARTED, .step = 0}}},
        {.codes = {32}, .steps = {Stand(5, 50, 1, 2), Act(1), Act(2)}},
        // The VIP lobby's bar: a guest calls the woman, who shakes a drink.
        {.codes = {200}, .steps = {{}, Act(1)}, .replies = {{.step = 1}}},
        {.codes = {201}, .steps = {{}, Act(1, VSND_BARTENDER_GIRL)}, .replies = {{.step = 1}}},
        {.codes = {202, 207}, .steps = {Stand(5, 60, 1), Act(1)}},
        {.codes = {203},
         .steps = {Stand(5, 60, 1), {.animation = 1, .sound = VSND_COCKTAILBAR_MAN, .tells = {201}}}},
        {.codes = {204}, .steps = {Stand(5, 30, 1), Act(1, VSND_PHONE)}},
        // A woman poses for the camera man.
        {.codes = {205}, .steps = {{}, Act(1)}, .replies = {{.step = 1}}},
        {.codes = {206}, .steps = {Stand(5, 60, 1), {.animation = 1, .tells = {205}}}},
    };
    for (UnitScript& script : others)
        all.push_back(std::move(script));
    return all;
}

UnitStep Timed(int animation, float seconds, int sound, std::vector<int> tells = {}) {
    return {.animation = animation, .sound = sound, .seconds = seconds, .tells = std::move(tells)};
}

// Stands for a while, acts for a while, and again.
UnitScript Cycle(std::vector<int> codes, float standing, float acting) {
    return {.codes = std::move(codes), .steps = {Stand(standing, 100, 1), Timed(1, acting, 0)}};
}

std::vector<UnitScript> MakeLoungeScripts() {
    return {
        // The cat, and the old lady who owns it.
        {.codes = {2}, .steps = {Stand(6, 60, 1), Timed(1, 2, SND_CAT, {9})}},
        {.codes = {9},
         .steps = {Stand(5, 50, 1), Timed(1, 2.667f, 0), Timed(3, 2, SND_GRANDMATHER2),
                   Timed(2, 3.333f, SND_GRANDMATHER1)},
         .replies = {{.from = 10, .step = 3, .onlyCalm = true}, {.from = 2, .step = 2, .onlyCalm = true}}},
        // The man behind his newspaper, and the woman at the mirror who sighs.
        {.codes = {4},
         .steps = {Stand(4, 100, 1), Timed(1, 2, 0), Timed(2, 3.333f, SND_GRANDFATHER1)},
         .replies = {{.from = 10, .step = 2, .onlyCalm = true}}},
        {.codes = {10}, .steps = {Stand(7, 70, 1), Timed(1, 3.333f, SND_GIRL_HEART, {9, 4})}},
        // The man who talks and talks, the woman who listens, and her dog.
        {.codes = {5},
         .steps = {Stand(5, 60, 1), Timed(1, 1.833f, TALKING_MAN2, {11, 16})},
         .loopSound = TALKING_MAN1},
        {.codes = {11},
         .steps = {Stand(5, 60, 1), Timed(2, 1.833f, SND_GIRL3), Timed(1, 1.833f, SND_GIRL2)},
         .replies = {{.from = 5, .step = 2}},
         .loopSound = SND_GIRL1,
         .loopPauses = true},
        {.codes = {16}, .steps = {{}, Timed(1, 3, SND_DOG)}, .replies = {{.from = 5, .step = 1}}},
        // The guard at the VIP door.
        {.codes = {6},
         .steps = {Stand(4, 65, 1),
                   Timed(1, 1.333f, SND_VIP_GUARD2),
                   {.animation = 2, .sound = SND_VIP_GUARD, .seconds = 2.167f, .next = 3},
                   {.seconds = 0.01f, .call = UnitCall::EnterVip}},
         .replies = {{.from = kAvatar, .step = 2}}},
        {.codes = {12},
         .steps = {Stand(5, 60, 1, 2), Timed(1, 2, SND_WATCH_GIRL2), Timed(2, 1.667f, SND_WATCH_GIRL1)}},
        // The boss dozes off and wakes with a start; his guard and his guest feel it.
        {.codes = {13},
         .steps = {Stand(10, 60, 1),
                   {.animation = 2, .roll = {5, 60, 2}},
                   Timed(1, 2.167f, SND_MAFIA2, {14, 17})}},
        {.codes = {14},
         .steps = {Stand(7, 60, 1),
                   {.animation = 2, .loop = true, .roll = {5, 40, 0}},
                   Timed(1, 2.333f, SND_MAFIA1)},
         .replies = {{.from = 13, .step = 2}}},
        {.codes = {17},
         .steps = {Stand(10, 50, 1), Timed(1, 1.667f, SND_SCARED1), Timed(2, 2.167f, SND_SCARED1)},
         .replies = {{.from = 13, .step = 2}}},
        // The mascot.
        {.codes = {15}, .steps = {Stand(5, 40, 1), Timed(1, 1.333f, SND_TIVANNE2)}},
        {.codes = {18, 19}, .steps = {Stand(4, 65, 1), Timed(1, 1.333f, 0)}},
        Cycle({20}, 2.667f, 2.667f),
        Cycle({21, 23}, 1.333f, 1.333f),
        Cycle({22}, 2, 3.333f),
        Cycle({24}, 1.333f, 2.333f),
        // The figure on the bonus slot.
        {.codes = {27},
         .steps = {Stand(3, 30, 1), {.animation = 1, .seconds = 2.333f, .next = 2}, Timed(2, 1, 0)}},
        // Its host. His good-luck show is in the unit's own class.
        {.codes = {26}, .steps = {Stand(3, 30, 1, 2), Timed(1, 3, 0), Timed(2, 2.667f, 0)}},
    };
}

}  // namespace

const std::vector<UnitScript>& LobbyScripts() {
    static const std::vector<UnitScript> scripts = MakeLobbyScripts();
    return scripts;
}

const std::vector<UnitScript>& LoungeScripts() {
    static const std::vector<UnitScript> scripts = MakeLoungeScripts();
    return scripts;
}
