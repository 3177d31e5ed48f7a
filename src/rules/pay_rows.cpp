/*
 * Turns the text of a pay table into rows that stand in the order in which they are tried. Two
 * readers each take the fields of one row from the same parser, so fields without a use must be
 * read too, or the next ones would shift. Rows wait beside their order number until the whole text
 * is read; a failure before that leaves the output empty.
 */
#include "rules/pay_rows.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "base/number_text.h"
#include "base/string_parser.h"
#include "rules/slot_tables.h"

namespace {

using Symbols = std::vector<SymbolScore>;

// Groups are numbers, symbols are named. False for an unknown name.
bool ReadNeed(CStringParser& parser, int kind, const Symbols& symbols, PayRow::Need& need) {
    std::string name = parser.GetString().value_or("");
    need.count = parser.GetInt();
    // The count beside a name of -1 is read but dropped, so such a need goes back to symbol -1 and
    // count 0.
    if (name == "-1") {
        need = {};
        return true;
    }
    need.symbol =
        kind == 0 ? FindSymbol(symbols, name) : int(ReadInteger(name, INT32_MIN, INT32_MAX).value_or(0));
    return kind != 0 || need.symbol >= 0;
}

bool ReadNeeds(CStringParser& parser, const Symbols& symbols, PayRow& row) {
    // The kind has to be known before the needs, since it decides whether their names are symbols
    // or group numbers.
    row.kind = parser.GetInt();
    row.takesWilds = parser.GetInt() != 0;
    row.shown = parser.GetInt();
    for (PayRow::Need& need : row.needs)
        if (!ReadNeed(parser, row.kind, symbols, need)) return false;
    row.score = parser.GetInt();
    return true;
}

// What it is tried after.
int ReadOrdered(CStringParser& parser, const Symbols& symbols, PayRow& row) {
    int order = parser.GetInt();
    row.kind = parser.GetInt();
    row.needs[0].symbol = FindSymbol(symbols, parser.GetString().value_or(""));
    row.needs[0].count = parser.GetInt();
    parser.GetString();  // the wheel's symbol comes with each answer
    row.score = parser.GetInt();
    for (int further = 0; further < 3; further++)
        parser.GetInt();
    return order;
}

}  // namespace

bool ParsePayRows(const std::string& text, PayRowFormat format, const Symbols& symbols,
                  std::vector<PayRow>& rows) {
    rows.clear();
    CStringParser parser;
    if (!parser.ParseFromMemory(text) || !parser.SkipDefaultHeader()) return false;
    std::vector<std::pair<int, PayRow>> ordered;
    for (int line = 1; auto first = parser.GetString(); line++) {
        auto number = ReadInteger(*first, INT32_MIN, INT32_MAX);
        if (!number) {
            LogError(Format("error parsing line {0} => {1}", line, *first));
            return false;
        }
        PayRow row{.number = int(*number)};
        parser.GetString();  // its label
        // A row without an order of its own takes its line number, which leaves such rows as they
        // were written.
        int order = line;
        if (format == PayRowFormat::Ordered) {
            order = ReadOrdered(parser, symbols, row);
        } else if (!ReadNeeds(parser, symbols, row)) {
            return false;
        }
        if (!parser.CheckDefaultEndMark()) {
            LogError(Format("error parsing line {0} => invalid endmark {1}", line, parser.GetLastEndMark()));
            return false;
        }
        ordered.emplace_back(order, row);
    }
    // The sort is stable: orders 2, 1, 2 give the second row, then the first, then the third.
    std::ranges::stable_sort(ordered, {}, &std::pair<int, PayRow>::first);
    for (const auto& [order, row] : ordered)
        rows.push_back(row);
    return true;
}
