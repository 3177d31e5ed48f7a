#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>

#include "engine/math.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"
#include "slot/game_background.h"
#include "slot/payline_style.h"
#include "slot/reel_core.h"
#include "titles/kit/title_choices.h"

// A slot title is one record, `SlotTitleData` at the end of this file, its rules, and the few steps in which
// its machine differs (titles/kit/slot_title_game.h). The record holds the title's numbers and names, and its
// choices (titles/kit/title_choices.h). Times are in seconds and places in units of the design, y upwards. An
// empty name means that the title has no such element.

// The title's rules, as the kit calls them.
struct TitleRules {
    SlotTableFormat tables;  // How the downloaded tables are written.
    int values = 0;          // Every screen of an answer has so many values.
    int furtherValues = 0;   // Up to so many more may follow, to the end of the answer.
    int noneIfAbsent = -1;   // The value at this place is -1 when it is absent; all others are then 0.
    // Makes a screen of its values.
    std::shared_ptr<SlotScreen> (*read)(std::span<const int64_t> values) = nullptr;
    // Finds what the screen won, at this bet per line.
    void (*evaluate)(const SlotTables& tables, int64_t bet, SlotScreen& screen) = nullptr;
};

// Binds rules that offer ProcessGameResult(tables, bet, result), and ReadResult(values, result) when their
// screens hold more than the common values: then `Result::kValues` says how many.
template <class Result>
constexpr TitleRules MakeTitleRules(SlotTableFormat tables, int furtherValues = 0) {
    return {
        .tables = tables,
        .values = Result::kValues,
        .furtherValues = furtherValues,
        .noneIfAbsent =
            [] {
                if constexpr (requires { Result::kNoneIfAbsent; }) return Result::kNoneIfAbsent;
                return -1;
            }(),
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

// The highest total bet is the larger of what the player's level and his VIP level allow.
struct BetLimits {
    struct Step {
        int below;  // The step holds below this level; the last one holds for all other levels.
        int64_t limit;
    };
    std::span<const Step> levels;
    std::span<const Step> vipLevels;
    Stated<int64_t> vipLounge;  // This limit replaces both for a player from the VIP lounge.
};

// Makes a belt on which a cell goes back to the top when it is a step below the lowest row.
constexpr ReelBase MakeReelBase(float moveSpeed, float stepHeight, float bottomLimit) {
    return {moveSpeed, stepHeight, bottomLimit, bottomLimit, bottomLimit - stepHeight};
}

// The machine and its panels come nearer: they grow to this scale and rise to this height in that time.
struct MachineZoom {
    float scale, y, seconds;
};

struct ReelStyle {
    // The path of a cell: {0} is its reel and {1} its place on the belt, or on a grid {2} the row and {3} the
    // column. All count from 1, but the columns from `firstColumn`.
    const char* cellPath = "Mask/sym{0}{1}";
    int firstColumn = 1;
    int reels = 5;
    int cells = 8;            // Each belt has so many cells.
    ReelBase base;            // This says where they stand and how fast they move.
    ReelBound bound;          // This shapes the jump before a spin and the bounce after it.
    bool jumps = false;       // A reel jumps up before it runs.
    float accelatorTime = 0;  // It takes so long to reach its full speed.
    float startDelay = 0;     // Each reel starts so long after its left neighbour.
    float firstStop = 1;      // The first reel begins to stop so long after its start.
    float stopDelay = 0.3f;   // Each further one runs so much longer.
    float stopSpread = 0;     // By chance these stop up to so much earlier or later.
    float lateStop = 0;       // After a late answer the first reel still runs so long.
    float lateSpread = 0;     // The further ones then stop up to so much earlier or later.

    // In a suspense the last reels wait, and each turns alone once its left neighbour stands.
    float suspenseTime = 1.5f;               // It then turns so long.
    bool suspenseSpeedsUp = false;           // It runs faster meanwhile.
    MachineZoom suspenseZoom{1.05f, 15, 3};  // The machine comes nearer with the first of them.
    float suspenseZoomBack = 0.3f;           // It takes so long to go back at the last stop.
    const char* suspenseFrame = "";  // This frames that reel: {0} counts the frames, {1} the reels, from 1.
    int framedReels = 0;             // So many reels from the right have a frame.

    const char* atlas = "gamebgat";
    std::span<const char* const> symbols;  // These are the pictures, in the order of the rows of score.txt.
    int depth = 2;                         // This is the cells' drawing order.
    int specialSymbol = -1;     // This one is drawn above its neighbours, and shows an award of free spins.
    const char* heldMark = "";  // This marks a cell that free spins hold; {0} counts the cells from 1.
};

// The animations over winning cells.
struct AnimationStyle {
    const char* parent = "";                 // They hang below this child of the machine, or on the machine.
    std::span<const char* const> templates;  // There is one for each symbol; further ones may follow.
    const char* specialWin = "win";          // The special symbol plays this state when it wins.
    const char* specialGet = "get";          // It plays this one when its reel stops.
    const char* specialAward = nullptr;      // It plays this one for free spins; without it, `specialWin`.
    int awardAnimation = -1;                 // This template then stands over it; -1 is its own.

    float losingAlpha = 0.6f, losingGrey = 1;  // Cells that did not win are dimmed to these.
    int dimmedForm = 0;                        // They also show the picture so many places after their own.
    float awardGrey = 1;                       // During an award the other cells are dimmed to this grey.
};

// What winning lines are drawn with. The choice `DrawnLines` says which of these the title needs.
struct LineStyle {
    const char* ready = "";                 // This is the path of a ready line; {0} counts the lines from 1.
    const char* boxTemplate = "BoxPrefab";  // Its child "minibox" is the plate.
    const char* lineTemplate = "LinePrefab";
    Vec2 size;                                                              // This is the size of a box.
    const PAYLINE_UTIL::PaylineStyle& ways = PAYLINE_UTIL::kPlainPaylines;  // Lines cross the cells so.
    float creditY = 0;  // What a line pays stands so far above the centre of its first cell.

    // This atlas has the pictures of each line's boxes, its pieces and its plate. {0} counts from 1.
    const char* atlas = "";
    const char *boxSprite = "", *lineSprite = "", *plateSprite = "";
};

using ReelSounds = std::array<int, 9>;

// The bundle's clips get the ids 100, 101 ... in their order. Each role is such an id, or 0 for silence;
// `NameSounds` (titles/kit/sound_names.h) fills in those with the usual names.
struct SoundStyle {
    std::span<const char* const> clips;
    int spin = 0, button = 0;
    int autoSpin = 0;            // This plays with a spin that starts by itself.
    int betUp = 0, betDown = 0;  // These replace `button` on the bet buttons.
    std::span<const int> reels;  // These take turns to play while the reels of a paid spin run.
    bool reelsLoop = false;      // That clip repeats until the last reel stands.
    ReelSounds stops{};          // These play as the reels stop, by reel.
    ReelSounds freespinStops{};  // These replace them in free spins.
    int suspense = 0;
    ReelSounds greetings{};  // These greet free-spin symbols, in the order of their landing.

    int countStart = 0, count = 0, countEnd = 0;     // These begin, accompany and end a count-up.
    int longCountStart = 0, freespinCountStart = 0;  // These replace the first from 4 s on, and in a series.
    int totalCount = 0;                              // This replaces all three for a series' total.

    int intro = 0;  // This plays once, before the music.
    int music = 0, freespinMusic = 0;
    int freespinGet = 0;           // This plays as the symbols show an award of free spins.
    int freespinPopup = 0;         // This goes with the popup that announces them.
    int totalWin = 0;              // This goes with the popup of a series' total.
    std::array<int, 3> bigWins{};  // This is the music of a big, a super and a mega win.
};

// How long wins count up, and how the large number over the reels looks.
struct CountStyle {
    struct Step {
        int below;  // The step holds below so many total bets; the last one holds for all greater wins.
        float seconds;
    };
    std::span<const Step> small;    // These are for wins below 10 times the total bet.
    std::array<float, 3> stages{};  // Greater wins count through the big, super and mega stage in turn.
    float loneBigStage = 0;         // When given, the big stage takes so long if no other one follows.
    std::span<const Step> series;   // When given, wins in free spins count in one go, however great.
    std::span<const Step> totals;   // These are for a series' total, as it moves into the balance.
    bool stagedTotals = false;      // A great total goes through the stages, and the balance waits for it.
    float bigScoreY = 0;            // The large number appears at this height.
    std::optional<Color> spinColor, seriesColor;  // It has these colours outside and within a series.
};

// The elements of the betting panel and the pay table whose names differ. Paths begin at the panel's root.
struct BettingStyle {
    const char* root = "PanelBetting";
    const char* info = "ButtonInfo";
    const char* collect = "ButtonCollect";
    const char* maxBet = "ButtonMaxBet";
    const char* lobby = "";

    const char* totalBet = "TextBet";
    const char* lineBet = "";
    bool namesBet = false;  // The total bet is written as the bet table names it.
    const char* betImage = "ImageTotalBet";
    const char* maxBetImage = "ImageMaxBet";
    const char* money = "$ {0:n0}";  // Balance and win are written in this form.

    const char* autoCount = "TextAutoCount";  // This shows the automatic or free spins that are left.
    const char* idleMessage = "";             // The plate of the free spins shows this outside a series.
    const char* bonusWin = "";                // This shows a feature's latest win.
    const char* bonusTotal = "";              // This shows its wins so far, which are paid at its end.

    // These paths begin at the panel's own object, above its root.
    const char* lineCredit = "";     // This shows what the drawn line pays.
    const char* freespinBoard = "";  // This is shown during a series.
    const char* freespinsLeft = "";  // This shows how many of its spins are left.

    // These belong to the popup.
    const char* payTable = "PanelPaytable";
    const char* payTableBack = "ButtonBack";
};

// A jackpot meter: the path of its text from the panel's own object, and the pool that it shows, from 0.
struct JackpotMeter {
    const char* text;
    int pool;
};

struct SlotTitleData {
    int gameCode = 0;
    Stated<const char*> machineTemplate;  // This is the machine's name in the title's bundle.
    TitleRules rules;
    bool emptyCells = false;  // An answer may hold the symbol -1, for a cell without one.
    bool anySymbol = false;   // It may hold any that the table lacks, which then wins nothing.
    BetLimits limits;
    TitleChoices choices;
    ReelStyle reels;
    AnimationStyle animations;
    LineStyle drawnLines;
    SoundStyle sounds;
    CountStyle count;
    BettingStyle panel;
    std::span<const JackpotMeter> meters;  // Without any, the title never asks for jackpots.

    Stated<const char*> background;  // This template is the title's scenery, fitted to the screen.
    float backgroundHeight = CGameBackground::kUsualHeight;  // So much of it fills the screen's height.
    const char *ground = "", *freeGround = "";  // These children of the machine show outside and in a series.
    float flameY = 0;                           // The flame of a hot time burns at this height.
    MachineZoom bigWinZoom{1.05f, 15, 2.5f};    // The machine comes nearer when a big win starts.
    float bigCoinsDelay = 0;                    // Its coins begin to fall so much later.
    float autoDelay = 0.7f;                     // A spin starts by itself so long after the last has ended.
    float popupDelay = 0.1f;                    // After a popup it starts so long after that has closed.
    float winShowTime = 0;                      // That delay waits until a win has been shown so long.
    float freespinShowTime = 1.5f;              // The symbols show an award of free spins so long.
};
