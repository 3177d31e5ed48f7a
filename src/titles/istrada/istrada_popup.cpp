/*
 * Plays the free-spin intro as a book whose pages turn one by one, then waits for the start
 * button. OnWake links that button to Press, and Reveal waits until IsPressed holds before it
 * closes the intro.
 */
#include "titles/istrada/istrada_popup.h"

#include <algorithm>

#include "foundation/ui_util.h"
#include "titles/istrada/istrada_title.h"

using namespace istrada;

namespace {

constexpr const char* kPages[] = {"book", "py", "to", "cat", "bug", "a", "k", "q", "j", "10"};
constexpr float kClosedTime = 0.6f, kTurnTime = 0.74f, kPause = 0.15f, kReadTime = 0.5f;
constexpr float kClosable = 1.5f;  // seconds before the notice closes by itself

}  // namespace

void CIstradaPopup::OnWake() {
    CExpandingPopup::OnWake();
    for (size_t i = 0; i < mPages.size(); i++)
        mPages[i] = CUIUtil::FindChild(GetIntro(), std::string("ImageBook/") + kPages[i]);
    CUIUtil::AddButtonListener(GetIntro(), "ButtonStart", {this, [this] { Press(); }});
    CUIUtil::AddButtonListener(Owner(), "PanelFreeMore", {this, [this] { Close(); }});
}

Routine CIstradaPopup::Reveal(int bonusSymbol) {
    for (auto& page : mPages)
        CUIUtil::Show(page, false);
    CUIUtil::Show(mPages[0], true);
    EnableStart(false);
    co_await Seconds(kClosedTime);
    // A number outside the pages is brought to the nearest end, so page + 1 stays within mPages in
    // the loop.
    int last = std::clamp(bonusSymbol, 0, int(mPages.size()) - 1);
    // Symbol 3 turns pages 0, 1 and 2 in 3 * (0.74 + 0.15) = 2.67 seconds and leaves page 3 open;
    // symbol 0 turns none.
    for (int page = 0; page < last; page++) {
        PlaySound(SND_PAGE);
        CUIUtil::Show(mPages[size_t(page) + 1], true);
        CUIUtil::PlayState(mPages[size_t(page)].Get(), "ani2");
        co_await Seconds(kTurnTime);
        CUIUtil::Show(mPages[size_t(page)], false);
        co_await Seconds(kPause);
    }
    co_await Seconds(kReadTime);
    PlaySound(SND_LAST_PAGE);
    EnableStart(true);
    AwaitPress();
    co_await Until([this] { return IsPressed(); });
    PlayButton();
    CloseFreespin();
}

void CIstradaPopup::EnableStart(bool isEnabled) {
    CUIUtil::EnableButton(GetIntro(), "ButtonStart", isEnabled);
}

void CIstradaPopup::Close() {
    // A click does nothing while more than 1.5 seconds are left, nor when the time is zero.
    if (GetNoticeTime() > 0 && GetNoticeTime() <= kClosable) CloseNotice();
}
