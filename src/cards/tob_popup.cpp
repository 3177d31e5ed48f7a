/*
 * Shows the pay table, the hints and the panel of a great total, and leads a double-up from the
 * click to its payment. OpenTotal keeps the amount in mTotalWinCredit; the player collects it or
 * stakes it through CTOBGamble, and a won double-up comes back to the same panel. Whichever way
 * this goes, it ends in the game's OnTotalWinCollect, without which the table wouldn't become
 * ready again. SetGameInstance must have been called before a button is pressed.
 */
#include "cards/tob_popup.h"

#include "base/number_util.h"
#include "base/string_id.h"
#include "cards/tob_game.h"
#include "cards/tob_sounds.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "net/log_manager.h"
#include "shell/panel.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kPopupCountTime = 1.667f, kPopupRetry = 1;
// Requests in a row, the first one included, before the player is asked.
constexpr int kTries = 4;

}  // namespace

void CTOBPopup::SetGameInstance(CTOBGame* instance) {
    mGameInstance = instance;
}

void CTOBPopup::OnWake() {
    mGoodLuck = CUIUtil::Show(Owner(), "goodluck", false);
    mSelectCard = CUIUtil::Show(Owner(), "select", false);
    FindTotal();
    if (Object* panel = CUIUtil::FindChild(Owner(), "PanelDoubleUp")) {
        panel->SetActive(false);
        mDoublePop = panel->Add<CTOBDoubleUpPop>();
    }
    mPayTable = CUIUtil::Show(Owner(), "ButtonInfo", false);
    CUIUtil::AddButtonListener(mPayTable.Get(), {this, [this] {
                                                     TogglePayTable();
                                                     mGameInstance->PlayButton();
                                                 }});
}

void CTOBPopup::DeleteUI() {
    // The callback is empty because this object goes now; CTOBGamble is a singleton, and goes on
    // claiming what is still open.
    CTOBGamble::GetInstance().Settle({});
    Owner()->Destroy();
}

void CTOBPopup::ShowGoodLuck(bool visible) {
    CUIUtil::Show(mGoodLuck, visible);
}

void CTOBPopup::ShowSelect(bool visible) {
    CUIUtil::Show(mSelectCard, visible);
}

void CTOBPopup::TogglePayTable() {
    const bool opens = !IsPaytableVisible();
    CUIUtil::Show(mPayTable, opens);
    if (!mPayTable || !opens) return;
    Hub().CloseMenus();
    PopIn(mPayTable.Get());
}

bool CTOBPopup::IsPaytableVisible() const {
    return mPayTable && mPayTable->IsActive();
}

// The total

void CTOBPopup::FindTotal() {
    mTotalPop = CUIUtil::Show(Owner(), "PanelTotal", false);
    mTotalWin = CUIUtil::FindText(mTotalPop.Get(), "Text");
    mTotalAniObj = CUIUtil::FindChild(mTotalPop.Get(), "ani");
    Object* buttons = CUIUtil::FindChild(mTotalPop.Get(), "BtnAni");
    auto bind = [&](const char* name, Callback<> onClick) {
        Button* button = CUIUtil::AddButtonListener(buttons, name, std::move(onClick));
        return button ? button->Owner() : nullptr;
    };
    mTotalCollect = bind("ButtonCollect", {this, [this] { OnClickCollect(); }});
    mTotalCollectOnly = bind("ButtonCollectOnly", {this, [this] { OnClickCollect(); }});
    mTotalDoubleUp = bind("ButtonDoubleup", {this, [this] { OnClickDoubleUp(); }});
    mShare = CUIUtil::FindToggle(buttons, "ToggleShare");
}

void CTOBPopup::OpenTotal(int64_t totalWin, bool finalMode) {
    mTotalWinCredit = totalWin;
    // A win that comes from a double-up can't be staked again here: finalMode leaves only
    // ButtonCollectOnly.
    CUIUtil::Show(mTotalCollect, !finalMode);
    CUIUtil::Show(mTotalDoubleUp, !finalMode);
    CUIUtil::Show(mTotalCollectOnly, finalMode);
    CUIUtil::Show(mTotalPop, true);
    CUIUtil::Show(mTotalAniObj, true);
    mGameInstance->Sounds().PlayEffect(SND_RESULT);
    auto show = [this, totalWin](float share) {
        // Only the text counts up: at a share of 0.5, a win of 1000 shows 500. Collecting early
        // still pays mTotalWinCredit in full.
        if (mTotalWin) mTotalWin->SetText(CNumberUtil::GetNumber(int64_t(double(totalWin) * double(share))));
    };
    TweenValue(this, 0, 1, kPopupCountTime, show).SetEase(Ease::Linear).OnDone(this, [this] {
        CUIUtil::Show(mTotalAniObj, false);
    });
}

