/*
 * Loads a title's tables and reels, and deals spins from them. Load must run before anything else:
 * it builds the data for the client, parses that same data for the server and then turns the reel
 * strips into symbol numbers. Spin deals a paid screen with the free spins behind it, lets the
 * title judge each, and only then turns bets per line into credits, pays the pools and writes the
 * answer. Wishes from a script steer the dealing by drawing again, by forcing cells or by choosing
 * a built screen.
 */
#include "titles/slot_title.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "base/byte_util.h"
#include "base/file.h"
#include "base/format.h"
#include "base/string_parser.h"
#include "titles/check_rows.h"

namespace {

constexpr int kRows = 3;
constexpr int kMostFreeSpins = 100;  // of one series
constexpr int kLastToFill = 4;       // cells that the wish for a full screen leaves to the second free spin
constexpr int kPoolShare = 2;        // thousandths of each bet that go to each jackpot pool

std::string ReadTable(const std::string& folder, std::string_view name) {
    std::string path = Format("{0}/{1}.txt", folder, name);
    if (auto text = ReadFile(path)) return *text;
    throw std::runtime_error("can't read " + path);
}

// Text columns come first, then all numbers in one run. A numbered format with scores 2 to 5, a
// type, no partner and no further values gives "ttnnnnn".
std::string FieldsOfScores(const SlotTableFormat& format) {
    std::string fields = format.isNumbered ? "tt" : "t";
    if (format.partner != SymbolPartner::None) fields += 't';
    int numbers = format.lastScore - format.firstScore + 1 + int(format.hasType) + format.furtherValues;
    return fields.append(size_t(numbers), 'n');
}

// "01210", the line's row on each reel, as the marks of all cells that the client reads.
std::string MarkCells(const std::string& folder, const std::string& rows) {
    if (rows.size() != 5 || rows.find_first_not_of("012") != std::string::npos)
        throw std::runtime_error(
            Format("{0}/paylines.txt: \"{1}\" is no line of five rows, each 0, 1 or 2", folder, rows));
    // Goes row by row, as screens number their cells: "01210" gives 1 0 0 0 1, then 0 1 0 1 0,
    // then 0 0 1 0 0.
    std::string marks;
    for (int row = 0; row < kRows; row++)
        for (char digit : rows)
            marks += digit == '0' + row ? "1 " : "0 ";
    return marks;
}

}  // namespace

void SlotTitle::Load(int gameCode, const std::string& name, const std::string& folder) {
    mGameCode = gameCode;
    mName = name;
    Json data = Json::Object();
    auto add = [&](std::string_view name, const std::string& text) {
        data.Set(CByteUtil::ToBase64UTF8(name), CByteUtil::ToBase64UTF8(text));
    };
    const std::string scores = ReadTable(folder, "score"), bets = ReadTable(folder, "bet");
    if (!mFormat.isBare) CheckRows(folder + "/score.txt", scores, FieldsOfScores(mFormat));
    CheckRows(folder + "/bet.txt", bets, mFormat.extraNames ? "ntt" : "nt");
    add(mFormat.scores, scores);
    add("bet", bets);
    // A title without paylines reads an empty text, so the loop below adds nothing.
    std::istringstream lines(mFormat.hasPaylines ? ReadTable(folder, "paylines") : "");
    std::string rows;
    int line = 0;
    while (lines >> rows)
        add(Format("pay{0}", ++line), MarkCells(folder, rows));
    // The total bet is reckoned from the format's line count, so the file must agree with it.
    if (mFormat.hasPaylines && line != mFormat.lines)
        throw std::runtime_error(Format("{0}/paylines.txt has {1} lines, but the title's rules have {2}",
                                        folder, line, mFormat.lines));
    if (mFormat.payRows != PayRowFormat::None) add("payline", ReadTable(folder, "payrows"));
    mGameData = data.Dump();
    // Parses the very text that the client gets, so both sides judge by the same numbers.
    if (!ParseSlotTables(mGameData, mFormat, mTables) || mTables.bets.empty())
        throw std::runtime_error("broken tables in " + folder);
    // Comes last, since the names on the strips are looked up in the parsed scores.
    LoadReels(ReadTable(folder, "reels"));
}

