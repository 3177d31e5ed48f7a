/*
 * Switches two extra backgrounds on and off around the play of CJackpotGridGame, one for free
 * spins and one for big wins. InitReel finds both and hides them, and the hooks for entering and
 * leaving then come in pairs. The popup class adds the animation of the jackpot panel.
 */
#include "titles/yelbrin/yelbrin_game.h"

#include "titles/kit/register_slot.h"

using namespace yelbrin;

CYelbrinGame::CYelbrinGame() : CJackpotGridGame(kTitle, kStyle) {}

void CYelbrinGame::InitReel() {
    CJackpotGridGame::InitReel();
    mFreeBg = CUIUtil::Show(GetBackground(), "free_bg", false);
    mBigwinBg = CUIUtil::Show(GetBackground(), "big win", false);
}

// The jackpot symbol's animation is drawn off its origin.
CSlotTitleScreen::CellAni CYelbrinGame::GetWinAni(int cell) const {
    constexpr Vec2 kJackpotShift{101.1f, 53};
    CellAni ani = CJackpotGridGame::GetWinAni(cell);
    // Only the shift is replaced; the animation and its state stay as the base chose them.
    if (GetSymbol(cell) == CWendrixResult::kJackpotSymbol) ani.shift = kJackpotShift;
    return ani;
}

// The glow outlasts the count: it stays behind the popup.
void CYelbrinGame::ShowBigWin(bool on) {
    // A call with false is ignored on purpose: OnBigwinClosed is what hides the glow.
    if (on) CUIUtil::Show(mBigwinBg, true);
}

void CYelbrinGame::OnBigwinClosed(bool share, int64_t credit) {
    CUIUtil::Show(mBigwinBg, false);
    CJackpotGridGame::OnBigwinClosed(share, credit);
}

// Further free spins won on the way merely show what is already shown, so the argument is not
// needed.
void CYelbrinGame::EnterFreespins(bool) {
    CUIUtil::Show(mFreeBg, true);
}

void CYelbrinGame::LeaveFreespins() {
    CUIUtil::Show(mFreeBg, false);
}

void CYelbrinPopup::OnJackpotOpened() {
    CUIUtil::PlayState(CUIUtil::FindChild(Owner(), "PanelJackpot/jackpotani"), "jackpot");
}

namespace yelbrin {

void Register() {
    RegisterSlot<CYelbrinGame, CSlotTitleBetting, CYelbrinPopup>(kTitle);
}

}  // namespace yelbrin
