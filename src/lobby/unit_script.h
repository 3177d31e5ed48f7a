#pragma once

#include <vector>

// What a character of a map does by itself, as data: it stands in its loop, now and then plays an act with a
// sound, tells others of it, and answers when it is told something.
//
// Steps are numbered; 0 is standing. A step ends when its time is over and leads to the next one.

enum class UnitCall { None, Served, MusicAgain, EnterVip };  // what the scene hears when a step begins

struct UnitRoll {
    float every = 0;   // seconds; 0 never
    float chance = 0;  // percent
    int step = 0;
    int orStep = -1;  // as likely as the other
};

struct UnitStep {
    int animation = 0;
    int sound = 0, vipSound = 0;  // 0 none; the second in the VIP lobby, when it has one of its own
    float seconds = 0;            // 0: as long as the animation, by the map's table
    int next = 0;
    bool loop = false;  // until it is told something, or its roll ends it
    float times = 0;    // of a loop: ends after so many lengths
    std::vector<int> tells = {};
    UnitRoll roll = {};
    UnitCall call = UnitCall::None;
};

constexpr int kAnyone = -100;
constexpr int kAnything = -100;

constexpr int kGoOn = -1;  // only makes a sound

struct UnitReply {
    int from = kAnyone;
    int action = kAnything;
    int step = 0;
    int sound = 0;
    bool onlyCalm = false;  // not while it answers somebody else already
};

struct UnitScript {
    std::vector<int> codes;
    std::vector<UnitStep> steps;  // the first is standing
    int greeting = 0;             // the step that greets the player's avatar when it comes near
    std::vector<UnitReply> replies = {};
    int loopSound = 0;        // heard all the time ...
    bool loopPauses = false;  // ... but for its own acts
};

const UnitScript* FindScript(const std::vector<UnitScript>& scripts, int unitCode);
