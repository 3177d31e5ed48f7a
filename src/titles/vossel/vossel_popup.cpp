#include "titles/vossel/vossel_popup.h"

#include <utility>

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"

namespace {

constexpr int kChoices[] = {28, 14, 9};
constexpr const char* kWinPages[] = {"Bigwin", "jackpot", "Congratulations"};

}  // namespace

void CVosselPopup::OnWake() {
    mFreespin = CUIUtil::FindChild(Owner(), "PanelFreespin");
    for (size_t i = 0; i < std::size(kChoices); i++)
        CUIUtil::AddButtonListener(mFreespin.Get(), Format("ButtonStart{0}", i + 1),
                                   {this, [this, i] { CloseFreespin(kChoices[i]); }});
    mWinPopup = CUIUtil::FindChild(Owner(), "PanelWin");
    for (const char* button : {"ButtonX", "ButtonBack"})
        CUIUtil::AddButtonListener(mWinPopup.Get(), button, {this, [this] { OnClickWinClose(); }});
    CUIUtil::Show(mFreespin, false);
    CUIUtil::Show(mWinPopup, false);
}

void CVosselPopup::OnUpdate(float seconds) {
    if (!mOpen || !mAutoClose.IsDue(seconds)) return;
    if (mOpen == mFreespin) return CloseFreespin(kChoices[0]);
    OnClickWinClose();
}

// The choice

void CVosselPopup::OpenFreespin(Callback<int> onChosen) {
    mOnChosen = std::move(onChosen);
    mOpen = mFreespin;
    mAutoClose.Start();
    CUIUtil::Show(mOpen, true);
}

void CVosselPopup::CloseFreespin(int gameCount) {
    if (mOpen != mFreespin) return;
    CUIUtil::Show(mOpen, false);
    mOpen = nullptr;
    PlayButton();
    mOnChosen.Fire(gameCount);
}

// Wins

void CVosselPopup::OpenBigWin(int64_t credit, int64_t multi, Callback<> onClosed) {
    CUIUtil::SetText(mWinPopup.Get(), "Bigwin/TextMulti", std::to_string(multi));
    OpenWin("Bigwin", "Bigwin/TextCredit", credit, std::move(onClosed));
}

void CVosselPopup::OpenJackpot(int jackpotMode, int64_t credit, Callback<> onClosed) {
    int points = jackpotMode == 1 ? 9 : jackpotMode + 3;
    for (int i = 5; i <= 9; i++)
        CUIUtil::Show(mWinPopup.Get(), Format("jackpot/{0}Jackpot", i), i == points);
    OpenWin("jackpot", "jackpot/Text", credit, std::move(onClosed));
}

void CVosselPopup::OpenTotalwin(int64_t credit, Callback<> onClosed) {
    OpenWin("Congratulations", "Congratulations/Text", credit, std::move(onClosed));
}

void CVosselPopup::OpenWin(const char* page, const char* text, int64_t credit, Callback<> onClosed) {
    mOnWinClosed = std::move(onClosed);
    for (const char* name : kWinPages)
        CUIUtil::Show(mWinPopup.Get(), name, name == std::string_view(page));
    CUIUtil::SetText(mWinPopup.Get(), text, CNumberUtil::GetNumber(credit));
    mOpen = mWinPopup;
    mAutoClose.Start();
    CUIUtil::Show(mOpen, true);
}

void CVosselPopup::OnClickWinClose() {
    if (mOpen != mWinPopup) return;
    CUIUtil::Show(mOpen, false);
    mOpen = nullptr;
    mOnWinClosed.Fire();
}
