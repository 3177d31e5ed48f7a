/*
 * Plans how a win counts up and answers, for any moment, which stage has been reached and which
 * amount to show. The constructor and the static makers fix the duration from the ratio of win to
 * bet; StageAt and ValueAt then only read it. A win that is not big has no stages, just a total
 * time.
 */
#include "titles/kit/win_count.h"

#include <algorithm>

#include "base/number_util.h"

namespace {

// Takes the first step whose limit lies above the ratio, so the steps must ascend. With limits 2
// and 5, a ratio of 2 takes the second step, and 7 also gets the last one's time.
float FindSeconds(std::span<const CountStyle::Step> steps, int64_t ratio) {
    auto step = std::ranges::find_if(steps, [=](const auto& each) { return ratio < each.below; });
    if (steps.empty()) return 0;
    return step == steps.end() ? steps.back().seconds : step->seconds;
}

}  // namespace

// The division drops the remainder: 999 at a bet of 100 gives 9, which is not yet a big win.
int64_t WinRatio(int64_t win, int64_t totalBet) {
    return totalBet > 0 ? win / totalBet : 0;
}

WinStage FindWinStage(int64_t win, int64_t totalBet) {
    int64_t ratio = WinRatio(win, totalBet);
    if (ratio >= 500) return MEGA_WIN;
    if (ratio >= 100) return SUPER_WIN;
    return ratio >= 10 ? BIG_WIN : NO_BIG_WIN;
}

WinCount::WinCount(int64_t win, int64_t bet, WinStage finalStage, const CountStyle& style)
    : mWin(win), mFinalStage(finalStage) {
    if (win <= 0) return;
    for (int stage = BIG_WIN; stage <= mFinalStage; stage++)
        mSeconds += mStages[size_t(stage)] = style.stages[size_t(stage)];
    // A big win that goes no further may have a duration of its own, which replaces the stage's
    // usual one.
    if (mFinalStage == BIG_WIN && style.loneBigStage > 0) mSeconds = mStages[BIG_WIN] = style.loneBigStage;
    if (mFinalStage == NO_BIG_WIN) mSeconds = FindSeconds(style.small, WinRatio(win, bet));
}

WinCount WinCount::Lasting(int64_t win, float seconds) {
    WinCount count;
    count.mWin = win;
    if (win >= 0) count.mSeconds = seconds;
    return count;
}

WinCount WinCount::InOneGo(int64_t win, int64_t totalBet, std::span<const CountStyle::Step> steps) {
    return Lasting(win, FindSeconds(steps, WinRatio(win, totalBet)));
}

WinCount WinCount::OfSeriesWin(int64_t win, int64_t totalBet, const CountStyle& style) {
    return style.series.empty() ? WinCount(win, totalBet, style) : InOneGo(win, totalBet, style.series);
}

WinCount WinCount::OfTotal(int64_t total, int64_t totalBet, const CountStyle& style) {
    bool isStaged = style.stagedTotals && FindWinStage(total, totalBet) != NO_BIG_WIN;
    return isStaged ? WinCount(total, totalBet, style) : InOneGo(total, totalBet, style.totals);
}

// Walks back from the end of the count. With stages of 4, 3 and 5 seconds the last begins at 7 and
// the second at 4, so 5 seconds lies in the second.
WinStage WinCount::StageAt(float time) const {
    int stage = mFinalStage;
    for (float end = mSeconds; stage > BIG_WIN; stage--) {
        end -= mStages[size_t(stage)];
        if (time >= end) break;
    }
    return WinStage(stage);
}

int64_t WinCount::ValueAt(float time) const {
    // This also catches a count of no length, which would divide by zero below.
    if (time >= mSeconds) return mWin;
    if (mFinalStage == NO_BIG_WIN) return int64_t(CNumberUtil::LerpDouble(0, double(mWin), time / mSeconds));
    // Each stage counts an equal part of the win.
    int stage = StageAt(time);
    for (int i = BIG_WIN; i < stage; i++)
        time -= mStages[size_t(i)];
    // For 1000 in three stages a part is 333: the stages end at 333, 666 and 1000, the last taking
    // the remainder. One second into a second stage of three seconds shows 444.
    int64_t part = mWin / (mFinalStage + 1);
    int64_t end = stage == mFinalStage ? mWin : part * (stage + 1);
    return int64_t(CNumberUtil::LerpDouble(double(part * stage), double(end),
                                           std::min(time / mStages[size_t(stage)], 1.0f)));
}