// Rows of "paid" or "free", one quoted strip for each reel, and the end mark.
void SlotTitle::LoadReels(const std::string& text) {
    CStringParser parser;
    if (!parser.ParseFromMemory(text) || !parser.SkipDefaultHeader())
        throw std::runtime_error(mName + ": reels without a header");
    while (auto kind = parser.GetString()) {
        ReelSet reels;
        for (auto strip = parser.GetString(); strip && *strip != "end"; strip = parser.GetString()) {
            std::istringstream names(*strip);
            Strip& symbols = reels.emplace_back();
            for (std::string name; names >> name;) {
                symbols.push_back(FindSymbol(mTables.scores, mFormat.Spell(name)));
                if (symbols.back() < 0)
                    throw std::runtime_error(mName + ": score.txt has no symbol \"" + name +
                                             "\" of reels.txt");
            }
            if (int(symbols.size()) < kRows) throw std::runtime_error(mName + ": a reel is too short");
        }
        if (reels.size() != 3 && reels.size() != 5)
            throw std::runtime_error(
                Format("{0}: a set of reels.txt has {1} reels, not 3 or 5", mName, reels.size()));
        // A later "free" row replaces an earlier one. Any other word adds a paid set, whose place
        // in the file is its reel code.
        if (*kind == "free") {
            mFreeReels = std::move(reels);
        } else {
            mSets.push_back(std::move(reels));
        }
    }
    if (mSets.empty()) throw std::runtime_error(mName + ": no reels");
    // Without free reels of its own, a title plays its free spins on the first paid set.
    if (mFreeReels.empty()) mFreeReels = mSets.front();
}

// With a total bet of 20, a start of 1000 gives 20,000 credits. A title without pools gets an
// empty list.
std::vector<int64_t> SlotTitle::FullPools(int betIndex) const {
    std::vector<int64_t> pools;
    for (int start : PoolStarts())
        pools.push_back(start * TotalBet(betIndex));
    return pools;
}

SlotTitle::Outcome SlotTitle::Spin(const Order& order, std::vector<int64_t>& pools,
                                   std::mt19937_64& random) const {
    const int64_t bet = mTables.BetCost(order.betIndex);
    // Pools grow before the deal, so a jackpot won now includes this spin's share. The division
    // rounds down: a total bet of 1,250 adds 2.
    for (int64_t& pool : pools)
        pool += TotalBet(order.betIndex) * kPoolShare / 1000;

    std::vector<DealtScreen> series = DealSeries(order, random);
    Outcome outcome;
    // Runs while wins are still in bets per line, and before any pool is paid, as the gauge may
    // win jackpots as well.
    outcome.gauge = FillGauge(series, order.gauge, random);
    outcome.freeSpins = int(series.size()) - 1;
    outcome.choosesSeries = ChoosesSeries() && series.front().freeGameCount > 0;
    outcome.values = {outcome.freeSpins, int64_t(series.size())};
    for (DealtScreen& screen : series) {
        const int percent = 100 + (screen.isFixedJackpot ? 0 : order.hotPercent);
        // Looks at the wins before a pool is added, so a jackpot alone doesn't show hot time.
        screen.hotTimeEnabled = percent > 100 && screen.winCredit + screen.bonus > 0;
        // A win of 10 at a bet of 5 and 20 percent hot time pays 10 * 5 * 120 / 100 = 60. A scale
        // of 0, as paid spins have, counts as 1. The pool is added last, so neither factor raises
        // it.
        screen.winCredit = screen.winCredit * bet * std::max(order.freeScale, 1) * percent / 100 +
                           TakePool(screen.jackpot, order.betIndex, pools);
        screen.bonus =
            screen.bonus * bet * percent / 100 + TakePool(screen.bonusJackpot, order.betIndex, pools);
        outcome.won += screen.winCredit + screen.bonus;
        Write(screen, outcome.values);
    }
    return outcome;
}

// A pool that is won begins anew.
int64_t SlotTitle::TakePool(int jackpot, int betIndex, std::vector<int64_t>& pools) const {
    if (jackpot == 0) return 0;
    size_t pool = size_t(jackpot) - 1;
    // Puts the starting amount back and returns the old one. If the same pool is won twice in a
    // spin, the second win gets only the starting amount.
    return std::exchange(pools[pool], FullPools(betIndex)[pool]);
}

void SlotTitle::Write(const DealtScreen& screen, std::vector<int64_t>& values) const {
    WriteSlotScreen(screen, values);
}

