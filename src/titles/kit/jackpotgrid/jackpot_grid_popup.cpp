#include "titles/kit/jackpotgrid/jackpot_grid_popup.h"

#include "base/number_util.h"
#include "foundation/ui_util.h"

namespace {

constexpr float kNoticeTime = 2.5f;

}  // namespace

void CJackpotGridPopup::OnWake() {
    mJackpot = CUIUtil::FindChild(Owner(), "PanelJackpot");
    mShare = CUIUtil::FindToggle(mJackpot.Get(), "ToggleShare");
    CUIUtil::AddButtonListener(mJackpot.Get(), "ButtonClaim",
                               {this, [this] { CloseJackpot(mShare && mShare->IsOn()); }});
    mFreespin = Owner()->Find("PanelFreespin");
    if (mFreespin)
        CUIUtil::AddButtonListener(mFreespin.Get(), "ButtonStart", {this, [this] { CloseFreespin(); }});
    mMore = Owner()->Find("PanelMoregames");
    for (auto& panel : {mJackpot, mFreespin, mMore})
        CUIUtil::Show(panel, false);
}

void CJackpotGridPopup::OnUpdate(float seconds) {
    if (!mOpen) return;
    if (mOpen == mMore) {
        mNoticeTime -= seconds;
        if (mNoticeTime <= 0) CloseFreespin();
    } else if (mAutoClose.IsDue(seconds)) {
        if (mOpen == mJackpot) return CloseJackpot(false);
        CloseFreespin();
    }
}

void CJackpotGridPopup::OpenJackpot(int symbols, int64_t credit, OnRequestResult5 onClosed) {
    mOnJackpotClosed = std::move(onClosed);
    mLastCredit = credit;
    if (mShare && !mKeepsShare) mShare->SetOn(false);
    CUIUtil::SetText(mJackpot.Get(), "jackpotCount", std::to_string(symbols));
    CUIUtil::SetText(mJackpot.Get(), "Text", CNumberUtil::GetNumber(credit));
    mAutoClose.Start();
    mOpen = mJackpot;
    CUIUtil::Show(mOpen, true);
}

void CJackpotGridPopup::ShowJackpotName(std::span<const char* const> names, int pool) {
    for (int i = 0; i < int(names.size()); i++)
        CUIUtil::Show(mJackpot.Get(), names[size_t(i)], i == pool - 1);
}

void CJackpotGridPopup::CloseJackpot(bool share) {
    if (mOpen != mJackpot) return;
    CUIUtil::Show(mOpen, false);
    mOpen = nullptr;
    mOnJackpotClosed.Fire(share, mLastCredit);
}

bool CJackpotGridPopup::OpenFreespin(bool more, int count, Callback<> onClosed) {
    const Ref<Object>& panel = more ? mMore : mFreespin;
    if (!panel) return false;
    mOnFreespinClosed = std::move(onClosed);
    CUIUtil::SetText(panel.Get(), "freespinCount", std::to_string(count));
    mAutoClose.Start();
    mNoticeTime = kNoticeTime;
    mOpen = panel;
    CUIUtil::Show(mOpen, true);
    return true;
}

void CJackpotGridPopup::CloseFreespin() {
    CUIUtil::Show(mOpen, false);
    mOpen = nullptr;
    mOnFreespinClosed.Fire();
}
