/*
 * Turns taps and the space key into bet changes and commands for the machine, and writes bet,
 * balance, win and free spin figures onto the panel. PrepareBetting looks up the widgets and binds
 * the listeners once; InitBetting then chooses the first bet and sets mInitialized, which the bet
 * and spin handlers test, because buttons exist before the data does. The bet is kept as an index
 * from 0 to mMaxBetIndex, and amounts are asked from the Api by that index. Texts that a title
 * does not have stay null and are tested before each write.
 */
#include "titles/kit/slot_title_betting.h"

#include "base/format.h"
#include "base/log.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "net/log_manager.h"
#include "net/new_vip_system.h"
#include "net/user_data.h"
#include "slot/game_common_info.h"
#include "slot/jackpot_manager.h"
#include "slot/slot_host.h"
#include "titles/kit/slot_title_game.h"

namespace {

// The bet at the start is covered this many times by the credit.
constexpr int kNewPlayerLevel = 10;
constexpr int64_t kNewPlayerSpins = 150, kPlayerSpins = 100;

struct BetButtonNames {
    const char *down, *up, *upMax;
};

BetButtonNames NameBetButtons(BetButtons buttons) {
    if (buttons == BetButtons::MinusPlus) return {"ButtonMinus", "ButtonPlus", "ButtonPlusMax"};
    return {"ButtonBetDown", "ButtonBetUp", "ButtonBetUpMax"};
}

}  // namespace

CSlotTitleApi& CSlotTitleBetting::Api() const {
    return mGameInstance->GetApi();
}

const PanelChoices& CSlotTitleBetting::Choices() const {
    return mGameInstance->GetTitle().choices.panel;
}

// Set-up

void CSlotTitleBetting::PrepareBetting() {
    // OnStart and InitBetting both come here, and the first call that finds a machine does the
    // work. Without a machine mPrepared stays false, so the later call can still do it; a second
    // pass would bind the listeners again.
    if (mPrepared || !mGameInstance) return;
    mPrepared = true;
    const SlotTitleData& title = mGameInstance->GetTitle();
    const BettingStyle& style = title.panel;
    mRoot = CUIUtil::FindChild(Owner(), style.root);

    BindButton(style.info, &CSlotTitleBetting::OnClickInfo);
    BindButton(style.lobby, &CSlotTitleBetting::OnClickToLobby);
    BetButtonNames names = NameBetButtons(Choices().betButtons);
    mBetDown = BindButton(names.down, &CSlotTitleBetting::OnClickBetDown);
    mBetUp = BindButton(names.up, &CSlotTitleBetting::OnClickBetUp);
    mBetUpMax = BindButton(names.upMax, &CSlotTitleBetting::OnClickBetUpMax);
    mMaxBet = BindButton(style.maxBet, &CSlotTitleBetting::OnClickMaxBet);
    mAuto = BindButton("ButtonAuto", &CSlotTitleBetting::OnClickAuto);
    mAutoStop = BindButton("ButtonAutoStop", &CSlotTitleBetting::OnClickAutoStop);
    Button* goVip = BindButton("ImageVipOnly/Button", &CSlotTitleBetting::OnClickGoVip);
    mSpinButton = BindHoldButton("ButtonSpin", &CSlotTitleBetting::OnClickSpin);
    mCollectButton = BindHoldButton(style.collect, &CSlotTitleBetting::OnClickCollect);

    mVipOnlyTip.Init(CUIUtil::FindImage(mRoot.Get(), "ImageVipOnly"), goVip);
    FindTexts();
    // A missing button is only logged, and the set-up goes on. The free spin sign counts as
    // missing only if the title names one.
    if (!mAuto) LogError("auto button not found");
    if (!mAutoStop) LogError("autostop button not found");
    if (!mAutoFreespin && std::string_view(Choices().freespinSign) != "")
        LogError("autofreespin button not found");
    // The meters get this function to ask for the jackpots of a bet index. The answer goes into
    // the shared CJackpotManager, not straight to the meters, and a failed answer is dropped
    // without touching what is stored there.
    auto ask = [code = title.gameCode](int betIndex) {
        auto onAnswer = [](bool success, const CJSONMng2& json) {
            if (success) CJackpotManager::GetInstance().ParseFromJson(json, 5);
        };
        CJackpotManager::GetInstance().QueryJackpot(code, betIndex, OnRequestResult8::Process(onAnswer));
    };
    mMeters.Init(*this, title.meters, ask);
    mCounter.Init(*mGameInstance, *mGameInstance, title.choices.count, title.count.bigScoreY);
    // The panel starts locked, with the auto count empty. InitBetting opens the bet buttons later
    // through UpdateBetButtonStatus. These calls work on the pointers bound above, so they have to
    // follow the lookups.
    EnableButtonForSpin(false);
    CUIUtil::Show(mImageMaxBet, false);
    CUIUtil::Show(mCollectButton, false);
    EnableAuto(false);
}

