#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>

#include "engine/math.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"
#include "slot/payline_style.h"
#include "slot/reel_core.h"

// What makes a slot title: one record like this, its rules, and the steps in which its machine truly differs
// (titles/kit/slot_title_game.h). Everything here is plain data, so a new title starts as a copy of a table,
// never of code.

// The title's rules, as the kit calls them.
struct TitleRules {
    SlotTableFormat tables;
    // One screen's values from an answer, and what was won on it. A screen may have more values than every
    // one has, to the end of the answer.
    int values = SlotScreenValues(15);
    int furtherValues = 0;
    std::shared_ptr<SlotScreen> (*read)(std::span<const int64_t> values) = nullptr;
    void (*evaluate)(const SlotTables& tables, int64_t bet, SlotScreen& screen) = nullptr;
};

// For rules that say Result and ProcessGameResult(tables, bet, result), and ReadResult(values, result) when
// their screens hold more than the common values.
template <class Result>
constexpr TitleRules MakeTitleRules(SlotTableFormat tables, int values = SlotScreenValues(15),
                                    int furtherValues = 0) {
    return {
        .tables = tables,
        .values = values,
        .furtherValues = furtherValues,
        .read = [](std::span<const int64_t> read) -> std::shared_ptr<SlotScreen> {
            auto result = std::make_shared<Result>();
            if constexpr (requires { ReadResult(read, *result); }) {
                ReadResult(read, *result);
            } else {
                ReadSlotScreen(read, 15, *result);
            }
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

// A cell that is a step below the lowest row goes back to the top.
constexpr ReelBase MakeReelBase(float moveSpeed, float stepHeight, float bottomLimit) {
    return {moveSpeed, stepHeight, bottomLimit, bottomLimit, bottomLimit - stepHeight};
}

struct ReelStyle {
    const char* cellPath = "Mask/sym{0}{1}";  // reel and cell, from 1; on a grid {2} and {3}, row and column
    int reels = 5;
    int cells = 8;  // on each belt
    ReelBase base;
    ReelBound bound;
    bool jumps = false;       // up before it runs
    float accelatorTime = 0;  // to full speed
    bool slowsDown = false;   // while it stops
    float startDelay = 0;     // seconds from reel to reel
    float firstStop = 1;      // after the start
    float stopDelay = 0.3f;   // from reel to reel
    float stopSpread = 0;     // up to so much earlier or later, all but the first
    float lateStop = 0;       // the first stop, when the answer came later than that

    // Reels that are held back, each until its left neighbour has stopped.
    float suspenseTime = 1.5f;
    bool suspenseSpeedsUp = false;
    float suspenseZoomBack = 0.3f;   // seconds, when the last one has stopped
    const char* suspenseFrame = "";  // around the one that turns, counted from 1, or by reel with {1}
    int framedReels = 0;             // so many from the right have such a frame

    const char* atlas = "gamebgat";
    std::span<const char* const> symbols;  // pictures of the atlas, by symbol
    int depth = 2;
    int specialSymbol = -1;     // drawn above its neighbours
    const char* heldMark = "";  // on each cell that free spins hold, counted from 1

    // Centres of the result's cells, for what is shown over them.
    std::array<float, 5> cellX{};
    std::array<float, 3> cellY{};
};

// The animations over winning cells.
struct AnimationStyle {
    const char* parent = "";                 // path below the machine; empty is the machine itself
    std::span<const char* const> templates;  // by symbol, then further ones
    const char* specialWin = "win";          // state of the special symbol's animation when it won
    const char* specialGet = "get";          // and when its reel stops
    const char* specialAward = nullptr;      // and when it won free spins; none: as above
    int awardAnimation = -1;                 // which then stands over it; -1 its own

    // Cells that did not win.
    float losingAlpha = 0.6f, losingGrey = 1;
    int dimmedForm = 0;   // or another picture, so many after the symbol's own
    float awardGrey = 1;  // of the other cells while the special symbol shows that it won free spins
};

// Lines that are drawn over the reels, with boxes on the winning cells.
struct LineStyle {
    const char* ready = "";        // stand in the layout, one object for each line, counted from 1; else
    const char* boxTemplate = "";  // its child "minibox" marks the first cell; "": none are drawn
    const char* lineTemplate = "LinePrefab";
    Vec2 size;  // of a cell's box
    const PAYLINE_UTIL::PaylineStyle& ways = PAYLINE_UTIL::kPlainPaylines;
    float creditY = 0;  // of what a win pays, over its first cell, when the panel has a text for it
};

using ReelSounds = std::array<int, 9>;  // by reel, or in the order of their appearance

// Clips of the bundle get the ids 100, 101 ... in their order. The roles are such ids, 0 for none.
struct SoundStyle {
    std::span<const char* const> clips;
    int spin = 0, button = 0;
    int autoSpin = 0;            // with a spin that starts by itself
    int betUp = 0, betDown = 0;  // in place of the button's
    bool spinOnPress = true;     // of the spin button; else with every spin, free ones too
    std::span<const int> reels;  // while the reels of a paid spin run, in turn
    bool reelsLoop = false;
    ReelSounds stops{}, freespinStops{};  // the latter, when given, in free spins
    bool firstStopAlways = true;          // also of a spin that was skipped
    int suspense = 0;
    ReelSounds greetings{};  // of free-spin symbols, from the first reel on that shows one
    int countStart = 0, count = 0, countEnd = 0;
    int longCountStart = 0, freespinCountStart = 0;  // in place of the first, where a title has them
    int totalCount = 0;                              // of a series' total, in place of these three
    int intro = 0;                                   // before the music, once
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
    std::span<const Step> series;   // when given, wins in free spins count in one go, however great
    std::span<const Step> totals;   // a series' total into the balance; the last step holds for all others
    bool stagedTotals = false;      // but from 10 times the total bet on it goes through the stages too
    float bigScoreY = 0;            // when shown; it ends higher
    // Its colours, when they differ in free spins.
    std::optional<Color> spinColor, seriesColor;
};

// The elements of the betting panel in which titles differ: paths below its root, "" for none.
struct BettingStyle {
    const char* root = "PanelBetting";
    const char* info = "ButtonInfo";
    const char* collect = "ButtonCollect";
    const char* maxBet = "ButtonMaxBet";
    const char* lobby = "";

    const char* totalBet = "TextBet";
    const char* lineBet = "";
    bool namesBet = false;  // writes the total bet as the bet table does
    const char* betImage = "ImageTotalBet";
    const char* maxBetImage = "ImageMaxBet";
    const char* money = "$ {0:n0}";

    // Free spins. The count is also that of automatic spins.
    const char* autoCount = "TextAutoCount";
    const char* autoFreespin = "ImageAutoFreespin";
    const char* message = "TextFreeCount";
    const char* idleMessage = "";  // without free spins

    const char* lineCredit = "";  // what the shown line pays; below the panel's own object

    // A feature's wins, which are paid at its end.
    const char* bonusWin = "";
    const char* bonusTotal = "";

    // Below the panel's own object.
    const char* freespinBoard = "";  // shown in free spins
    const char* freespinsLeft = "";
};

// A meter over the reels, below the panel's own object, and the jackpot pool that it shows, from 0.
struct JackpotMeter {
    const char* text;
    int pool;
};

struct SlotTitleData {
    int gameCode = 0;
    int lines = 20;
    TitleRules rules;
    bool emptyCells = false;  // the symbol -1 is none
    BetLimits limits;
    ReelStyle reels;
    AnimationStyle animations;
    LineStyle drawnLines;
    SoundStyle sounds;
    CountStyle count;
    BettingStyle panel;
    std::span<const JackpotMeter> meters;

    const char* background = "nbg";             // "": the app's own
    const char *ground = "", *freeGround = "";  // around the reels; the second in free spins
    float flameY = 0;
    float zoomScale = 1.05f, zoomY = 15;  // of the machine, in suspense and big wins
    bool stageOverlays = true;            // the app announces each stage of a big win
    float bigCoinsDelay = 0;              // from the start of a big win to its coins
    float autoDelay = 0.7f;               // before a spin that starts by itself
    float winShowTime = 0;                // before that, from the time on when a win is shown
    float freespinShowTime = 1.5f;        // of the symbols that won free spins
};
