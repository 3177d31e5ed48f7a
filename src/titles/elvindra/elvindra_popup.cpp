/*
 * Runs the intro of the free spins as one routine, Reveal, and shows the sum of the series as a
 * timed notice. Reveal switches named parts under ORB_POPUP on and off between its waits: the
 * greeting, the touch, the shuffle of symbols, then the symbol that was won. It ends with
 * FinishFreespin and leaves the intro visible, so hiding it is left to CloseFreespinPop.
 */
#include "titles/elvindra/elvindra_popup.h"

#include "base/format.h"
#include "foundation/ui_util.h"
#include "titles/elvindra/elvindra_title.h"
#include "titles/kit/slot_title_game.h"

using namespace elvindra;

namespace {

constexpr const char* kPictures[] = {"fpp", "fpy", "fpt", "fph", "fpa", "fpk", "fpq", "fpj", "fp10"};
constexpr int kPlainSymbols = std::size(kPictures);
constexpr float kStep = 1;  // of the intro
constexpr float kShuffleTime = 3;
constexpr float kTotalTime = 3;

}  // namespace

void CElvindrasPopup::OnWake() {
    // The base looks up the intro and hides it, so it must run before the orb's button is sought
    // beneath it.
    CExpandingPopup::OnWake();
    CUIUtil::AddButtonListener(GetIntro(), "ORB_POPUP/ORB_BTN", {this, [this] { Press(); }});
    mTotal = CUIUtil::FindChild(Owner(), "Popup/Total");
    CUIUtil::AddButtonListener(mTotal.Get(), {this, [this] { CloseNotice(); }});
    CUIUtil::Show(mTotal, false);
}

// The orb

Routine CElvindrasPopup::Reveal(int bonusSymbol) {
    ShowParts({"ORB_START", "ORB_10 FREE GAMES_START", "START_OWL"}, true);
    ShowParts({"ORB_BTN", "ORB_CLICK_AFTER", "ORB_COLOR_ANI", "GOOD_LUCK_OWL", "FREE_SYM", "ORB_BOTTOM"},
              false);
    CUIUtil::PlayState(GetIntro(), "on");
    co_await Seconds(kStep);
    ShowParts({"ORB_START"}, false);
    ShowParts({"ORB_BTN"}, true);
    // Arms the wait before it begins. Press ends it, called by the button or by the base's timer,
    // so an idle player does not hold up the series.
    AwaitPress();
    co_await Until([this] { return IsPressed(); });

    PlaySound(SND_ORB);
    ShowParts({"START_OWL", "ORB_BTN"}, false);
    ShowParts({"ORB_CLICK_AFTER", "GOOD_LUCK_OWL", "ORB_COLOR_ANI"}, true);
    Object* color = CUIUtil::FindChild(GetIntro(), "ORB_POPUP/ORB_COLOR_ANI");
    CUIUtil::PlayState(color, "start");
    co_await Seconds(kStep);

    ShowParts({"ORB_CLICK_AFTER"}, false);
    ShowParts({"FREE_SYM"}, true);
    StartShuffle(1, kPlainSymbols, kShuffleTime);
    // The shuffle has to be over before the won symbol is set, or it could replace it.
    co_await Until([this] { return !IsShuffling(); });
    PlaySound(SND_BONUS_SYMBOL);
    ShowSymbol(bonusSymbol);
    co_await Seconds(kStep);

    ShowParts({"GOOD_LUCK_OWL", "ORB_10 FREE GAMES_START"}, false);
    ShowParts({"ORB_BOTTOM"}, true);
    CUIUtil::PlayState(color, "done");
    CUIUtil::PlayState(GetIntro(), "move");
    co_await Seconds(kStep);
    FinishFreespin();
}

void CElvindrasPopup::ShowParts(std::initializer_list<const char*> names, bool visible) {
    for (const char* name : names)
        CUIUtil::Show(GetIntro(), std::string("ORB_POPUP/") + name, visible);
}

void CElvindrasPopup::ShowSymbol(int symbol) {
    // Pictures start with symbol 1, as the wild, 0, has none: the owl, 3, takes kPictures[2],
    // "fpt", while the ring, 10, is out of range and leaves the picture as it was.
    if (symbol < 1 || symbol > kPlainSymbols) return;
    Image* picture = CUIUtil::FindImage(GetIntro(), "ORB_POPUP/FREE_SYM");
    CUIUtil::ChangeImageSprite(picture, GetGame()->FindSprite("freeat", kPictures[symbol - 1]));
}

void CElvindrasPopup::CloseFreespinPop() {
    // Back to the state in which Reveal starts, for the next series.
    CUIUtil::PlayState(GetIntro(), "on");
    CUIUtil::Show(GetIntro(), false);
}

// The sum

void CElvindrasPopup::OpenTotalWin(int64_t totalCredit, int totalGame, Callback<> onClosed) {
    CUIUtil::SetText(mTotal.Get(), "TextWin", Format("{0:n0}", totalCredit));
    CUIUtil::SetText(mTotal.Get(), "TextGame", std::to_string(totalGame));
    OpenNotice(mTotal, kTotalTime, std::move(onClosed));
}
