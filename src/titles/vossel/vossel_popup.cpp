/*
 * Shows Vossel's win panel, one object with three pages for a big win, a jackpot and the total of
 * a series. The public methods fill in what is special to their page and pass on to OpenWin, which
 * shows it and starts the timer; a button or the timer then ends in OnClickWinClose, which tells
 * the game.
 */
#include "titles/vossel/vossel_popup.h"

#include <utility>

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "rules/points_rules.h"

namespace {

constexpr const char* kWinPages[] = {"Bigwin", "jackpot", "Congratulations"};

}  // namespace

void CVosselPopup::OnWake() {
    CPointsPopup::OnWake();
    mWinPopup = CUIUtil::FindChild(Owner(), "PanelWin");
    for (const char* button : {"ButtonX", "ButtonBack"})
        CUIUtil::AddButtonListener(mWinPopup.Get(), button, {this, [this] { OnClickWinClose(); }});
    CUIUtil::Show(mWinPopup, false);
}

void CVosselPopup::OnUpdate(float seconds) {
    CPointsPopup::OnUpdate(seconds);
    // The timer is asked only while the panel is open, as && stops at the first false.
    if (mPopupVisible && mAutoClose.IsDue(seconds)) OnClickWinClose();
}

void CVosselPopup::OpenBigWin(int64_t credit, int64_t multi, Callback<> onClosed) {
    CUIUtil::SetText(mWinPopup.Get(), "Bigwin/TextMulti", std::to_string(multi));
    OpenWin("Bigwin", "Bigwin/TextCredit", credit, std::move(onClosed));
}

void CVosselPopup::OpenJackpot(int jackpotMode, int64_t credit, Callback<> onClosed) {
    int points = PointsScreen::GetJackpotCount(jackpotMode);
    // One picture for each count of points from 5 to 9; the others are hidden, as the last jackpot
    // may have left one on.
    for (int i = 5; i <= 9; i++)
        CUIUtil::Show(mWinPopup.Get(), Format("jackpot/{0}Jackpot", i), i == points);
    OpenWin("jackpot", "jackpot/Text", credit, std::move(onClosed));
}

void CVosselPopup::OpenTotalwin(int64_t credit, Callback<> onClosed) {
    OpenWin("Congratulations", "Congratulations/Text", credit, std::move(onClosed));
}

void CVosselPopup::OpenWin(const char* page, const char* text, int64_t credit, Callback<> onClosed) {
    mOnWinClosed = std::move(onClosed);
    // The string_view makes this compare the text; two plain pointers would compare addresses.
    for (const char* name : kWinPages)
        CUIUtil::Show(mWinPopup.Get(), name, name == std::string_view(page));
    CUIUtil::SetText(mWinPopup.Get(), text, CNumberUtil::GetNumber(credit));
    mPopupVisible = true;
    mAutoClose.Start();
    CUIUtil::Show(mWinPopup, true);
}

void CVosselPopup::OnClickWinClose() {
    // Closed before the callback fires, so that a popup opened by the callback isn't hidden again.
    mPopupVisible = false;
    CUIUtil::Show(mWinPopup, false);
    mOnWinClosed.Fire();
}