void CSlotTitleBetting::FindTexts() {
    const BettingStyle& style = mGameInstance->GetTitle().panel;
    auto child = [](Object* parent, const char* name) {
        // An empty name in the style means that the title has no such element, so no lookup is
        // made.
        return *name ? CUIUtil::FindChild(parent, name) : nullptr;
    };
    auto text = [](Object* parent, const char* name) {
        Text* found = *name ? CUIUtil::FindText(parent, name) : nullptr;
        // The text that the scene carries is emptied, so that no placeholder shows before the
        // first real figure.
        if (found) found->SetText("");
        return found;
    };
    Object* root = mRoot.Get();
    mAutoFreespin = child(root, Choices().freespinSign);
    mImageTotalBet = child(root, style.betImage);
    mImageMaxBet = child(root, style.maxBetImage);
    mTotalBet = text(root, style.totalBet);
    mLineBet = text(root, style.lineBet);
    mWin = text(root, "TextWin");
    mBalance = text(root, "TextBalance");
    mAutoCount = text(root, style.autoCount);
    // The message text is looked up only for titles with a plate. The idle message then replaces
    // the empty text that the lookup has left.
    if (Choices().plate == FreespinPlate::Shown) mCenterMsg = text(root, "TextFreeCount");
    if (mCenterMsg) mCenterMsg->SetText(style.idleMessage);
    mBonusWin = text(root, style.bonusWin);
    mBonusTotal = text(root, style.bonusTotal);
    // The free spin board and its count are searched from the owner, not from mRoot, so they may
    // lie outside the panel's root.
    mFreespinBoard = child(Owner(), style.freespinBoard);
    mFreespinsLeft = text(Owner(), style.freespinsLeft);
    CUIUtil::Show(mFreespinBoard, false);
}

Button* CSlotTitleBetting::BindButton(const char* name, void (CSlotTitleBetting::*onClick)()) {
    if (!*name) return nullptr;
    // The fade is tested at the time of the tap, in this one wrapper, so the handlers need no test
    // of their own. OnSpace does not pass through here and has to test mOnFadeOut itself.
    return CUIUtil::AddButtonListener(mRoot.Get(), name, {this, [this, onClick] {
                                                              if (!mOnFadeOut) (this->*onClick)();
                                                          }});
}

Object* CSlotTitleBetting::BindHoldButton(const char* name,
                                          void (CSlotTitleBetting::*onAction)(CButtonHandler::MYBTN_ACTION)) {
    // Unlike BindButton, this hands on the action itself, so the handler can tell a press from a
    // release.
    return CUIUtil::AddButtonEventListener(mRoot.Get(), name,
                                           {this, [this, onAction](CButtonHandler::MYBTN_ACTION action) {
                                                if (!mOnFadeOut) (this->*onAction)(action);
                                            }});
}

void CSlotTitleBetting::DeleteUI() {
    // Cleared first, so that a handler or an update that still runs after this no longer touches
    // the bet or the meters.
    mInitialized = false;
    mCounter.Delete();
    Owner()->Destroy();
}

void CSlotTitleBetting::OnUpdate(float seconds) {
    mCounter.Update(seconds);
    // The meters get the bet index anew in each frame, but not before InitBetting has chosen a
    // valid one.
    if (mInitialized) mMeters.Update(seconds, mBetIndex);
    mVipOnlyTip.Update(seconds);
}

