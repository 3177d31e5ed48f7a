/*
 * Runs a coin animation through the steps Starting, Looping and Ending. Play enters the first,
 * OnUpdate passes on to the loop when the start time is over, and the loop lasts until Stop, which
 * plays the ending before the object hides. The short mode has neither loop nor ending and hides
 * after its start. mMode picks both the row of kShowers and the child objects that OnWake looks
 * up.
 */
#include "slot/big_coin_control.h"

#include "foundation/ui_util.h"

namespace {

struct Shower {
    // In seconds. The end time counts from Stop; the loop has no time of its own.
    float startTime, endTime;
    const char* start;
    const char* loop;
    const char* end;
};

// By PLAY_MODE.
constexpr Shower kShowers[] = {
    {0.54f, 0, "coin_small_effect", "", ""},
    {1.267f, 1.633f, "coin_big_effect_coin_move_start", "coin_big_effect_coin_move_ing",
     "coin_big_effect_coin_move_end"},
    {1.2f, 1.433f, "big effect side_move_start", "big effect side_move_ing", "big effect side_move_end"},
    {1.3f, 1.267f, "mega effect_coin_big_start", "mega effect_coin_big_ing", "mega effect_coin_big_end"},
};

constexpr float kShortPos = -384;

}  // namespace

void CBigCoinControl::OnWake() {
    if (mMode == PM_SHORT) {
        // The short burst plays on the owner itself and has no loop half.
        mPairs[0].start = Owner();
        mHotTimeFire = CUIUtil::FindChild(Owner(), "HotTimeFirePre");
        CUIUtil::Show(mHotTimeFire, false);
        Owner()->SetPosition(Vec3{0, kShortPos, 0});
    } else if (mMode == PM_MEGA) {
        mPairs[0] = {CUIUtil::FindChild(Owner(), "start1"), CUIUtil::FindChild(Owner(), "play1")};
        mPairs[1] = {CUIUtil::FindChild(Owner(), "start2"), CUIUtil::FindChild(Owner(), "play2")};
    } else {
        mPairs[0] = {CUIUtil::FindChild(Owner(), "start"), CUIUtil::FindChild(Owner(), "play")};
    }
    Owner()->SetActive(false);
}

void CBigCoinControl::PlayShort(bool hotTimeEnabled) {
    CUIUtil::Show(mHotTimeFire, hotTimeEnabled);
    Play();
}

void CBigCoinControl::Play() {
    // A call during a running shower starts it over.
    mStep = Starting;
    mPassedTime = 0;
    mIsPlaying = true;
    Owner()->SetActive(true);
    ShowLoop(false);
    PlayAll(&Pair::start, kShowers[mMode].start, false);
}

void CBigCoinControl::Stop() {
    // A second Stop must not restart the ending. A Stop during the start goes to the ending
    // without the loop.
    if (!mIsPlaying || mStep == Ending) return;
    if (mMode == PM_SHORT) return Hide();
    mStep = Ending;
    mPassedTime = 0;
    ShowLoop(false);
    PlayAll(&Pair::start, kShowers[mMode].end, false);
}

void CBigCoinControl::OnUpdate(float seconds) {
    if (!mIsPlaying || mStep == Looping) return;
    mPassedTime += seconds;
    const Shower& shower = kShowers[mMode];
    // For PM_BIG the loop begins about 1.267 seconds after Play, and the object hides about 1.633
    // seconds after Stop.
    if (mPassedTime < (mStep == Starting ? shower.startTime : shower.endTime)) return;
    if (mStep == Ending || mMode == PM_SHORT) return Hide();
    mStep = Looping;
    ShowLoop(true);
    PlayAll(&Pair::loop, shower.loop, true);
}

void CBigCoinControl::SetSortingOrder(SortingLayer layer, int order) {
    Owner()->ForEach<Skeleton>([&](Skeleton& skeleton) { skeleton.SetSorting(layer, order); });
}

void CBigCoinControl::ShowLoop(bool loop) {
    // Its start half is the owner, whose visibility is up to Play and Hide.
    if (mMode == PM_SHORT) return;
    for (Pair& pair : mPairs) {
        CUIUtil::Show(pair.start, !loop);
        CUIUtil::Show(pair.loop, loop);
    }
}

void CBigCoinControl::PlayAll(Ref<Object> Pair::*half, const char* animation, bool looping) {
    for (Pair& pair : mPairs) {
        Object* target = (pair.*half).Get();
        Skeleton* skeleton = target ? target->Get<Skeleton>() : nullptr;
        // Modes with one pair leave the second empty, so it is passed over here.
        if (!skeleton) continue;
        skeleton->Clear();
        skeleton->Play(animation, looping);
        skeleton->Advance(0);
    }
}

void CBigCoinControl::Hide() {
    mIsPlaying = false;
    Owner()->SetActive(false);
}
