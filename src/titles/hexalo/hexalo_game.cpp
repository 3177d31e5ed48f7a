/*
 * Adds jackpots and brighter sevens to the classic machine, reading both from the result that
 * ProcessGameResult has filled.
 */
#include "titles/hexalo/hexalo_game.h"

#include "titles/hexalo/rules.h"
#include "titles/kit/register_slot.h"

CHexaloGame::CHexaloGame() : CClassicGame(hexalo::kTitle) {}

CHexaloGame::CellAni CHexaloGame::GetWinAni(int cell) const {
    const auto& result = GetResult<CHexaloResult>();
    int symbol = result.symbols[size_t(cell)];
    // Only the sevens, 0 and 1, have two animations. A cell's bit in fullLineMask picks "ani2"; a
    // seven in a shorter run gets "ani1".
    if (symbol > CHexaloResult::kSilverSeven) return {symbol};
    return {symbol, result.fullLineMask >> cell & 1 ? "ani2" : "ani1"};
}

// A jackpot is announced as what it is, however far the count-up went.
void CHexaloGame::OpenWinPopup(WinStage stage, int64_t win) {
    int jackpot = GetResult<CHexaloResult>().jackpotMode;
    if (jackpot == CHexaloResult::JACKPOT) stage = MEGA_WIN;
    if (jackpot == CHexaloResult::SMALL_JACKPOT) stage = SUPER_WIN;
    CClassicGame::OpenWinPopup(stage, win);
}

// Either jackpot counts, as both modes differ from 0.
bool CHexaloGame::WonJackpot() const {
    return GetResult<CHexaloResult>().jackpotMode != 0;
}

namespace hexalo {

void Register() {
    RegisterSlot<CHexaloGame>(kTitle);
}

}  // namespace hexalo
