/*
 * Plays what follows a win: a run of lit arrows circles the reels, and the repeats in the answer
 * are paid one after another, some of them by a wheel of multiplers. AfterResult pays the win
 * itself and starts OpenRepeats; from there each routine ends by starting the next, through
 * LengthenRun, a round of NextRepeat, TurnArrows or TurnMultiplers and CountRepeat for each
 * repeat, then CloseRepeats and PayRepeats, which returns the machine to ready. The steps share
 * mRepeat, the index into the answer, and mTail, the length of the run less one.
 */
#include "titles/ulmara/ulmara_game.h"

#include <algorithm>

#include "base/log.h"
#include "base/random_util.h"
#include "engine/motion/animation.h"
#include "slot/game_common_info.h"
#include "titles/kit/register_slot.h"
#include "titles/ulmara/rules.h"

using namespace ulmara;

namespace {

constexpr float kArrowStep = 0.1f, kMultiStep = 0.07f;
constexpr int kFlashes = 3;
constexpr float kDark = 0.3f,
                kLit = 0.4f;  // of the arrows when they flash; the chosen multipler the other way
// Place 1 with two arrows behind it lights 11, 0 and 1, counted from 0, so the run begins on the
// last arrow.
constexpr int kFirstPlace = 1, kFirstTail = 2;
constexpr float kPlusTime = 1.5f, kStopTime = 0.833f, kMultiStartTime = 1.867f;
constexpr float kBackTime = 0.3f, kBackPause = 0.6f, kEndPause = 0.2f, kGoOutTime = 0.1f;

// In the order of mMultiArrows, whose 14 places it must match one for one: a place drawn here is
// the arrow that lights up. The 2 stands at five places, the 10 at one.
constexpr std::array kMultiplers = {10, 3, 5, 2, 4, 2, 3, 2, 5, 2, 3, 4, 3, 2};

}  // namespace

CUlmaraGame::CUlmaraGame() : CUlmaraGame(std::make_unique<CSlotTitleApi>(kTitle)) {}

CUlmaraGame::CUlmaraGame(std::unique_ptr<CSlotTitleApi> api)
    : CSlotTitleGame(kTitle, std::move(api)), mRun(kArrows, kArrowStep), mWheel(kMultiArrows, kMultiStep) {}

void CUlmaraGame::SetPopupUI(CUlmaraPopup* popup) {
    CSlotTitleGame::SetPopupUI(popup);
    mGoPopup = popup;
}

void CUlmaraGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>([](CSymbolObject& cell, int) {
        cell.SetTotalSymbolCount(kSymbolCount);
        cell.SetRandomFrame();
    });
    auto find = [this](const std::string& name) { return CUIUtil::FindChild(Owner(), name); };
    mRepeatBoard = find("repeat");
    mMultiBoard = find("multi");
    mMultiStart = find("multistart");
    mPlus = {find("arrow/b+1"), find("arrow/p+1")};
    for (size_t i = 0; i < mArrows.size(); i++)
        mArrows[i] = find(Format("arrow/arrow_{0}", i + 1));
    for (size_t i = 0; i < mMultiArrows.size(); i++)
        mMultiArrows[i] = find(Format("multipler/x{0}", i + 1));
    // Comes last, as it switches the objects found above. It also sets mTail to -1, so that
    // ShowRun lights nothing.
    HideRepeats();
}

