/*
 * Swaps the special symbol's frame 0 for frame 20 during free spins, both in results passed to the
 * base reel and in cells that wrap while it turns.
 */
#include "titles/zorvel/reel_control_zorvel.h"

namespace {

constexpr int kSpecialSymbol = 0, kFreespinForm = 20;

}  // namespace

int CReelControlZorvel::FrameOf(int symbol) const {
    return mIsFreespin && symbol == kSpecialSymbol ? kFreespinForm : symbol;
}

void CReelControlZorvel::SetResultSymbol(int row1, int row2, int row3) {
    CReelControl::SetResultSymbol(FrameOf(row1), FrameOf(row2), FrameOf(row3));
}

void CReelControlZorvel::OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) {
    CReelControl::OnWrapCell(cell, everyOther, stopping);
    auto& symbol = static_cast<CSymbolObject&>(cell);
    // Frame 20 maps to itself, so a second pass changes nothing.
    if (int frame = symbol.GetLastSymbolFrame(); !stopping && FrameOf(frame) != frame)
        symbol.SetSymbolFrame(FrameOf(frame));
}
