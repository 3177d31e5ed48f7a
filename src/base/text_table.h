#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "base/string_parser.h"

// What a reader of a text table says when something is wrong with it.
struct TableMessages {
    std::string_view notFound;       // "lobby gamelist not found."
    std::string_view invalidHeader;  // "lobby gamelist : invalid header"
    std::string_view
        invalidRow;  // {0} the line, the first row counting as 2; {1} the token in place of the end mark
};

enum class BadRow { Stop, Drop };

bool OpenTable(CStringParser& parser, std::string_view name, const TableMessages& messages);
bool CheckRowEnd(CStringParser& parser, int line, const TableMessages& messages);

// Reads the built-in table `name`: `readRow(first, parser)` gets each row's first token, reads the other
// fields and returns the row. A row without its end mark isn't kept; `badRow` says whether reading goes on.
// False when the table is missing or reading stopped early; the rows before that stay.
template <class Row, class ReadRow>
bool ReadTable(std::string_view name, const TableMessages& messages, std::vector<Row>& rows, ReadRow readRow,
               BadRow badRow = BadRow::Stop) {
    CStringParser parser;
    if (!OpenTable(parser, name, messages)) return false;
    int line = 2;
    for (; auto first = parser.GetString(); ++line) {
        Row row = readRow(std::move(*first), parser);
        if (CheckRowEnd(parser, line, messages)) {
            rows.push_back(std::move(row));
        } else if (badRow == BadRow::Stop) {
            return false;
        }
    }
    return !parser.HasFailed();
}