void CUlmaraGame::OnSpinDone(int reelIndex) {
    if (GetResult<CUlmaraResult>().CheckHighWinMask(reelIndex))
        mSounds.PlayEffect(SND_HIGH[size_t(reelIndex)]);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

void CUlmaraGame::PresentResult() {
    AnimateWins(GetResult<CUlmaraResult>().paylineMask, 0);
}

bool CUlmaraGame::AfterResult() {
    // A win without repeats takes the long way too: its first turn of the arrows finds no entry
    // and ends the series.
    if (mSpinResult->winCredit <= 0) return false;
    PayTotalWin();
    SetStatus(GS_EXPAND);
    StartRoutine(OpenRepeats());
    return true;
}

void CUlmaraGame::DoSkip() {
    if (mGoPopup) mGoPopup->OnClickGo();
    CSlotTitleGame::DoSkip();
}

// The repeats

Routine CUlmaraGame::OpenRepeats() {
    ShowBonus(0, 0);
    mSounds.PlayEffect(SND_REPEAT);
    for (int flash = 0; flash < kFlashes; flash++) {
        co_await Seconds(kDark);
        ShowArrows(0, kArrows);
        co_await Seconds(kLit);
        ShowArrows(0, 0);
    }
    mRepeat = 0;
    mTail = kFirstTail;
    mRun.Put(kFirstPlace);
    ShowRun();
    // Cleared before the panel opens, because the callback sets it. Left over from the last win,
    // it would end the wait below at once.
    mGone = false;
    if (mGoPopup) mGoPopup->OpenGoPopup({this, [this] { mGone = true; }});
    co_await Until([this] { return mGone || !mGoPopup; });
    mSounds.PlayEffect(SND_GO);
    mSounds.PlayMusic(SND_REPEAT_MUSIC);
    StartRoutine(LengthenRun());
}

Routine CUlmaraGame::LengthenRun() {
    // There are two plus signs, so a repeatStep of 3 counts as 2: mTail goes from 2 to 4, which is
    // five lit arrows.
    int times = std::min(GetResult<CUlmaraResult>().repeatStep, int(mPlus.size()));
    for (int i = 0; i < times; i++) {
        mTail++;
        ShowRun();
        ShowState(mPlus[size_t(i)], "ani");
        mSounds.PlayEffect(SND_LONGER);
        co_await Seconds(kPlusTime);
        CUIUtil::Show(mPlus[size_t(i)], false);
    }
    NextRepeat();
}

// The end of the series needs no test here. Past the last entry the multipler reads as 0, so
// TurnArrows runs, finds the index invalid, stops beside the last arrow and leads to CloseRepeats.
void CUlmaraGame::NextRepeat() {
    ShowBonus(0, mTotalWin);
    ShowBoards(false);
    StartRoutine(GetResult<CUlmaraResult>().IsRepeatMultipler(mRepeat) ? TurnMultiplers() : TurnArrows());
}

Routine CUlmaraGame::TurnArrows() {
    bool wins = GetResult<CUlmaraResult>().IsRepeatValid(mRepeat);
    mRun.Start(DrawRunTarget(wins));
    for (co_await Seconds(mRun.Delay()); mRun.Step(); co_await Seconds(mRun.Delay())) {
        ShowRun();
        mSounds.PlayEffect(SND_STEP);
    }
    for (int i = 0; i <= mTail; i++)
        ShowState(mArrows[size_t(mRun.Before(i))], "ani");
    mSounds.PlayEffect(wins ? SND_STOP_WIN : SND_STOP_LOSE);
    co_await Seconds(kStopTime);
    StartRoutine(wins ? CountRepeat() : CloseRepeats());
}

// A place where the run covers the last arrow, or one where it doesn't.
int CUlmaraGame::DrawRunTarget(bool wins) const {
    // With mTail 2 the head stops at 11, 0 or 1, which lights 9 to 11, 10 to 0 or 11 to 1; arrow
    // 11 is among them each time.
    if (wins) return (kArrows - 1 + CRandomUtil::Get(mTail + 1)) % kArrows;
    // With mTail 2 the head stops at 2 to 10, lighting at most 8 to 10. A head below mTail would
    // let the tail reach back round to arrow 11.
    return mTail + CRandomUtil::Get(kArrows - 1 - mTail);
}

Routine CUlmaraGame::TurnMultiplers() {
    mSounds.FadeMusic(SND_REPEAT_MUSIC);
    mSounds.PlayMusic(SND_WHEEL_START, false, {this, [this](int) { mSounds.PlayMusic(SND_WHEEL_MUSIC); }});
    ShowBoards(true);
    // ShowBoards has just shown the wheel; it stays hidden until the start animation has played.
    CUIUtil::Show(mMultiBoard, false);
    ShowState(mMultiStart, "ani");
    co_await Seconds(kMultiStartTime);
    CUIUtil::Show(mMultiStart, false);
    CUIUtil::Show(mMultiBoard, true);

    mWheel.Put(0);
    ShowMultipler(0);
    mWheel.Start(DrawMultiplerTarget());
    for (co_await Seconds(mWheel.Delay()); mWheel.Step(); co_await Seconds(mWheel.Delay())) {
        ShowMultipler(mWheel.Place());
        mSounds.PlayEffect(SND_STEP);
    }
    mSounds.PlayEffect(SND_STOP_WIN);
    mSounds.FadeMusic(SND_WHEEL_MUSIC);
    for (int flash = 0; flash < kFlashes; flash++) {
        co_await Seconds(kLit);
        ShowMultipler(-1);
        co_await Seconds(kDark);
        ShowMultipler(mWheel.Place());
    }
    StartRoutine(CountRepeat());
}

// One of the places with the multipler that the server says.
int CUlmaraGame::DrawMultiplerTarget() const {
    int multipler = GetResult<CUlmaraResult>().GetRepeatMultipler(mRepeat);
    auto count = std::ranges::count(kMultiplers, multipler);
    if (count == 0) {
        LogError("invalid multipler");
        return 0;
    }
    int place = -1;
    // Each pass finds the next matching place. For multipler 5 the count is 2; if 1 is drawn, the
    // first pass finds place 2 and the second place 8.
    for (int left = CRandomUtil::Get(int(count)); left >= 0; left--)
        place = int(std::find(kMultiplers.begin() + place + 1, kMultiplers.end(), multipler) -
                    kMultiplers.begin());
    return place;
}

Routine CUlmaraGame::CountRepeat() {
    // The popup of a hot time holds one bonus at a time, and this win may bring the next.
    co_await Until([] { return !CGameCommonInfo::GetInstance().CheckPopupMask(POPUPMASK_HOTTIME); });
    const auto& result = GetResult<CUlmaraResult>();
    CountBonusWin(result.GetRepeatWinCredit(mRepeat));
    co_await Until([this] { return IsCounted(); });
    // The test uses the repeat just paid, and the increment moves on to the next for NextRepeat.
    // Reading mRepeat after this line gives the new index.
    if (result.IsRepeatMultipler(mRepeat++)) {
        co_await Seconds(kBackTime);
        ShowBoards(false);
        mSounds.FadeMusic(SND_WHEEL_MUSIC);
        mSounds.PlayMusic(SND_REPEAT_MUSIC);
        co_await Seconds(kBackPause);
    }
    NextRepeat();
}

// The run goes out, arrow by arrow.
Routine CUlmaraGame::CloseRepeats() {
    co_await Seconds(kEndPause);
    mSounds.PlayEffect(SND_FINISH);
    // The head stays where it is while the tail shortens, so the rearmost arrow goes out first.
    // The loop ends with mTail at -1 and no arrow lit.
    for (; mTail >= 0; co_await Seconds(kGoOutTime)) {
        mTail--;
        ShowRun();
    }
    HideRepeats();
    mSounds.FadeMusic(SND_REPEAT_MUSIC);
    StartRoutine(PayRepeats());
}

Routine CUlmaraGame::PayRepeats() {
    if (mTotalWin > 0) {
        CountBonusTotal();
        co_await Until([this] { return IsCounted(); });
        PayTotalWin();
    }
    ShowBonus(-1, -1);
    ReturnToReady();
}

// What lights up

void CUlmaraGame::ShowArrows(int first, int count) {
    // The remainder is how far arrow i lies ahead of the first, going round. For first 11 and
    // count 3, arrows 11, 0 and 1 give 0, 1 and 2 and light up, while arrow 2 gives 3 and stays
    // dark.
    for (int i = 0; i < kArrows; i++)
        CUIUtil::Show(mArrows[size_t(i)], (i - first + kArrows) % kArrows < count);
}

void CUlmaraGame::ShowMultipler(int place) {
    for (int i = 0; i < kMultiArrows; i++)
        CUIUtil::Show(mMultiArrows[size_t(i)], i == place);
}

void CUlmaraGame::ShowBoards(bool multiplers) {
    CUIUtil::Show(mRepeatBoard, !multiplers);
    CUIUtil::Show(mMultiBoard, multiplers);
    ShowMultipler(-1);
    if (multiplers) {
        ShowArrows(0, 0);
    } else {
        ShowRun();
    }
}

void CUlmaraGame::HideRepeats() {
    mTail = -1;
    ShowBoards(false);
    for (const auto& object : {mMultiStart, mPlus[0], mPlus[1]})
        CUIUtil::Show(object, false);
}

namespace ulmara {

void Register() {
    RegisterSlot<CUlmaraGame, CSlotTitleBetting, CUlmaraPopup>(kTitle);
}

}  // namespace ulmara
