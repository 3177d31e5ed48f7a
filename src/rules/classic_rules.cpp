/*
 * Turns flat records into screens and back, and collects the wins that a screen holds. The finders
 * for lines and for a scattered symbol both pass what they find to AddWin, which keeps the list of
 * wins and the mask of winning cells in step. They append to the screen, so a second pass over the
 * same one would list its wins twice. The remaining functions only look at where symbols stand and
 * give cells, a reel or a mask of reels.
 */
#include "rules/classic_rules.h"

#include <algorithm>

#include "rules/screen_index.h"

// Needs `firstSymbol` to be at least 1 and the record to reach past the symbols. With 2, the win
// is value 0, the mark value 1, the symbols values 2 to 16 and the hot time value 17.
void ReadClassicScreen(std::span<const int64_t> values, int firstSymbol, ClassicScreen& screen) {
    screen.winCredit = values.front();
    screen.isFreespin = values[size_t(firstSymbol) - 1] == 1;
    auto symbols = values.subspan(size_t(firstSymbol), CSCScreenIndex::kCells);
    screen.symbols.assign(symbols.begin(), symbols.end());
    screen.hotTimeEnabled = values.back() != 0;
}

void WriteClassicScreen(const SlotScreen& screen, int firstSymbol, std::span<const int> further,
                        std::vector<int64_t>& values) {
    values.push_back(screen.winCredit);
    // Zeros fill the places between the win and the mark: none for a `firstSymbol` of 2, two for
    // 4. Below 2 the unsigned count would wrap round.
    values.insert(values.end(), size_t(firstSymbol) - 2, 0);
    values.push_back(screen.isFreespin);
    values.insert(values.end(), screen.symbols.begin(), screen.symbols.end());
    values.insert(values.end(), further.begin(), further.end());
    values.push_back(screen.hotTimeEnabled);
}

void ReadResult(std::span<const int64_t> values, ClassicScreen& screen) {
    ReadClassicScreen(values, kClassicFirstSymbol, screen);
}

void WriteResult(const ClassicScreen& screen, std::vector<int64_t>& values) {
    WriteClassicScreen(screen, kClassicFirstSymbol, {}, values);
}

void AddWin(ClassicScreen& screen, LineWin win) {
    screen.paylineMask |= win.GetWinSlotMask();
    screen.listWin.push_back(std::move(win));
}

void FindLineWins(const SlotTables& tables, int lines, std::span<const int> symbols, int64_t bet,
                  const FindRun& findRun, ClassicScreen& screen) {
    for (int line = 0; line < lines; line++) {
        std::optional<LineSymbols> read = ReadLine(tables, line, symbols);
        if (!read) continue;
        std::optional<LineRun> run = findRun(*read);
        // Only a score of exactly 0 is dropped; a negative one is still listed.
        if (run && run->score != 0) AddWin(screen, MakeLineWin(tables, line, *run, bet));
    }
}

void FindScatterWin(const SlotTables& tables, int symbol, int64_t bet, ClassicScreen& screen) {
    if (symbol < 0) return;
    LineWin win{.winSymbol = symbol};
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++)
        if (screen.symbols[size_t(cell)] == symbol) win.winSymbols.push_back(cell);
    // The score counts at most five symbols, but the win keeps all the cells: six symbols score as
    // five and mark six.
    win.score = RunScore(tables, {symbol, std::min(int(win.winSymbols.size()), 5)});
    win.winCredit = win.score * bet;
    if (win.winSymbols.size() >= 3 && win.score > 0) AddWin(screen, std::move(win));
}

std::vector<int> FindCellsOfType(const SlotTables& tables, const SlotScreen& screen, int type) {
    std::vector<int> cells;
    for (int cell = 0; cell < int(screen.symbols.size()); cell++)
        if (tables.TypeOf(screen.symbols[size_t(cell)]) == type) cells.push_back(cell);
    return cells;
}

int FindSuspenseAfterTwo(std::span<const int> cells) {
    for (int reel : {3, 4}) {
        // Counts cells on the reels left of `reel`, numbered from 0. Cells on reels 0 and 3 give
        // one for reel 3 and two for reel 4, so the answer is 4.
        auto stands = [=](int cell) { return CSCScreenIndex::ScreenIndexToReel(cell) < reel; };
        if (std::ranges::count_if(cells, stands) >= 2) return reel;
    }
    return kNoSuspense;
}

int FindReelsWith(const SlotScreen& screen, int symbol) {
    int reels = 0;
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++)
        if (screen.symbols[size_t(cell)] == symbol)
            reels |= CSCScreenIndex::GetMask(CSCScreenIndex::ScreenIndexToReel(cell));
    return reels;
}