void CSlotTitleBetting::SetGameInstance(CSlotTitleGame* machine) {
    mGameInstance = machine;
}

// The bet

void CSlotTitleBetting::InitBetting() {
    PrepareBetting();
    mInitialized = true;
    // The ceiling has to be known first, because FindDefaultBet searches downwards from it, and
    // the texts and buttons below depend on both.
    mMaxBetIndex = FindCeiling();
    mBetIndex = FindDefaultBet();
    // A watcher's own credit is not shown; the machine writes the watched player's credit when
    // that state arrives.
    if (!mGameInstance->IsObserver()) SetBalanceCreditText(mGameInstance->GetCredit());
    ShowTotalBet();
    UpdateBetButtonStatus();
    mMeters.Refresh();
}

int CSlotTitleBetting::FindCeiling() const {
    // The watched player may have higher limits than the watcher, so the whole bet table is
    // allowed. For a player, a negative answer becomes 0, which keeps the index usable.
    if (mGameInstance->IsObserver()) return Api().GetBetCount() - 1;
    return std::max(Api().FindVipMaxBetIndex(), 0);
}

int CSlotTitleBetting::FindDefaultBet() const {
    if (mGameInstance->IsObserver()) return 0;
    // Level 10 still counts as new. With a credit of 30,000, such a player gets the highest step
    // whose dearest bet is at most 200 (150 spins); from level 11 on, at most 300 (100 spins).
    int64_t spins = CUserData::GetInstance().userLevel <= kNewPlayerLevel ? kNewPlayerSpins : kPlayerSpins;
    for (int step = mMaxBetIndex; step > 0; step--)
        if (WinRatio(mGameInstance->GetCredit(), Api().GetDearestBet(step)) >= spins) return step;
    // Step 0 is never tested against the credit: it is the fallback for a player who cannot cover
    // any higher step often enough.
    return 0;
}

int64_t CSlotTitleBetting::GetTotalBet() const {
    return Api().GetTotalBet(mBetIndex);
}

bool CSlotTitleBetting::CanBet() const {
    // mInitialized and the pointer come first, so the calls behind them are not made too early.
    // Free spins are excluded, which keeps the bet fixed for the whole series.
    return mInitialized && mGameInstance && mGameInstance->CanSpin() && !mGameInstance->IsObserver() &&
           !mGameInstance->IsFreespin();
}

void CSlotTitleBetting::ChangeBet(int betIndex, BetChange change, int sound) {
    if (!mInitialized) return;
    // The range test makes the step buttons harmless at the ends: bet down at index 0 asks for -1
    // and changes nothing. Asking for the bet that is already set does count as a change, so a tap
    // on max bet at the ceiling still refreshes the meters.
    bool changes = CanBet() && betIndex >= 0 && betIndex <= mMaxBetIndex;
    BetSound when = Choices().betSound;
    // This decides about the sound of a tap that changes nothing. A step then sounds only with
    // OnEveryClick, while a max bet tap is silent only with OnChange.
    bool alwaysSounds =
        change == BetChange::Step ? when == BetSound::OnEveryClick : when != BetSound::OnChange;
    const SoundStyle& sounds = mGameInstance->GetTitle().sounds;
    // A title without a sound of its own for this button passes 0 and gets the common button
    // sound.
    if (changes || alwaysSounds) mGameInstance->Sounds().PlayEffect(sound ? sound : sounds.button);
    if (!changes) return;
    SetBet(betIndex, change);
    UpdateBetButtonStatus();
}

void CSlotTitleBetting::SetBet(int betIndex, BetChange change) {
    SetSpecifiedBet(betIndex);
    mMeters.Refresh();
    if (HoldsJackpotRequest(change)) mMeters.HoldRequest();
}

