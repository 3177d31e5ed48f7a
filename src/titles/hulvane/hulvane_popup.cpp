/*
 * Runs the pick game that shows which jackpot a spin has won. OpenJackpotSelect fills a shuffled
 * box with the results and waits for a click; OnSelectJackpot takes one result out and Reveal
 * shows it, then either waits for the next click or, at the third of a kind, lets ShowFinal close
 * the panel and fire the callback. mAwaitsPick keeps clicks out while a lantern is opening.
 */
#include "titles/hulvane/hulvane_popup.h"

#include <algorithm>

#include "base/format.h"
#include "base/random_util.h"
#include "foundation/ui_util.h"
#include "titles/hulvane/hulvane_title.h"
#include "titles/kit/slot_title_game.h"

using namespace hulvane;

namespace {

constexpr const char* kNames[] = {"mega", "minor", "major", "grand"};
constexpr int kWinning = 3;  // of a kind
constexpr float kRevealTime = 0.683f, kFinalTime = 1.299f;

// Three of the jackpot that is won and one of each other.
std::vector<int> MakeJackpotBox(int jackpotMode) {
    // Two here and a third from the loop: for mode 2 the box holds 2, 2, 1, 2, 3, 4 before the
    // shuffle. No other jackpot can come up twice, and the sixth pick at the latest brings the
    // third of a kind, so with a mode from 1 to 4 the box can't run empty during the game.
    std::vector<int> box = {jackpotMode, jackpotMode};
    for (int mode = 1; mode <= int(std::size(kNames)); mode++)
        box.push_back(mode);
    CRandomUtil::Shuffle(box);
    return box;
}

void ShowJackpot(const Ref<Object>& picture, int jackpotMode, const char* state) {
    CUIUtil::Show(picture, true);
    CUIUtil::PlayState(picture.Get(), Format("{0}{1}", kNames[jackpotMode - 1], state));
}

}  // namespace

void CHulvanePopup::OnWake() {
    CJackpotGridPopup::OnWake();
    mJackpotSelect = CUIUtil::FindChild(Owner(), "PanelJackSel");
    for (size_t i = 0; i < mItems.size(); i++) {
        CJackSelItem& item = mItems[i];
        std::string button = Format("ButtonJack{0}", i + 1);
        item.button = CUIUtil::FindChild(mJackpotSelect.Get(), button);
        item.start = CUIUtil::FindChild(mJackpotSelect.Get(), Format("ImageStart{0}", i + 1));
        item.startText = CUIUtil::FindChild(item.start.Get(), "ImageText");
        item.selected = CUIUtil::FindChild(mJackpotSelect.Get(), Format("ImageSel{0}", i + 1));
        // The listener keeps a reference to the item, which holds because mItems is a fixed array
        // inside the popup itself.
        CUIUtil::AddButtonListener(mJackpotSelect.Get(), button,
                                   {this, [this, &item] { OnSelectJackpot(item); }});
    }
    CUIUtil::Show(mJackpotSelect, false);
}

void CHulvanePopup::OpenJackpotSelect(int jackpotMode, Callback<> onDone) {
    mOnSelectDone = std::move(onDone);
    mJackpotBox = MakeJackpotBox(jackpotMode);
    for (CJackSelItem& item : mItems) {
        item.jackpotMode = 0;
        CUIUtil::Show(item.button, true);
        CUIUtil::Show(item.start, false);
        CUIUtil::Show(item.selected, false);
    }
    CUIUtil::Show(mJackpotSelect, true);
    GetGame()->Sounds().PlayMusic(SND_JACKPOT_STEP1);
    mAwaitsPick = true;
}

void CHulvanePopup::OnSelectJackpot(CJackSelItem& item) {
    if (!mAwaitsPick || item.jackpotMode != 0) return;
    mAwaitsPick = false;
    item.jackpotMode = mJackpotBox.back();
    mJackpotBox.pop_back();
    StartRoutine(Reveal(item));
}

Routine CHulvanePopup::Reveal(CJackSelItem& item) {
    // The clicked item already has its jackpot set, so the count includes it. Only the won jackpot
    // can reach two, which is what brings in the second music.
    auto found = std::ranges::count(mItems, item.jackpotMode, &CJackSelItem::jackpotMode);
    PlaySound(SND_JACKPOT_BUTTON);
    if (found == kWinning) PlaySound(SND_JACKPOT_STEP_END);
    if (found == kWinning - 1) GetGame()->Sounds().PlayMusic(SND_JACKPOT_STEP2);
    CUIUtil::Show(item.button, false);
    ShowJackpot(item.start, item.jackpotMode, "start");
    ShowJackpot(item.startText, item.jackpotMode, "text");
    co_await Seconds(kRevealTime);

    CUIUtil::Show(item.start, false);
    ShowJackpot(item.selected, item.jackpotMode, "idle");
    // After the third of a kind mAwaitsPick stays false, so the lanterns still closed ignore
    // clicks until the next OpenJackpotSelect.
    if (found == kWinning) {
        StartRoutine(ShowFinal(item.jackpotMode));
    } else {
        mAwaitsPick = true;
    }
}

Routine CHulvanePopup::ShowFinal(int jackpotMode) {
    for (CJackSelItem& item : mItems)
        if (item.jackpotMode == jackpotMode) ShowJackpot(item.selected, jackpotMode, "3");
    co_await Seconds(kFinalTime);
    CUIUtil::Show(mJackpotSelect, false);
    for (int music : {SND_JACKPOT_STEP1, SND_JACKPOT_STEP2})
        GetGame()->Sounds().FadeMusic(music);
    mOnSelectDone.Fire();
}

void CHulvanePopup::OpenJackpot(int jackpotMode, int64_t credit, OnRequestResult5 onClosed) {
    constexpr const char* kTitles[] = {"jackpot4", "jackpot1", "jackpot2", "jackpot3"};
    ShowJackpotName(kTitles, jackpotMode);
    CJackpotGridPopup::OpenJackpot(kWinning, credit, std::move(onClosed));
}
