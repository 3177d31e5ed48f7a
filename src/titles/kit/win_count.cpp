#include "titles/kit/win_count.h"

#include <algorithm>

#include "base/number_util.h"

int64_t WinRatio(int64_t win, int64_t totalBet) {
    return totalBet > 0 ? win / totalBet : 0;
}

WinStage FindWinStage(int64_t win, int64_t totalBet) {
    int64_t ratio = WinRatio(win, totalBet);
    if (ratio >= 500) return MEGA_WIN;
    if (ratio >= 100) return SUPER_WIN;
    return ratio >= 10 ? BIG_WIN : NO_BIG_WIN;
}

WinCount::WinCount(int64_t win, int64_t totalBet, const CountStyle& style)
    : mWin(win), mFinalStage(FindWinStage(win, totalBet)) {
    if (win <= 0) return;
    for (int stage = BIG_WIN; stage <= mFinalStage; stage++)
        mSeconds += mStages[size_t(stage)] = style.stages[size_t(stage)];
    if (mFinalStage != NO_BIG_WIN || style.small.empty()) return;
    auto step = std::ranges::find_if(
        style.small, [ratio = WinRatio(win, totalBet)](const auto& each) { return ratio < each.below; });
    mSeconds = step == style.small.end() ? style.small.back().seconds : step->seconds;
}

WinCount WinCount::InOneGo(int64_t win, float seconds) {
    WinCount count;
    count.mWin = win;
    count.mSeconds = seconds;
    return count;
}

WinStage WinCount::StageAt(float time) const {
    int stage = mFinalStage;
    for (float end = mSeconds; stage > BIG_WIN; stage--) {
        end -= mStages[size_t(stage)];
        if (time >= end) break;
    }
    return WinStage(stage);
}

int64_t WinCount::ValueAt(float time) const {
    if (time >= mSeconds) return mWin;
    if (mFinalStage == NO_BIG_WIN) return int64_t(CNumberUtil::LerpDouble(0, double(mWin), time / mSeconds));
    // Each stage counts an equal part of the win.
    int stage = StageAt(time);
    for (int i = BIG_WIN; i < stage; i++)
        time -= mStages[size_t(i)];
    int64_t part = mWin / (mFinalStage + 1);
    int64_t end = stage == mFinalStage ? mWin : part * (stage + 1);
    return int64_t(CNumberUtil::LerpDouble(double(part * stage), double(end),
                                           std::min(time / mStages[size_t(stage)], 1.0f)));
}