bool CSlotTitleBetting::HoldsJackpotRequest(BetChange change) const {
    JackpotHold hold = Choices().jackpotHold;
    // With AfterNewLimit only a changed VIP ceiling holds the request; with UnlessMaxBet a step
    // and a new limit do, but a tap on max bet does not. A value not named here holds nothing.
    if (hold == JackpotHold::AfterNewLimit) return change == BetChange::NewLimit;
    if (hold == JackpotHold::UnlessMaxBet) return change != BetChange::MaxBet;
    return hold == JackpotHold::Always;
}

void CSlotTitleBetting::SetSpecifiedBet(int betIndex) {
    // Neither the range nor CanBet is tested here, because a watched player's bet has to be shown
    // as it comes. ChangeBet tests both before it gets this far.
    mBetIndex = betIndex;
    ShowTotalBet();
}

void CSlotTitleBetting::OnVipPlanUpdated() {
    // The ceiling is renewed even when the bet may not change now. If it falls from 12 to 8, a bet
    // of 10 becomes 8; if it rises from 8 to 12, a bet of 8 stays and the up button opens.
    mMaxBetIndex = FindCeiling();
    if (!CanBet()) return;
    if (mBetIndex >= mMaxBetIndex) SetBet(mMaxBetIndex, BetChange::NewLimit);
    UpdateBetButtonStatus();
}

void CSlotTitleBetting::ShowTotalBet() {
    bool isNamed = mGameInstance->GetTitle().panel.namesBet;
    if (mLineBet) mLineBet->SetText(CNumberUtil::GetFormattedCredit(Api().GetBetCost(mBetIndex)));
    if (mTotalBet)
        mTotalBet->SetText(isNamed ? Api().GetBetName(mBetIndex)
                                   : CNumberUtil::GetFormattedCredit(GetTotalBet()));
}

void CSlotTitleBetting::UpdateBetButtonStatus() {
    bool observer = mGameInstance->IsObserver();
    // At the ceiling the up button is off, and the extra max button appears, whose tap leads to
    // the VIP plan. A watcher never sees that state.
    bool atCeiling = !observer && mBetIndex >= mMaxBetIndex;
    CUIUtil::Show(mBetUpMax, atCeiling);
    CUIUtil::Show(mImageMaxBet, atCeiling);
    CUIUtil::Show(mImageTotalBet, !atCeiling);
    EnableButtonForSpin(!observer);
}

void CSlotTitleBetting::EnableButtonForSpin(bool isEnabled) {
    auto enable = [&](Ref<Button>& button, bool possible) {
        if (button) button->SetInteractable(isEnabled && possible && !mGameInstance->IsObserver());
    };
    // Each button also needs room in its direction: at index 0 of 5, down stays off while up and
    // max bet go on. The captured flag can only narrow this, never override it.
    enable(mBetDown, mBetIndex > 0);
    enable(mBetUp, mBetIndex < mMaxBetIndex);
    // During a spin the max bet button keeps its look unless the title greys it. This reads
    // mOnSpinMode, so the flag has to be set before this method is called.
    if (!mOnSpinMode || Choices().maxBet == MaxBetInSpin::Greyed) enable(mMaxBet, mBetIndex < mMaxBetIndex);
}

// Buttons

void CSlotTitleBetting::OnClickSpin(CButtonHandler::MYBTN_ACTION action) {
    if (!mInitialized || mGameInstance->IsObserver()) return;
    SpinSound when = Choices().spinSound;
    bool onPress = when == SpinSound::OnPress || when == SpinSound::OnPressAndWithEverySpin;
    if (action == CButtonHandler::MBTNA_DOWN && onPress) PlaySpin();
    // The press can only make a sound; the spin starts on release. With OnRelease the sound comes
    // even if the spin is then refused.
    if (action != CButtonHandler::MBTNA_UP) return;
    if (when == SpinSound::OnRelease) PlaySpin();
    StartSpin();
}

void CSlotTitleBetting::StartSpin() {
    // DoSpin goes last because it starts the spin as a side effect. The space key comes here too,
    // so WithPlayersSpin also sounds for it, but only once the spin was accepted.
    if (mGameInstance->IsObserver() || !mGameInstance->CanSpin() || !mGameInstance->DoSpin()) return;
    if (Choices().spinSound == SpinSound::WithPlayersSpin) PlaySpin();
}