// The paid screen and behind it all free spins that it wins, those won inside included.
std::vector<DealtScreen> SlotTitle::DealSeries(const Order& order, std::mt19937_64& random) const {
    std::vector<DealtScreen> series = {order.freeScale > 0 ? DealFree(order, random)
                                                           : DealPaid(order, random)};
    // The player has yet to choose the number of free spins, so only the first screen is dealt.
    if (ChoosesSeries()) return series;
    AddBonus(series[0], order.wish.more, random);
    const int allCells = (1 << series[0].symbols.size()) - 1;
    const bool holdsCells = HeldSymbolIn(series[0]) >= 0;
    int total = series[0].freeGameCount;
    // The total grows inside the loop as spins win further ones. A title may end the series before
    // they are used up.
    for (int played = 0; played < total && !EndsSeries(series.back()); played++) {
        bool wantsMore = order.wish.more && played == 1;
        bool wantsBonus = order.wish.more && played == 0 && HasBonusInSeries(series[0]);
        // Reads the total as it stands at each spin: at 95, a screen with 10 more would make 105
        // and is drawn again.
        auto accept = [&](const DealtScreen& screen) {
            return total + screen.freeGameCount <= kMostFreeSpins &&
                   (!wantsMore || screen.freeGameCount > 0) && (!wantsBonus || screen.bonus > 0);
        };
        // With 15 cells the first free spin is forced to hold cells 0 to 10, and the next one all
        // 15, so a wished full screen takes two spins to fill.
        int forcedCells = played == 0 ? allCells >> kLastToFill : allCells;
        // Each spin starts from the one before, which hands on held cells and bonus symbol. Forced
        // spins are taken as they come, without the test above.
        DealtScreen next = order.wish.full && holdsCells
                               ? Deal(mFreeReels, series.back(), random, forcedCells)
                               : DealUntil(mFreeReels, series.back(), random, accept);
        total += next.freeGameCount;
        series.push_back(std::move(next));
    }
    return series;
}

// A free spin that is asked for by itself can be wished for like a paid one.
DealtScreen SlotTitle::DealFree(const Order& order, std::mt19937_64& random) const {
    if (order.wish.kind != Wish::Any) {
        // Dealt and judged as a paid screen, and marked as a free spin only afterwards.
        DealtScreen wished = DealPaid(order, random);
        wished.isFreespin = true;
        return wished;
    }
    DealtScreen paid;
    // Deal knows a free spin by the cells of the screen before it, so this blank one needs some.
    // Their symbols are never read.
    paid.symbols.resize(mFreeReels.size() * kRows);
    return Deal(mFreeReels, paid, random);
}

DealtScreen SlotTitle::DealPaid(const Order& order, std::mt19937_64& random) const {
    // An unknown reel code falls back to the first set.
    const bool isKnown = order.reelSet >= 0 && order.reelSet < ReelSets();
    const ReelSet& reels = mSets[isKnown ? size_t(order.reelSet) : 0];
    DealtScreen start;
    start.extraBet = order.extraBet;
    switch (order.wish.kind) {
        case Wish::Free:
            return DealUntil(reels, start, random,
                             [](const DealtScreen& screen) { return screen.freeGameCount > 0; });
        case Wish::Lose:
            return DealUntil(reels, start, random, [](const DealtScreen& screen) {
                return screen.winCredit == 0 && screen.freeGameCount == 0 && screen.jackpot == 0;
            });
        case Wish::Win:
            // Wins are in bets per line, so three times the total bet on 10 lines means a win of
            // at least 30.
            return SmallestWin(int64_t(order.wish.times) * mFormat.lines);
        case Wish::Screen:
            return ShowScreen(order.wish.symbols, start);
        case Wish::Any:
            break;
    }
    return Deal(reels, start, random);
}

DealtScreen SlotTitle::ShowScreen(const std::vector<int>& symbols, const DealtScreen& start) const {
    auto isKnown = [&](int symbol) { return symbol >= 0 && symbol < int(mTables.scores.size()); };
    const size_t cells = mSets.front().size() * kRows;
    DealtScreen screen = start;
    screen.symbols = symbols;
    // On 15 cells with two extras, 17 numbers are split into 15 symbols and two extras; 15 alone
    // are fine too.
    if (symbols.size() == cells + WishedExtras()) {
        screen.extra.assign(symbols.begin() + std::ptrdiff_t(cells), symbols.end());
        screen.symbols.resize(cells);
    }
    // Must come before judging, which uses the symbols to look up the tables.
    if (screen.symbols.size() != cells || !std::ranges::all_of(screen.symbols, isKnown))
        throw std::runtime_error(mName + " has no such screen");
    Judge(screen);
    return screen;
}

DealtScreen SlotTitle::Deal(const ReelSet& reels, const DealtScreen& before, std::mt19937_64& random,
                            int forcedCells) const {
    DealtScreen screen;
    screen.isFreespin = !before.symbols.empty();
    screen.bonusSymbol = before.bonusSymbol;
    screen.extraBet = before.extraBet;
    screen.symbols.resize(reels.size() * kRows);
    for (size_t reel = 0; reel < reels.size(); reel++) {
        const Strip& strip = reels[reel];
        size_t stop = random() % strip.size();
        // Cells run row by row: on five reels, row 1 of reel 3 is cell 8. The strip is a ring, so
        // stop 29 of 30 shows places 29, 0 and 1.
        for (size_t row = 0; row < kRows; row++)
            screen.symbols[row * reels.size() + reel] = strip[(stop + row) % strip.size()];
    }
    // The order matters: the title changes the symbols first, held cells then overwrite them, and
    // the judging sees the final screen.
    Shape(screen, random);
    if (screen.isFreespin) HoldCells(before, forcedCells, screen);
    Judge(screen);
    return screen;
}

