/*
 * Runs one count-up at a time and keeps the large number, the panel, the sounds and the coins in
 * step with it. StartWin and StartTotal ask the host for a plan and pass it to Start; Update then
 * moves the time on and shows the amount until End. End settles the final figures and lets the
 * large number fade before Report tells the host, or reports at once when there is nothing to
 * show. Init must come before any start, since the host and the choices are used unchecked.
 */
#include "titles/kit/win_counter.h"

#include <algorithm>

#include "base/format.h"
#include "slot/slot_host.h"
#include "titles/kit/title_celebration.h"

namespace {

constexpr float kLongCount = 4;  // seconds

std::string FormatCount(int64_t credit, bool isMoney) {
    return Format(isMoney ? "$ {0:n0}" : "{0:n0}", credit);
}

}  // namespace

void CWinCounter::Init(CGameInstance& machine, WinCountHost& host, const CountChoices& choices,
                       float bigScoreY) {
    mMachine = &machine;
    mHost = &host;
    mChoices = &choices;
    mBigScore.Init(machine.GetGameAsset(), machine.GetUIParent2(), bigScoreY);
}

void CWinCounter::Delete() {
    mRunning = false;
    mBigScore.Delete();
}

void CWinCounter::StartWin(Kind kind, int64_t startCredit, int64_t win, bool hotTime) {
    mStartCredit = startCredit;
    mOnHotTime = hotTime && win > 0;
    Start(kind, win, mHost->PlanWin(win, kind != SPIN_WIN));
}

void CWinCounter::StartTotal(Kind kind, int64_t userCredit, int64_t totalWin) {
    mStartCredit = userCredit;
    mOnHotTime = false;
    Start(kind, totalWin, mHost->PlanTotal(totalWin));
}

void CWinCounter::Start(Kind kind, int64_t win, const WinCount& count) {
    // Read before mCount is replaced, because the shower of a total may depend on the win before
    // it.
    bool lastWasBig = mCount.FinalStage() != NO_BIG_WIN;
    mKind = kind;
    mWin = win;
    mCount = count;
    mRunning = true;
    mSkipped = false;
    mPassedTime = 0;
    mStage = NO_BIG_WIN;
    // Without a win nothing is shown or played here, but the count is running, so a later Update
    // still ends it and the host gets its report.
    if (win <= 0) return;
    ShowBigScore();
    Show(0);
    // Replaces the zero that Show has just written, so it must come after it.
    if (!IsTotal()) ShowFirstNumber();
    if (mOnHotTime) mHost->Celebration().PlayHotTimeCoinFlame();
    if (mCount.FinalStage() != NO_BIG_WIN) {  // it brings its own sounds and coins
        // The first stage is announced here, so AnnounceStage only has to deal with the later
        // ones.
        mStage = BIG_WIN;
        return mHost->OnBigWinStart(BIG_WIN, mCount.FinalStage());
    }
    mHost->Celebration().Sounds().PlayCountStart(FindCountKind(), *mChoices);
    if (HasShower(lastWasBig)) mHost->Celebration().ShowShortCoin(mHost->IsHotTimeResult());
}

bool CWinCounter::HasShower(bool lastWasBig) const {
    if (!IsTotal() || mChoices->totalShower == TotalShower::Always) return true;
    return mChoices->totalShower == TotalShower::UnlessLastWinWasBig && !lastWasBig;
}

bool CWinCounter::HasEndSound() const {
    if (IsTotal()) return true;
    bool isBig = mCount.FinalStage() != NO_BIG_WIN;
    return mWin > 0 && (!isBig || mChoices->endSound == CountEndSound::AfterEveryWin);
}

CTitleSounds::CountKind CWinCounter::FindCountKind() const {
    if (IsTotal()) return CTitleSounds::TOTAL_COUNT;
    if (mMachine->IsFreespin()) return CTitleSounds::FREESPIN_COUNT;
    return mCount.Seconds() < kLongCount ? CTitleSounds::SHORT_COUNT : CTitleSounds::LONG_COUNT;
}

// Only moves the time to the end; the next Update ends the count, without announcing the stages
// passed over.
bool CWinCounter::Skip() {
    if (!mRunning) return false;
    mPassedTime = mCount.Seconds();
    mSkipped = true;
    return true;
}

void CWinCounter::Update(float seconds) {
    if (!mRunning || !mMachine) return;
    mPassedTime += seconds;
    if (mPassedTime >= mCount.Seconds() || mWin == 0) return End();
    AnnounceStage();
    Show(mCount.ValueAt(mPassedTime));
}

