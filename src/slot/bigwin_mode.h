#pragma once

// From so many bets on, a win is reported to the server's ranking, and earns the bonus of a big-win hot time.
constexpr int kReportedWin = 30, kHotTimeWin = 10;
// Seconds in which a machine returns from the zoom of a big win.
constexpr float kZoomBack = 0.3f;

// The faces of the big-win overlay (slot/common_bigwin.h) that a machine can open.
enum BIGWIN_MODE {
    BM_NONE = 0,
    // The win with a share toggle and a claim button.
    BM_BIGWIN = 1,
    BM_SUPERWIN = 2,
    BM_MEGAWIN = 3,
    // Announce a stage while the win still counts up, and close by themselves.
    BM_BIGWIN_START = 4,
    BM_SUPERWIN_START = 5,
    BM_SUPERWIN_START2 = 6,  // short: a mega win follows
    BM_MEGAWIN_START = 7,
    // The total of a free-spin series.
    BM_TOTALWIN = 20,
    // Opened by OpenFreespin alone.
    BM_FREESPIN = 21,
};