void SlotTitle::HoldCells(const DealtScreen& before, int forcedCells, DealtScreen& screen) const {
    const int held = HeldSymbolIn(screen);
    if (held < 0) return;
    // Both masks start from the cells held so far, and only the new one grows. If 0b00101 was held
    // and the symbol lands in cell 1, the new mask is 0b00111; titles compare the two to see
    // whether anything joined. Forced cells count as new as well.
    screen.oldFreespinMask = screen.newFreespinMask = before.newFreespinMask;
    for (size_t cell = 0; cell < screen.symbols.size(); cell++) {
        if ((before.newFreespinMask | forcedCells) >> cell & 1) screen.symbols[cell] = held;
        if (screen.symbols[cell] == held) screen.newFreespinMask |= 1 << cell;
    }
}

template <class Accept>
DealtScreen SlotTitle::DealUntil(const ReelSet& reels, const DealtScreen& before, std::mt19937_64& random,
                                 Accept accept) const {
    constexpr int kTries = 1'000'000;
    // Each try is a full deal with its judging. The limit turns a wish that the reels can't fulfil
    // into an error instead of an endless loop.
    for (int i = 0; i < kTries; i++) {
        DealtScreen screen = Deal(reels, before, random);
        if (accept(screen)) return screen;
    }
    throw std::runtime_error(mName + ": the reels never give such a screen");
}

// Of screens on which one symbol stands in plain shapes, the one with the smallest win of at least
// `lineBets`; the highest there is when none reaches it.
DealtScreen SlotTitle::SmallestWin(int64_t lineBets) const {
    // Built at the first wish for a win and then kept, as it judges thousands of screens.
    if (mWinLadder.empty()) mWinLadder = BuildWinLadder();
    // Needs the ladder sorted: with wins of 2, 5 and 10, a wish for 6 finds 10, and one for 11
    // falls back to 10.
    auto found = std::ranges::lower_bound(mWinLadder, lineBets, {}, &DealtScreen::winCredit);
    return found == mWinLadder.end() ? mWinLadder.back() : *found;
}

std::vector<DealtScreen> SlotTitle::BuildWinLadder() const {
    // Bit 0 is the top row: none, the middle, the top, or all three.
    constexpr unsigned kShapes[] = {0b000, 0b010, 0b001, 0b111};  // the symbol's rows on one reel
    size_t reels = mSets.front().size();
    std::vector<DealtScreen> ladder;
    for (int symbol = 0; symbol < int(mTables.scores.size()); symbol++) {
        // The filling below works in pairs, so it needs at least two other plain symbols.
        std::vector<int> others = PlainSymbolsBut(symbol);
        // Two bits choose the shape on each reel, which makes 1,024 patterns for five reels.
        // Pattern 0b0110 puts the symbol in the top row of reel 0 and in the middle of reel 1.
        for (size_t pattern = 0; pattern < size_t(1) << (2 * reels); pattern++) {
            DealtScreen screen;
            for (size_t cell = 0; cell < reels * kRows; cell++) {
                size_t reel = cell % reels, row = cell / reels;
                bool isThere = kShapes[pattern >> (2 * reel) & 3] >> row & 1;
                // Neighbouring reels never share one of the others, so these win nothing.
                size_t other = (2 * ((reel / 2 + row) % (others.size() / 2)) + reel % 2);
                // Even reels take the others with even places in the list, odd reels those with
                // odd ones.
                screen.symbols.push_back(isThere ? symbol : others[other]);
            }
            Judge(screen);
            // Screens that also win free spins or a jackpot are left out, so a wished win brings
            // nothing else.
            if (screen.winCredit > 0 && screen.freeGameCount == 0 && screen.jackpot == 0)
                ladder.push_back(std::move(screen));
        }
    }
    // The sort brings equal wins together, which the removal of doubles needs; being stable, it
    // keeps the screen that was built first.
    std::ranges::stable_sort(ladder, {}, &DealtScreen::winCredit);
    auto doubles = std::ranges::unique(ladder, {}, &DealtScreen::winCredit);
    ladder.erase(doubles.begin(), doubles.end());
    return ladder;
}

std::vector<int> SlotTitle::PlainSymbolsBut(int symbol) const {
    std::vector<int> plain;
    for (int i = 0; i < int(mTables.scores.size()); i++)
        if (i != symbol && mTables.TypeOf(i) == PLAIN) plain.push_back(i);
    return plain;
}
