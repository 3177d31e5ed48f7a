/*
 * Drives the watch that counts down a player's hot time. Show reads the mode, the bonus and the
 * time from the hot time manager; the caller decides when the watch appears and then calls
 * UpdateTime to keep its text current.
 */
#include "shell/top/top_hot_time.h"

#include "base/countdown_text.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"

void CTopHotTime::Init(const Referable* bar, Object* watch) {
    mWatch.Init(watch, "Text", {"WatchAni/ImageWatch", "WatchAni/ImageHot2x", "WatchAni/ImageHot3x"},
                {"ImageTip", "ImageTip2x", "ImageTip3x"});
    if (!watch) return;
    mAni = CUIUtil::FindChildAnimator(watch, "WatchAni");
    // The lambda holds a plain pointer to this object, which therefore has to outlive the watch's
    // handler.
    watch->Add<CButtonOverHandler>()->SetCallback({bar, [this](bool over) { mWatch.ShowTip(over); }});
}

void CTopHotTime::Show(bool visible) {
    if (!visible) return mWatch.Hide();
    const CHotTimeManager& hotTime = CHotTimeManager::GetInstance();
    mWatch.Show(hotTime.GetUserHottimeInfo() == CHotTimeManager::HT_MULTIPLIER, hotTime.GetHotTimeBonusPer());
    PlayIdle();
    UpdateTime();
}

void CTopHotTime::UpdateTime() {
    int left = int(CHotTimeManager::GetInstance().GetHotTimeRemainedTime());
    mWatch.SetTime(MinutesText(left));
}

void CTopHotTime::Play(const char* state) {
    if (mAni) mAni->Play(state);
}
