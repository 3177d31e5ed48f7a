/*
 * Works out what a screen of symbols wins and which cells the special symbol grows over.
 * ProcessGameResult sends each line through a ScreenReader, which appends to listWin and
 * specialList, then counts the free-spin symbols and at last folds both lists into bit masks. All
 * steps add to the same result and none clears it, so it has to come in with empty lists and zero
 * counts and masks.
 */
#include "titles/abrenta/rules.h"

#include <algorithm>
#include <optional>

#include "rules/screen_index.h"

namespace {

constexpr int kReels = CSCScreenIndex::kReels;
constexpr int kRows = CSCScreenIndex::kRows;
constexpr int kLastReel = kReels - 1;

// Reads one screen, line by line.
class ScreenReader {
  public:
    ScreenReader(const SlotTables& tables, int64_t bet, CAbrentaResult& result)
        : mTables(tables), mBet(bet), mSpecial(tables.FindType(SPECIAL)), mResult(result) {}

    void ReadLineWin(int line);

  private:
    // The flag tells ReadLineWin that the cells must be counted from the last reel.
    struct Run : LineRun {
        bool fromRight = false;
    };
    std::optional<Run> FindRun(const LineSymbols& line) const;
    Run FindRightRun(const LineSymbols& line) const;
    void ExpandSpecials(const CAbrentaWinInfo& win);
    void ExpandReel(int reel, int row);
    void AddSpecial(int cell, int place);

    bool IsSpecial(int cell) const { return mResult.symbols[size_t(cell)] == mSpecial; }

