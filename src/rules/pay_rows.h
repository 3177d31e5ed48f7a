#pragma once

#include <array>
#include <string>
#include <vector>

struct SymbolScore;

// One row of a pay table whose rows are tried in turn, on the single payline of a three-reel title. The first
// one that fits wins, whatever the later ones pay.
struct PayRow {
    struct Need {
        int symbol = -1;  // or a group; -1: nothing
        int count = 0;
    };
    int number = 0;
    int kind = 0;             // 0: needs symbols; else groups, of this kind where there are several
    bool takesWilds = false;  // in place of what is missing
    int shown = 0;            // reels that stand on a symbol, no more and no less
    std::array<Need, 3> needs;
    int score = 0;
};

// How such a table is written.
enum class PayRowFormat {
    None,
    Needs,   // up to three needs in a row, which stand in the order of trying
    Ordered  // one need in a row, and when to try it
};

// False when the table is missing or broken.
bool ParsePayRows(const std::string& text, PayRowFormat format, const std::vector<SymbolScore>& symbols,
                  std::vector<PayRow>& rows);
