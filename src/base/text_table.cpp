/*
 * Does the parts of `ReadTable` that don't depend on the row type, and logs the caller's messages.
 */
#include "base/text_table.h"

#include "base/format.h"
#include "base/log.h"

bool OpenTable(CStringParser& parser, std::string_view name, const TableMessages& messages) {
    if (!parser.LoadTextAsset(name)) {
        LogError(messages.notFound);
        return false;
    }
    if (!parser.SkipDefaultHeader()) {
        LogError(messages.invalidHeader);
        return false;
    }
    return true;
}

bool CheckRowEnd(CStringParser& parser, int line, const TableMessages& messages) {
    // The token is used up even when it is no end mark, so after a dropped row reading goes on
    // behind it.
    if (parser.CheckDefaultEndMark()) return true;
    LogError(Format(messages.invalidRow, line, parser.GetLastEndMark()));
    return false;
}
