#pragma once

#include <string>

#include "base/record.h"

// The player's settings as the server keeps them. A value other than 0 is on.
struct CGameConfigure {
    int ret = 0;  // an answer without it counts as a success
    std::string msg;
    int idx = -1;  // the server's row; none yet
    int sound = 0;
    int music = 0;
    int share = 0;
    int cong = 0;
    int like = 0;

    static const RecordType kRecord;
    static CGameConfigure CreateDefault();  // everything on but the like mark
};
