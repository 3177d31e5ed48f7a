/*
 * Connects the jackpot-grid base to one title and registers it with its own popup.
 */
#include "titles/tobrun/tobrun_game.h"

#include "slot/reel_control.h"
#include "titles/kit/register_slot.h"

using namespace tobrun;

CTobrunGame::CTobrunGame() : CJackpotGridGame(kTitle, kStyle) {}

void CTobrunGame::InitReel() {
    // The base goes first, since the loop needs a reel in each cell.
    CJackpotGridGame::InitReel();
    for (int cell = 0; cell < kGridCells; cell++)
        GetReel<CReelControl>(cell).SetGameCode(kTitle.gameCode);
}

namespace tobrun {

void Register() {
    RegisterSlot<CTobrunGame, CSlotTitleBetting, CTobrunPopup>(kTitle);
}

}  // namespace tobrun
