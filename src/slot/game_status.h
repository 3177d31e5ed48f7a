#pragma once

inline namespace GAME {

// What a machine is doing. Entering a status starts its stopwatch and its steps anew.
enum GAMESTATUS {
    GS_INIT = 0,          // the pay tables are loading
    GS_READY = 1,         // a spin may start
    GS_SPIN = 2,          // the reels turn
    GS_RESULT = 3,        // one spin's result is shown
    GS_TOTAL_RESULT = 4,  // the total of a free-spin series is shown
    GS_FREESPIN = 5,      // free spins were won
    GS_EXPAND = 6,        // a title's own feature
    GS_FINAL = 7,
    GS_PURCHASE = 8,    // a play is being bought
    GS_SPIN_READY = 9,  // and waits for its spin
    GS_PREPARE = 10,    // which is being prepared
    GS_ERROR = 100,     // the pay tables could not be loaded
};

}  // namespace GAME