void CWinCounter::AnnounceStage() {
    // At most one stage is announced per update, so after a long frame the stages follow one by
    // one rather than being left out.
    if (mCount.StageAt(mPassedTime) <= mStage) return;
    mStage = WinStage(mStage + 1);
    mHost->OnBigWinStart(mStage, mCount.FinalStage());
}

// Only a big win, and a win amid the flames of a hot time, may cover the lowest symbols.
void CWinCounter::ShowBigScore() {
    if (mCount.FinalStage() != NO_BIG_WIN || mOnHotTime) return mBigScore.Show();
    // With a start of 7,233 and a win of 50, the first number is the longer text, so the size must
    // allow for it.
    int64_t largest = IsTotal() ? mWin : std::max(mWin, mStartCredit);  // the first number may be the start
    mBigScore.ShowCompact(FormatCount(largest, mChoices->number == BigNumber::WinText));
}

void CWinCounter::ShowFirstNumber() {
    if (mKind == BONUS_WIN) return mBigScore.SetText(FormatCount(0, true));  // as the feature's own text
    FirstNumber form = mChoices->firstNumber;
    bool isMoney = form == FirstNumber::Money || (form == FirstNumber::WinText && mStartCredit != 0);
    mBigScore.SetText(FormatCount(mStartCredit, isMoney));
}

void CWinCounter::ShowBigNumber(int64_t counted) {
    bool isMoney = mChoices->number == BigNumber::WinText && counted != 0;
    mBigScore.SetText(FormatCount(counted, isMoney));
}

// A win counts on from the start credit, while a total moves from one display to another: at 300
// of 1000, a series total shows 700 left as win, and a bonus total shows 300 as win and 700 left
// as bonus.
void CWinCounter::Show(int64_t counted) {
    ShowBigNumber(counted);
    // The balance stands still during a big series total. It jumps to the sum when End calls Show,
    // which is why End clears mRunning first.
    bool balanceWaits = mKind == SERIES_TOTAL && mRunning && mCount.FinalStage() != NO_BIG_WIN;
    if (IsTotal() && !balanceWaits) mPanel.SetBalanceCreditText(mStartCredit + counted);
    switch (mKind) {
        case SPIN_WIN:
        case SERIES_WIN:
            return mPanel.SetWinCreditText(mStartCredit + counted);
        case BONUS_WIN:
            return mPanel.SetBonusCreditText(counted, mStartCredit + counted);
        case SERIES_TOTAL:
            return mPanel.SetWinCreditText(mWin - counted);
        case BONUS_TOTAL:
            mPanel.SetWinCreditText(counted);
            return mPanel.SetBonusCreditText(0, mWin - counted);
    }
}

void CWinCounter::End() {
    mRunning = false;
    Show(mWin);
    if (mOnHotTime) mHost->Celebration().StopHotTimeCoinFlame();
    if (HasEndSound()) mHost->Celebration().Sounds().StopCount(IsTotal(), *mChoices);
    // The panel's bonus text starts from zero, so the start credit does not count here. For other
    // wins a start credit above zero is enough to take the slow way out, even if this win is 0.
    int64_t shownWin = mKind == BONUS_WIN ? mWin : mStartCredit + mWin;
    if (!IsTotal() && shownWin <= 0) return Report();
    mMachine->StartRoutine(FadeBigText());
}

// Runs on the machine over several frames; the host hears of the end only after the number is
// hidden.
Routine CWinCounter::FadeBigText() {
    co_await Seconds(CBigScore::kStand);
    mBigScore.Grow();
    co_await Seconds(CBigScore::kGrow);
    mBigScore.Settle();
    co_await Seconds(CBigScore::kSettle);
    mBigScore.Hide();
    Report();
}

void CWinCounter::Report() {
    if (!mMachine) return;
    // Coins fly only for wins that are paid out now: a spin's own or a total, not a win within a
    // series or feature.
    bool bigWin = mCount.FinalStage() != NO_BIG_WIN, isPaid = IsTotal() || mKind == SPIN_WIN;
    if (isPaid && !bigWin && mWin > 0 && !mMachine->IsObserver()) ShowCoinEffect();
    mHost->OnWinCreditShowEnd(mCount.FinalStage(), mWin);
}

void CWinCounter::ShowCoinEffect() {
    Vec2 from;
    // Without a position for the large number no coins fly.
    if (mBigScore.GetWorldPosition(from)) SlotHost::Get().ShowCoinGet(from);
}