void CSlotTitleBetting::PlaySpin() {
    mGameInstance->Sounds().PlayEffect(mGameInstance->GetTitle().sounds.spin);
}

void CSlotTitleBetting::OnClickCollect(CButtonHandler::MYBTN_ACTION action) {
    if (!mInitialized) return;
    CollectSound when = Choices().collectSound;
    if (action == CButtonHandler::MBTNA_DOWN && when == CollectSound::OnPress) mGameInstance->PlayButton();
    if (action != CButtonHandler::MBTNA_UP) return;
    // One skip serves both the running count and the reels; the machine decides which of them can
    // be cut short.
    mGameInstance->DoSkip();
    if (when == CollectSound::OnRelease) mGameInstance->PlayButton();
}

void CSlotTitleBetting::OnSpace() {
    if (!mInitialized || mOnFadeOut) return;
    if (mOnSpinMode) {
        mGameInstance->DoSkip();
    } else {
        StartSpin();
    }
}

void CSlotTitleBetting::OnClickInfo() {
    mGameInstance->OnPayTable();
    mGameInstance->PlayButton();
}

void CSlotTitleBetting::OnClickToLobby() {
    // Once the game is done, further taps no longer ask the host to stop it.
    if (!mGameInstance || mGameInstance->IsGameDone()) return;
    mGameInstance->PlayButton();
    SlotHost::Get().StopGame();
}

void CSlotTitleBetting::OnClickBetDown() {
    ChangeBet(mBetIndex - 1, BetChange::Step, mGameInstance->GetTitle().sounds.betDown);
}

void CSlotTitleBetting::OnClickBetUp() {
    ChangeBet(mBetIndex + 1, BetChange::Step, mGameInstance->GetTitle().sounds.betUp);
}

void CSlotTitleBetting::OnClickMaxBet() {
    ChangeBet(mMaxBetIndex, BetChange::MaxBet, 0);
}

void CSlotTitleBetting::OnClickAuto() {
    if (!mInitialized || mGameInstance->IsObserver()) return;
    // -1 means endless. The machine answers by switching this panel to auto mode itself, or
    // ignores the wish during free spins.
    mGameInstance->SetAutoSpinCount(-1);
    mGameInstance->PlayButton();
}

void CSlotTitleBetting::OnClickAutoStop() {
    if (!mInitialized || mGameInstance->IsObserver()) return;
    // StopAutoSpin only resets the machine's count, so the panel has to switch its own buttons
    // back.
    EnableAuto(false);
    mGameInstance->StopAutoSpin();
    mGameInstance->PlayButton();
}

// The limits of the VIP lounge

bool CSlotTitleBetting::IsVipEntitled() const {
    return CNewVipSystem::GetInstance().IsVipLobbyOpen();
}

void CSlotTitleBetting::OnClickBetUpMax() {
    // In the VIP lounge the higher limits already apply, so there is nothing to offer. Outside it,
    // an entitled player gets just the tip with its button, and another player is led to the plan.
    if (!CanBet() || CGameCommonInfo::GetInstance().fromVip) return;
    bool entitled = IsVipEntitled();
    mVipOnlyTip.Show(entitled);
    if (entitled) return;
    mGameInstance->PlayButton();
    SlotHost::Get().OpenVipPlan();
}

void CSlotTitleBetting::OnClickGoVip() {
    CLogManager::GetInstance().SetLog(CLogManager::SC_STARTER_PACK);
    mGameInstance->PlayButton();
    if (Choices().goVipTip == GoVipTip::StartsAnew) mVipOnlyTip.Show(true);
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    if (!CanBet() || game.fromVip || !IsVipEntitled()) return;
    // Both flags are set before OnVipPlanUpdated, because that call asks for the ceiling again and
    // should already find the player in the lounge.
    SlotHost::Get().SetFromVip(true);
    game.fromVip = true;
    mVipOnlyTip.Hide();
    OnVipPlanUpdated();
}

// Texts and modes

void CSlotTitleBetting::SetBalanceCreditText(int64_t credit) {
    if (mBalance) mBalance->SetText(Format(mGameInstance->GetTitle().panel.money, credit));
}

