/*
 * Runs the loading screen frame by frame until two things hold: the map has reported that it is
 * done, and the credit is up to date. Open resets both, and the credit counts as current at once
 * if no reload is wanted. A wanted reload waits until no reward is pending, and a failed one is
 * tried again through the scene. Only then is the screen hidden and the lobby told; a gain found
 * on the way is shown last.
 */
#include "shell/main_loading_control.h"

#include "base/format.h"
#include "base/string_id.h"
#include "foundation/ui_util.h"
#include "gamedata/random_box_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/credit_updater.h"
#include "net/ledger.h"
#include "net/user_data.h"
#include "shell/scene/game_manager.h"

namespace {

// A share just short of 1 is enough, so the progress need not reach 1 exactly.
constexpr float kLoaded = 0.999f;
constexpr float kDotTime = 0.3f;

}  // namespace

void CMainLoadingControl::OnWake() {
    Object* back = CUIUtil::FindChild(Owner(), "ImageLoadingBack");
    mGageBar = CUIUtil::FindImage(back, "ImageBar");
    mLoadingPer = CUIUtil::FindText(back, "Text");
    mConnecting = CUIUtil::FindChild(back, "Connecting");
    mConText = CUIUtil::FindText(back, "Connecting/Text");
    CUIUtil::SetText(back, "Text2", CStringId::LOADING_TEXT);
}

void CMainLoadingControl::Open(LOADING_MODE, bool needCreditUpdate) {
    mNeedCreditUpdate = needCreditUpdate;
    mCreditUpdated = !needCreditUpdate;
    mDone = false;
    // The bundle to follow has to be set after Open, or the gauge stays at 0.
    mTargetAsset = nullptr;
    CUIUtil::Show(Owner(), true);
    SetPercent(0);
    ShowConnecting(false);
}

void CMainLoadingControl::Close() {
    CUIUtil::Show(Owner(), false);
    ShowGain();
}

void CMainLoadingControl::ShowGain() {
    CGameManager* scene = CGameManager::GetInstance();
    // The exchange comes first in the condition, so the flag is cleared even without a scene and
    // one gain is shown at most once.
    if (std::exchange(mHasGained, false) && scene) scene->ShowCoinGet2({});
}

void CMainLoadingControl::OnUpdate(float seconds) {
    if (mDone && mCreditUpdated) {
        // Hidden before the call, because OnLobbyReady may open this screen again. The check after
        // it relies on this order: if the screen is active again, the gain stays flagged for a
        // later time.
        CUIUtil::Show(Owner(), false);
        if (CGameManager* scene = CGameManager::GetInstance()) scene->OnLobbyReady();
        if (!Owner()->IsActive()) ShowGain();  // else the next game loads already
        return;
    }
    if (!mDone) FollowProgress();
    if (mOnCon) StepConnecting(seconds);
    if (mNeedCreditUpdate && !IsRewardOnItsWay()) {
        // Cleared before the request, so later frames do not send another; repeats come from
        // OnLoadCredit alone.
        mNeedCreditUpdate = false;
        LoadCredit();
    }
}

void CMainLoadingControl::FollowProgress() {
    if (mTargetAsset && mTargetAsset->GetProgress() != mLastPer) SetPercent(mTargetAsset->GetProgress());
    // Once the gauge is full, the connecting text runs until the next Open.
    if (mLastPer >= kLoaded && !mOnCon) ShowConnecting(true);
}

void CMainLoadingControl::SetPercent(float per) {
    mLastPer = per;
    if (mGageBar) mGageBar->SetFillAmount(per);
    // The cast cuts off the fraction: 0.999 shows as 99% although it counts as loaded.
    if (mLoadingPer) mLoadingPer->SetText(Format("{0}%", int(per * 100)));
}

void CMainLoadingControl::ShowConnecting(bool visible) {
    mOnCon = visible;
    mConTime = 0;
    mConStep = 0;
    CUIUtil::Show(mConnecting, visible);
    if (visible && mConText) mConText->SetText("Connecting.");
}

void CMainLoadingControl::StepConnecting(float seconds) {
    static constexpr const char* kTexts[] = {"Connecting.", "Connecting..", "Connecting..."};
    mConTime += seconds;
    if (mConTime < kDotTime) return;
    mConTime = 0;
    // The step runs 0, 1, 2 and back to 0, one step whenever at least 0.3 has added up.
    mConStep = (mConStep + 1) % int(std::size(kTexts));
    if (mConText) mConText->SetText(kTexts[mConStep]);
}

// The credit that is loaded shall hold every spin and reward.
bool CMainLoadingControl::IsRewardOnItsWay() {
    const CTivanneManager& tivanne = CTivanneManager::GetInstance();
    return Ledger::IsAnswerAwaited() || tivanne.IsCocktailInfoLoading() || tivanne.IsWaitBoardGameApi() ||
           CRandomBoxManager::GetInstance().IsWatingOpen();
}

void CMainLoadingControl::LoadCredit() {
    // Taken before the request, so that OnLoadCredit can see by a changed stamp that the ledger
    // moved meanwhile.
    mLedgerStamp = Ledger::GetStamp();

    if (!Ledger::IsQuiet()) Ledger::Doubt();
    CCreditUpdater::GetInstance().LoadUserCredit(
        {this, [this](bool success, int64_t credit, int64_t) { OnLoadCredit(success, credit); }});
}

void CMainLoadingControl::OnLoadCredit(bool success, int64_t credit) {
    if (success) {
        // The exchange stores the new credit and yields the old: 700 after 500 is a gain, 500
        // after 500 is not. The |= keeps an earlier gain that has not been shown yet.
        mHasGained |= credit > std::exchange(CUserData::GetInstance().webCredit, credit);
        Ledger::NoteLoad();
        if (Ledger::GetStamp() != mLedgerStamp) Ledger::Doubt();  // something has crossed it
        mCreditUpdated = true;
    } else if (CGameManager* scene = CGameManager::GetInstance()) {
        // Until a later try succeeds, mCreditUpdated stays false and the screen keeps covering the
        // scene.
        scene->AddDelayedActon(CDelayedAction::Create().Set(0, 1, {this, [this] { LoadCredit(); }}));
    }
}
