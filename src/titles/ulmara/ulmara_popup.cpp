/*
 * Holds the callback of the go panel from opening until the button, the machine's stop or
 * automatic play fires it.
 */
#include "titles/ulmara/ulmara_popup.h"

#include "foundation/ui_util.h"
#include "slot/game_common_info.h"

namespace {

constexpr float kAutoTime = 3;  // in automatic play it goes on by itself

}  // namespace

void CUlmaraPopup::OnWake() {
    mGoPopup = CUIUtil::FindChild(Owner(), "PanelGo");
    CUIUtil::AddButtonListener(mGoPopup.Get(), "ButtonGo", {this, [this] { OnClickGo(); }});
    CUIUtil::Show(mGoPopup, false);
}

void CUlmaraPopup::OpenGoPopup(Callback<> onGo) {
    mOnGo = std::move(onGo);
    mTime = 0;
    CUIUtil::Show(mGoPopup, true);
}

void CUlmaraPopup::OnUpdate(float seconds) {
    if (!mOnGo) return;
    // The time also runs without automatic play, so switching that on after three seconds closes
    // the panel at the next update.
    mTime += seconds;
    if (CGameCommonInfo::GetInstance().autoSpin && mTime >= kAutoTime) OnClickGo();
}

void CUlmaraPopup::OnClickGo() {
    if (!mOnGo) return;
    CUIUtil::Show(mGoPopup, false);
    mOnGo.Fire();
}