void CTOBPopup::CloseTotal() {
    mGameInstance->PlayButton();
    KillTweens(Owner());
    CUIUtil::Show(mTotalPop, false);
}

void CTOBPopup::OnClickCollect() {
    CloseTotal();
    mGameInstance->OnTotalWinCollect(mTotalWinCredit, mShare && mShare->IsOn());
}

// Double-up

void CTOBPopup::OnClickDoubleUp() {
    CloseTotal();
    CLogManager::GetInstance().SetLog(CLogManager::SC_TOB_GAMBLE);
    // Taken once for a double-up and not in RequestGamble, so that each retry carries the same
    // serial and the server can tell it from a new start.
    mGambleSerial = mGameInstance->GetApi().TakeGambleSerial();
    mRetryCount = 0;
    RequestGamble();
}

void CTOBPopup::RequestGamble() {
    mSpinner.Open("Please wait...");
    CTOBGamble::GetInstance().StartGamble(
        mGambleSerial, mTotalWinCredit,
        {this, [this](bool success, CTOBGambleStartInfo info) { OnGambleStartResult(success, info); }});
}

void CTOBPopup::OnGambleStartResult(bool success, const CTOBGambleStartInfo& info) {
    mSpinner.Close();
    // Another try is pointless here, so the win is paid without asking the player.
    if (!success && info.isRefused) return OnGambleStartConfirm(false);
    if (!success)
        return TryAgain(&CTOBPopup::RequestGamble,
                        {this, [this](bool retry) { OnGambleStartConfirm(retry); }});
    mGameInstance->ShowSalon(false);
    mDoublePop->OpenDoubleUp(*mGameInstance, info, {this, [this](bool won) { OnDoubleUpEnd(won); }});
}

// Without a double-up the win is paid at once: should the server have taken it as the stake, it comes back.
void CTOBPopup::OnGambleStartConfirm(bool retry) {
    if (!retry) {
        // After a denied start nothing is open, and this ends at once. After a lost answer it
        // repeats the start and then claims the stake.
        CTOBGamble::GetInstance().Settle({});
        return mGameInstance->OnTotalWinCollect(mTotalWinCredit, false);
    }
    mRetryCount = 0;
    RequestGamble();
}

void CTOBPopup::OnDoubleUpEnd(bool won) {
    mGameInstance->ShowSalon(true);
    // The stake is gone, so 0 is paid; the call is still needed to end the play.
    if (!won) return mGameInstance->OnTotalWinCollect(0, false);
    // Start and claim share one counter, and failures of the start mustn't use up the tries of the
    // claim.
    mRetryCount = 0;
    RequestGambleReward();
}

void CTOBPopup::RequestGambleReward() {
    mSpinner.Open();
    CTOBGamble::GetInstance().GetGambleReward(
        {this, [this](bool success, int64_t credit) { OnGambleReward(success, credit); }});
}

void CTOBPopup::OnGambleReward(bool success, int64_t credit) {
    mSpinner.Close();
    if (!success)
        return TryAgain(&CTOBPopup::RequestGambleReward,
                        {this, [this](bool retry) { OnGambleRewardConfirm(retry); }});
    // Shows the amount from the server's answer, which also replaces the stake in mTotalWinCredit.
    OpenTotal(credit, true);
}

// The failures stay counted, so each further one asks at once.
void CTOBPopup::OnGambleRewardConfirm(bool retry) {
    if (retry) return RequestGambleReward();
    CTOBGamble::GetInstance().Settle({});
    // Pays 0 for now: the coins belong to the claim that Settle keeps asking for, and adding them
    // here would count them twice.
    mGameInstance->OnTotalWinCollect(0, false);
}

void CTOBPopup::TryAgain(void (CTOBPopup::*request)(), Callback<bool> onChoice) {
    // Failures 1 to 3 each repeat the request after a pause of one second; the fourth asks the
    // player. If the count isn't set back, later failures ask too.
    if (++mRetryCount < kTries)
        return mGameInstance->After(kPopupRetry, {this, [this, request] { (this->*request)(); }});
    CUIManager::GetInstance().Ask({UI_CODE_GAME, std::move(onChoice), CStringId::ST_TOB, CStringId::ST_CON,
                                   CStringId::ST_RETRY, CStringId::ST_CANCEL});
}