    const SlotTables& mTables;
    int64_t mBet;
    // Number of the symbol whose type is SPECIAL. A negative one rules out runs from the right.
    int mSpecial;
    CAbrentaResult& mResult;
};

void ScreenReader::ReadLineWin(int line) {
    std::optional<LineSymbols> symbols = ReadLine(mTables, line, mResult.symbols);
    if (!symbols) return;
    std::optional<Run> run = FindRun(*symbols);
    if (!run) return;
    run->score = RunScore(mTables, *run);
    // A left run that pays nothing ends here, and the right side is not tried any more, because
    // FindRun has already settled on the left.
    if (run->score == 0) return;

    CAbrentaWinInfo win = MakeLineWin(mTables, line, *run, mBet);
    // Replaces the cells by those from the right end. A run of 3 covers reels 4, 3 and 2, listed
    // in that order.
    if (run->fromRight)
        for (int i = 0; i < run->count; i++)
            win.winSymbols[size_t(i)] = mTables.paylines[size_t(line)].GetMaskIndex(kLastReel - i);
    if (win.winSymbol == mSpecial) ExpandSpecials(win);
    mResult.listWin.push_back(std::move(win));
}

// A left run of three or more decides the line, even when it pays nothing.
std::optional<ScreenReader::Run> ScreenReader::FindRun(const LineSymbols& line) const {
    // A line that begins with a free-spin symbol has no left run, but may still win from the
    // right.
    if (mTables.TypeOf(line[0]) != FREESPIN) {
        LineRun left = FindLeftRun(mTables, line);
        if (left.count >= 3) return Run{left, false};
    }
    Run right = FindRightRun(line);
    if (right.count < 3 || mSpecial < 0) return std::nullopt;
    return right;
}

// Wilds stand in here too. The leftmost reel never belongs to such a run.
ScreenReader::Run ScreenReader::FindRightRun(const LineSymbols& line) const {
    Run run{{mSpecial, 0}, true};
    // Stops at the first symbol that is neither special nor wild. With J, Q, wild, special, wild
    // the count is 3; it can't pass 4, as reel 0 is not looked at.
    for (int reel = kLastReel; reel > 0; reel--) {
        int type = mTables.TypeOf(line[size_t(reel)]);
        if (type != SPECIAL && type != WILD) break;
        run.count++;
    }
    return run;
}

void ScreenReader::ExpandSpecials(const CAbrentaWinInfo& win) {
    // Wilds in the win are passed over; they don't grow, and only specials start a search of their
    // reel.
    for (int cell : win.winSymbols)
        if (IsSpecial(cell))
            ExpandReel(CSCScreenIndex::ScreenIndexToReel(cell), CSCScreenIndex::GetRowIndex(cell));
}

// Lists all special symbols that stand in one piece with the given one.
void ScreenReader::ExpandReel(int reel, int row) {
    auto cell = [&](int r) { return r * kReels + reel; };
    int top = row, bottom = row;
    while (top > 0 && IsSpecial(cell(top - 1)))
        top--;
    while (bottom < kRows - 1 && IsSpecial(cell(bottom + 1)))
        bottom++;

    using Info = CAbrentaSpecialInfo;
    // Specials on reel 3 in rows 1 and 2 give top 1 and bottom 2, a difference of 1: cell 8
    // becomes CT_TOP2 and cell 13 CT_MIDDLE.
    switch (bottom - top) {
        case 0:
            AddSpecial(cell(top), Info::CT_TOP3);
            break;
        case 1:
            AddSpecial(cell(top), Info::CT_TOP2);
            AddSpecial(cell(bottom), Info::CT_MIDDLE);
            break;
        default:
            AddSpecial(cell(0), Info::CT_TOP1);
            AddSpecial(cell(1), Info::CT_MIDDLE);
            AddSpecial(cell(2), Info::CT_BOTTOM);
    }
}

// Several lines can reach the same piece of a reel, so a cell already listed is left out. Its
// place would be the same anyway, as it depends on the piece alone.
void ScreenReader::AddSpecial(int cell, int place) {
    auto isSame = [&](const CAbrentaSpecialInfo& info) { return info.screenIndex == cell; };
    if (std::ranges::none_of(mResult.specialList, isSame)) mResult.specialList.push_back({cell, place});
}

void CountFreespinSymbols(const SlotTables& tables, CAbrentaResult& result) {
    for (int reel = 0; reel < kReels; reel++) {
        for (int row = 0; row < kRows; row++)
            result.freespinSymbolCount +=
                tables.TypeOf(result.symbols[size_t(row * kReels + reel)]) == FREESPIN;
        // The count so far covers reels 0 to this one. On the last reel there is nothing left to
        // wait for.
        bool isSuspense = result.freespinSymbolCount >= 2 && reel < kLastReel;
        // Only the first such reel is kept. With symbols on reels 0 and 2 it is 2; with two on
        // reel 0 it is raised to 1, because 0 means no suspense.
        if (isSuspense && result.onSReel == 0) result.onSReel = std::max(reel, 1);
    }
}

void MakeMasks(CAbrentaResult& result) {
    for (const CAbrentaWinInfo& win : result.listWin)
        result.paylineMask |= win.GetWinSlotMask();
    // Only tops matter here, as they stand for the cells below them. A lone special, CT_TOP3, sets
    // no bit.
    for (const CAbrentaSpecialInfo& special : result.specialList) {
        int cell = CSCScreenIndex::GetScreenMask(special.screenIndex);
        if (special.symbolType == CAbrentaSpecialInfo::CT_TOP1) {
            result.wildMask |=
                CSCScreenIndex::GetMask(CSCScreenIndex::ScreenIndexToReel(special.screenIndex));
            // A shift by 5 moves a cell's bit one row down. Top cell 2 gives bits 2, 7 and 12.
            result.specialMask |= cell | cell << 5 | cell << 10;
        } else if (special.symbolType == CAbrentaSpecialInfo::CT_TOP2) {
            result.specialMask |= cell | cell << 5;
        }
    }
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CAbrentaResult& result) {
    ScreenReader reader(tables, bet, result);
    for (int line = 0; line < kAbrentaLines; line++)
        reader.ReadLineWin(line);
    CountFreespinSymbols(tables, result);
    // Has to follow the lines, since it reads the lists they fill.
    MakeMasks(result);
}
