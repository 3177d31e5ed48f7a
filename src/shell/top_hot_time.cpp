/*
 * Drives the hot time watch: which face it shows, the time left on it and the tip for the pointer.
 * Show picks the face from the hot time manager and keeps it in mFace, which ShowTip reads later
 * when the pointer comes or goes. Init must run first; without a watch the methods change nothing
 * on screen.
 */
#include "shell/top_hot_time.h"

#include "base/format.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"

void CTopHotTime::Init(const Referable* bar, Object* watch) {
    mWatch = watch;
    if (!watch) return;
    mAni = CUIUtil::FindChildAnimator(watch, "WatchAni");
    mTime = CUIUtil::FindText(watch, "Text");
    ShowTip(false);
    // All three faces share one handler, as ShowTip chooses the tip by mFace.
    for (const char* name : {"WatchAni/ImageWatch", "WatchAni/ImageHot2x", "WatchAni/ImageHot3x"})
        if (Object* face = CUIUtil::FindChild(watch, name))
            face->Add<CButtonOverHandler>()->SetCallback({bar, [this](bool over) { ShowTip(over); }});
}

CTopHotTime::Face CTopHotTime::FindFace() {
    const CHotTimeManager& hotTime = CHotTimeManager::GetInstance();
    if (hotTime.GetUserHottimeInfo() != CHotTimeManager::HT_MULTIPLIER) return Face::Brimsel;
    // The cast drops the fraction, so 2.5 counts as 2. Other multipliers, such as 4, give None: no
    // face and no tip.
    int times = int(hotTime.GetHotTimeBonusPer());
    return times == 2 ? Face::Times2 : times == 3 ? Face::Times3 : Face::None;
}

void CTopHotTime::Show(bool visible) {
    CUIUtil::Show(mWatch, visible);
    if (!visible || !mWatch) return;
    mFace = FindFace();
    CUIUtil::Show(mWatch.Get(), "WatchAni/ImageWatch", mFace == Face::Brimsel);
    CUIUtil::Show(mWatch.Get(), "WatchAni/ImageHot2x", mFace == Face::Times2);
    CUIUtil::Show(mWatch.Get(), "WatchAni/ImageHot3x", mFace == Face::Times3);
    // Clears a tip left over from the last showing.
    ShowTip(false);
    PlayIdle();
    UpdateTime();
}

void CTopHotTime::UpdateTime() {
    int left = int(CHotTimeManager::GetInstance().GetHotTimeRemainedTime());
    // Minutes aren't split into hours: 125 seconds read 02:05 and 3700 read 61:40.
    if (mTime) mTime->SetText(Format("{0:00}:{1:00}", left / 60, left % 60));
}

void CTopHotTime::Play(const char* state) {
    if (mAni) mAni->Play(state);
}

void CTopHotTime::ShowTip(bool visible) {
    if (!mWatch) return;
    CUIUtil::Show(mWatch.Get(), "ImageTip", visible && mFace == Face::Brimsel);
    CUIUtil::Show(mWatch.Get(), "ImageTip2x", visible && mFace == Face::Times2);
    CUIUtil::Show(mWatch.Get(), "ImageTip3x", visible && mFace == Face::Times3);
}
