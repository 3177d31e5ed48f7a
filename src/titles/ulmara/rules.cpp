#include "titles/ulmara/rules.h"

#include <algorithm>

#include "rules/screen_index.h"

namespace {

constexpr int kLastHighSymbol = 1;
constexpr int kShortestRun = 3;

// Places in the record, behind the symbols and the mark of the hot time.
constexpr size_t kRepeatStep = 18, kRepeatCount = 19, kRepeats = CUlmaraResult::kValues;

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CUlmaraResult& result) {
    for (int line = 0; line < kUlmaraLines; line++) {
        std::optional<LineSymbols> symbols = ReadLine(tables, line, result.symbols);
        if (!symbols) continue;
        LineRun run = FindLeftRun(tables, *symbols);
        if (run.count < kShortestRun) continue;
        run.score = RunScore(tables, run);
        if (run.score != 0) result.listWin.push_back(MakeLineWin(tables, line, run, bet));
    }
    for (const LineWin& win : result.listWin) {
        result.paylineMask |= win.GetWinSlotMask();
        if (win.winSymbol <= kLastHighSymbol) result.highWinMask |= win.GetWinSlotReelMask();
    }
}

void ReadResult(std::span<const int64_t> values, CUlmaraResult& result) {
    ReadSlotScreen(values.first(std::min(values.size(), kRepeatStep)), CSCScreenIndex::kCells, result);
    auto value = [&](size_t place) { return place < values.size() ? values[place] : 0; };
    result.repeatStep = int(value(kRepeatStep));
    // Repeats behind the answer's last value are none, whatever it counts; the last one may lack its win.
    size_t held = values.size() > kRepeats ? (values.size() - kRepeats + 1) / 2 : 0;
    size_t count = std::min(size_t(std::max<int64_t>(value(kRepeatCount), 0)), held);
    for (size_t i = 0; i < count; i++)
        result.repeatInfo.push_back({int(value(kRepeats + 2 * i)), value(kRepeats + 2 * i + 1)});
}

void WriteResult(const CUlmaraResult& result, std::vector<int64_t>& values) {
    WriteSlotScreen(result, values);
    values.back() = result.repeatStep;  // in the place of the free spins, of which there are none
    values.push_back(int64_t(result.repeatInfo.size()));
    for (const CUlmaraRepeatInfo& repeat : result.repeatInfo) {
        values.push_back(repeat.multipler);
        values.push_back(repeat.win);
    }
}
