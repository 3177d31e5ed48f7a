/*
 * Drives a machine frame by frame: the first update initialises it, and each update runs the
 * delayed actions and then the machine's own UpdateGame, until Delete ends it. Around this loop it
 * keeps the status with its stopwatch, the machine's copy of the credit, automatic play, the
 * retries of watched spins and the zoom. Init records the scale and height found on the first
 * frame, and zooming back returns to those.
 */
#include "slot/game_instance.h"

#include "net/user_data.h"
#include "slot/game_common_info.h"
#include "slot/slot_host.h"

namespace {

constexpr float kObserverRetry = 2, kObserverLongRetry = 3;
constexpr int kObserverPatience = 5;

}  // namespace

void CGameInstance::OnUpdate(float seconds) {
    if (mGameDone) return;
    if (mNeedInit) {
        mNeedInit = false;
        Init();
    }
    mActions.Process(seconds);
    // Asked again because one of the actions just processed may have deleted the machine.
    if (!mGameDone) UpdateGame(seconds);
}

void CGameInstance::Init() {
    mObserverMode = CGameCommonInfo::GetInstance().observerMode;
    mPrepareObserverSpin = false;
    mRestScale = Owner()->Scale().x;
    mRestY = Owner()->Position().y;
    mGameTime.Catch();
    // A watched game starts at 0, so the watcher's own credit doesn't enter it.
    mUserCredit = mObserverMode ? 0 : CUserData::GetInstance().GetTotalCredit();
    RefreshAllin();
}

void CGameInstance::Delete() {
    mGameAsset = nullptr;
    mGameDone = true;
    mActions.Clear();
    // The roots stay for the next game, so they must not stay near.
    for (Object* target : {Owner(), mUIParent.Get(), mUIParent2.Get()}) {
        if (!target) continue;
        // A tween still running would overwrite the reset scale and height on a later frame.
        KillTweens(target);
        target->SetScale(1);
        target->SetY(0);
    }
    mUIParent = mUIParent2 = nullptr;
}

void CGameInstance::SetUIParent(Object* uiParent, Object* uiParent2) {
    mUIParent = uiParent;
    mUIParent2 = uiParent2;
}

void CGameInstance::After(float seconds, Callback<> action) {
    mActions.Add(CDelayedAction::Create().Set(1, seconds, std::move(action)));
}

void CGameInstance::SetStatus(GAMESTATUS status) {
    mStatus = status;
    // Going through SetSubStep also restarts the stopwatch, so times are measured from the start
    // of the new status.
    SetSubStep(0);
}

void CGameInstance::SetSubStep(int subStep) {
    mSubStep = subStep;
    mGameTime.Catch();
}

void CGameInstance::OnPrepared() {
    SlotHost::Get().OnGameStarted(false);
}

void CGameInstance::ClearFreeGameInfo() {
    mCurrentFreeGame = 0;
    mTotalFreeGame = 0;
    mIsFreespin = false;
}

// Credit

void CGameInstance::AddCredit(int64_t credit, bool updateUserData) {
    mUserCredit += credit;
    if (updateUserData && !CGameCommonInfo::GetInstance().observerMode)
        CUserData::GetInstance().AddWebCredit(credit);
}

void CGameInstance::OnCreditChanged() {
    if (!mObserverMode) mOnCreditChanged = true;
}

bool CGameInstance::CheckAllin() const {
    // True at 9'999 but not at 10'000, and only while mAllin is unset. RefreshAllin sets that flag
    // from the credit, which keeps the same shortage from being found twice.
    return !mObserverMode && !mAllin && mUserCredit < kAllinLimit;
}

// Automatic and watched spins

void CGameInstance::OnAutoStart(int count) {
    // Only endless play is handled here; a limited count changes neither the sleep setting nor the
    // closing of popups.
    if (count != -1) return;
    SlotHost::Get().ChangeSleepStatus(true);
    CGameCommonInfo::GetInstance().StartAutoSpin();
}

void CGameInstance::OnAutoStop() {
    SlotHost::Get().ChangeSleepStatus(false);
    CGameCommonInfo::GetInstance().StopAutoSpin();
}

void CGameInstance::OnObserverSpin(bool success) {
    if (success) {
        mRetryDelay = kObserverRetry;
        mObserverFailCount = 0;
        CGameCommonInfo::GetInstance().observerSpinReady = true;
        mPrepareObserverSpin = false;
        return;
    }
    // The first five failures in a row are each retried after 2 seconds, the sixth and later ones
    // after 3. A success resets both the count and the delay.
    if (++mObserverFailCount > kObserverPatience) mRetryDelay = kObserverLongRetry;
    After(mRetryDelay, {this, [this] { PrepareObserverspin(); }});
}

// Zoom

void CGameInstance::PlayMachineAni(float time) {
    mOnMachineAni = true;
    Zoom(mGameAniScale, mGameAniPos, time, Ease::OutQuint);
}

void CGameInstance::PlayMachineAniLoop(float time) {
    mOnMachineAni = true;
    Zoom(mGameAniScale, mGameAniPos, time, Ease::OutQuad);
}

void CGameInstance::StopMachineAni(float time) {
    mOnMachineAni = false;
    Zoom(1, 0, time, Ease::OutQuint);
}

void CGameInstance::Zoom(float scale, float pos, float time, Ease ease) {
    for (Object* target : {Owner(), mUIParent.Get(), mUIParent2.Get()}) {
        if (!target) continue;
        // Without this an unfinished zoom would pull against the new one.
        KillTweens(target);
        bool isMachine = target == Owner();
        // The machine has a fitted scale and height of its own, while the UI roots rest at 1 and
        // 0. At zoom 1.5 and offset 200, a machine resting at scale 0.8 and height 100 goes to 1.2
        // and 350, the roots to 1.5 and 200.
        TweenScale(target, isMachine ? mRestScale * scale : scale, time).SetEase(ease);
        TweenY(target, isMachine ? mRestY * scale + pos : pos, time).SetEase(ease);
    }
}
