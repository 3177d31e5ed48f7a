#include "titles/yelbrin/yelbrin_game.h"

#include "titles/yelbrin/yelbrin_title.h"

using namespace yelbrin;

CYelbrinGame::CYelbrinGame() : CJackpotGridGame(kTitle, kStyle) {}

void CYelbrinGame::InitReel() {
    CJackpotGridGame::InitReel();
    mFreeBg = CUIUtil::Show(GetBackground(), "free_bg", false);
    mBigwinBg = CUIUtil::Show(GetBackground(), "big win", false);
}

void CYelbrinGame::ShowBigWin(bool on) {
    CUIUtil::Show(mBigwinBg, on);
}

void CYelbrinGame::EnterFreespins(bool) {
    CUIUtil::Show(mFreeBg, true);
}

void CYelbrinGame::LeaveFreespins() {
    CUIUtil::Show(mFreeBg, false);
}
