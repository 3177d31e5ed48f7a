#pragma once

#include <string>
#include <vector>

#include "base/record.h"

inline namespace GAMEDATA {

// A message of the server, or of a lucky player, for everybody.
struct CLiveNotice {
    int serial = 0;
    int ntp = 0;  // its kind; the top bar shows 0 and 1
    std::string desc;

    static const RecordType kRecord;

    bool IsDescValid() const { return !desc.empty(); }
};

struct CLiveNoticeResult {
    int serial = 0;  // the newest one's
    std::vector<CLiveNotice> notices;

    static const RecordType kRecord;
};

}  // namespace GAMEDATA
