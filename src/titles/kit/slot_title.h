#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <span>

#include "engine/math.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"
#include "slot/reel_core.h"

// What makes a slot title: one record like this, its rules, and the steps in which its machine truly differs
// (titles/kit/slot_title_game.h). Everything here is plain data, so a new title starts as a copy of a table,
// never of code.

// The title's rules, as the kit calls them.
struct TitleRules {
    SlotTableFormat tables;
    // One screen's values from an answer, and what was won on it.
    int values = SlotScreenValues(15);
    std::shared_ptr<SlotScreen> (*read)(std::span<const int64_t> values) = nullptr;
    void (*evaluate)(const SlotTables& tables, int64_t bet, SlotScreen& screen) = nullptr;
};

// For rules that say Result and ProcessGameResult(tables, bet, result).
template <class Result>
constexpr TitleRules MakeTitleRules(SlotTableFormat tables) {
    return {
        .tables = tables,
        .read = [](std::span<const int64_t> values) -> std::shared_ptr<SlotScreen> {
            auto result = std::make_shared<Result>();
            ReadSlotScreen(values, 15, *result);
            return result;
        },
        .evaluate = [](const SlotTables& played, int64_t bet,
                       SlotScreen& screen) { ProcessGameResult(played, bet, static_cast<Result&>(screen)); }};
}

// The highest total bet: the larger of what the player's level and his VIP level allow.
struct BetLimits {
    struct Step {
        int below;  // this level; the last step holds for all others
        int64_t limit;
    };
    std::span<const Step> levels;
    std::span<const Step> vipLevels;
    int64_t vipLounge = 500'000'000;  // for whoever plays with the lounge's limits
};

struct ReelStyle {
    const char* cellPath = "Mask/sym{0}{1}";  // reel and cell, from 1
    int reels = 5;
    int cells = 8;  // on each belt
    ReelBase base;
    ReelBound bound;
    bool jumps = false;         // up before it runs
    float accelatorTime = 0;    // to full speed
    bool slowsDown = false;     // while it stops
    float firstStop = 1;        // seconds after the start
    float stopDelay = 0.3f;     // from reel to reel
    float suspenseTime = 1.5f;  // of a reel that is held back, after its left neighbour has stopped

    const char* atlas = "gamebgat";
    std::span<const char* const> symbols;  // pictures of the atlas, by symbol
    int depth = 2;
    int specialSymbol = -1;  // drawn above its neighbours

    // Centres of the result's cells, for what is shown over them.
    std::array<float, 5> cellX{};
    std::array<float, 3> cellY{};
};

// The animations over winning cells.
struct AnimationStyle {
    const char* parent = "";                 // path below the machine; empty is the machine itself
    std::span<const char* const> templates;  // by symbol, then further ones
    float losingAlpha = 0.6f;                // of the cells that did not win
};

// Clips of the bundle get the ids 100, 101 ... in their order. The roles are such ids, 0 for none.
struct SoundStyle {
    std::span<const char* const> clips;
    int spin = 0, button = 0;
    std::array<int, 5> stops{};
    int suspense = 0;
    std::array<int, 5> greetings{};  // of free-spin symbols, first to fifth reel that shows one
    int countStart = 0, count = 0, countEnd = 0;
    int music = 0, freespinMusic = 0;
    int freespinGet = 0, freespinPopup = 0, totalWin = 0;
    std::array<int, 3> bigWins{};  // music by stage
};

// How long wins count up, and where the big score stands.
struct CountStyle {
    struct Step {
        int below;  // times the total bet
        float seconds;
    };
    std::span<const Step> small;    // wins below 10 times the total bet
    std::array<float, 3> stages{};  // big, super, mega; a larger win goes through the smaller ones first
    float total = 4;                // a series' total into the balance
    float bigScoreY = 0;            // when shown; it ends higher
};

struct SlotTitleData {
    int gameCode = 0;
    int lines = 20;
    TitleRules rules;
    BetLimits limits;
    ReelStyle reels;
    AnimationStyle animations;
    SoundStyle sounds;
    CountStyle count;

    const char* background = "nbg";
    const char* panelRoot = "PanelBetting";
    const char* money = "$ {0:n0}";
    float flameY = 0;
    float zoomScale = 1.05f, zoomY = 15;  // of the machine, in suspense and big wins
    float autoDelay = 0.7f;               // before a spin that starts by itself
    float freespinShowTime = 1.5f;        // of the symbols that won free spins
};