void CSlotTitleBetting::SetWinCreditText(int64_t credit) {
    if (mWin) mWin->SetText(credit == 0 ? "0" : Format(mGameInstance->GetTitle().panel.money, credit));
}

void CSlotTitleBetting::SetSpinMode(bool isFreespin) {
    // Set before EnableButtonForSpin, which decides by this flag whether to touch the max bet
    // button.
    mOnSpinMode = true;
    CUIUtil::Show(mSpinButton, false);
    CUIUtil::Show(mCollectButton, true);
    EnableButtonForSpin(false);
    // In free spins the old win stays on the panel, because the next count goes on from the sum of
    // the series.
    if (!isFreespin && mWin) mWin->SetText("");
}

void CSlotTitleBetting::SetNormalMode() {
    mOnSpinMode = false;
    CUIUtil::Show(mSpinButton, true);
    CUIUtil::Show(mCollectButton, false);
    EnableButtonForSpin(true);
}

void CSlotTitleBetting::StartFadeOut() {
    // Taps are locked from the first frame of the animation, not from its end.
    mOnFadeOut = true;
    CUIUtil::PlayState(Owner(), "hiding");
}

void CSlotTitleBetting::StartFadeIn() {
    mOnFadeOut = false;
    CUIUtil::PlayState(Owner(), "on");
}

void CSlotTitleBetting::EnableAuto(bool isEnabled) {
    mAutoOn = isEnabled;
    // Switching off also empties the count. Switching on leaves the count to the caller, who has
    // to write it afterwards.
    if (!isEnabled) SetAutoCount(-1);
    CUIUtil::Show(mAuto, !isEnabled);
    CUIUtil::Show(mAutoStop, isEnabled);
    // Hiding the sign and making both buttons interactable undoes SetAutoFreespin; RefreshAutoMode
    // relies on this after a series.
    CUIUtil::Show(mAutoFreespin, false);
    for (auto& button : {mAuto, mAutoStop})
        if (button) button->SetInteractable(true);
}

void CSlotTitleBetting::SetAutoCount(int count) {
    if (mAutoCount) mAutoCount->SetText(count == -1 ? "" : std::to_string(count));
}

// In place of the buttons, or without such an element the buttons are off.
void CSlotTitleBetting::SetAutoFreespin() {
    // mAutoOn is left alone, so the mode from before the series can be restored when it ends.
    CUIUtil::Show(mAutoFreespin, true);
    for (auto& button : {mAuto, mAutoStop}) {
        if (mAutoFreespin) CUIUtil::Show(button, false);
        if (button) button->SetInteractable(false);
    }
}

void CSlotTitleBetting::UpdateFreespinCount(int count, int maxCount) {
    bool on = maxCount >= 0;
    // At spin 3 of 10 the message reads 3/10 and the counts show the 7 that are left. A negative
    // maximum means no series: the counts are emptied and the idle message returns.
    SetAutoCount(on ? maxCount - count : -1);
    const char* idle = mGameInstance->GetTitle().panel.idleMessage;
    if (mCenterMsg) mCenterMsg->SetText(on ? Format("FREE SPINS {0}/{1}", count, maxCount) : idle);
    if (mFreespinsLeft) mFreespinsLeft->SetText(on ? std::to_string(maxCount - count) : "");
    CUIUtil::Show(mFreespinBoard, on);
}

Text* CSlotTitleBetting::FindLineCredit() const {
    const char* name = mGameInstance->GetTitle().panel.lineCredit;
    return *name ? CUIUtil::FindText(Owner(), name) : nullptr;
}

void CSlotTitleBetting::SetBonusCreditText(int64_t win, int64_t total) {
    auto write = [&](Ref<Text>& text, int64_t credit) {
        // Only a negative credit empties the text; 0 is a real amount and is written in the money
        // format.
        if (text) text->SetText(credit < 0 ? "" : Format(mGameInstance->GetTitle().panel.money, credit));
    };
    write(mBonusWin, win);
    write(mBonusTotal, total);
}
