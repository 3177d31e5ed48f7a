#include "rules/line_run.h"

#include "base/format.h"
#include "base/log.h"

std::optional<LineSymbols> ReadLine(const SlotTables& tables, int line, std::span<const int> symbols) {
    if (line < 0 || line >= int(tables.paylines.size())) {
        LogInfo(tables.paylines.empty() ? "payline not found" : Format("payline not found : {0}", line));
        return std::nullopt;
    }
    LineSymbols read;
    for (int reel = 0; reel < int(read.size()); reel++)
        read[size_t(reel)] = symbols[size_t(tables.paylines[size_t(line)].GetMaskIndex(reel))];
    return read;
}

LineRun FindLeftRun(const SlotTables& tables, const LineSymbols& line) {
    LineRun run{line[0], 1};
    for (; run.count < int(line.size()); run.count++) {
        int next = line[size_t(run.count)];
        if (tables.TypeOf(next) == WILD) continue;
        if (tables.TypeOf(run.symbol) == WILD) run.symbol = next;
        if (next != run.symbol) break;
    }
    return run;
}

int RunScore(const SlotTables& tables, const LineRun& run) {
    if (run.symbol >= 0 && run.symbol < int(tables.scores.size()))
        return tables.scores[size_t(run.symbol)].GetScore(run.count);
    LogInfo(Format("symbol not found : {0}", run.symbol));
    return 0;
}
