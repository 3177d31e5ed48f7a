/*
 * Runs one machine through READY, SPIN_READY, SPIN and RESULT and back to READY. A bought play
 * leads to SPIN_READY, the click on the lever starts PlaySpin, and that routine carries the play
 * to its end. Reels and server request run side by side: the reels turn without a time limit until
 * OnSpinResult has stored the answer and set their symbols. mResult and mReward hold that answer;
 * the reward is booked after the popup has finished counting. Giving up a request goes through
 * Leave, which stops the routines and resets the machine.
 */
#include "events/ambrelo_ui.h"

#include <algorithm>

#include "base/format.h"
#include "base/string_id.h"
#include "events/event_reel.h"
#include "foundation/ui_util.h"
#include "gamedata/item_codes.h"
#include "gamedata/shop_manager.h"
#include "gamedata/tivanne_manager.h"
#include "lobby/lounge_bonus_slot.h"
#include "net/account_info.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"

namespace {

using enum AmbreloService::Symbol;
constexpr const char* kWinAnimations[] = {"gold7", "silver7"};

constexpr EventReelStyle kReel{.cells = 7, .cellHeight = 120, .speed = 1900};
// The reels stop one after another when the answer comes in time. The explosions are due at 8.5,
// just after the second reel's 8 seconds, while the third still has until 16.
constexpr float kSpinTimes[] = {4, 8, 16};
constexpr float kLeverTime = 0.3f, kExplosionsStart = 8.5f, kExplosionPause = 0.2f, kEndPause = 0.5f;
constexpr float kMusicFade = 0.6f;

constexpr RetryPatience kSerialPatience{.retries = 3, .quickRetries = 3},
    kSpinPatience{.retries = 2, .quickRetries = 2};

// Each value is the index of its clip in kClips, so both lists must keep the same order.
enum Sound {
    SND_GOODLUCK,
    SND_READY,
    SND_SPIN,
    SND_STOP,
    SND_SILVER,
    SND_GOLD,
    SND_SREEL,
    SND_REEL1,
    SND_REEL2,
    SND_REEL3,
    SND_WIN,
    SND_JACKPOT
};
constexpr const char* kClips[] = {"gl",    "ready", "spin",  "stop",  "silver", "gold",
                                  "sreel", "reela", "reelb", "reelc", "win",    "jackpot"};

}  // namespace

CAmbreloUI::CAmbreloUI(const CAssetInfo* asset, LoungeBonusSlot& lounge)
    : mGameAsset(asset),
      mLounge(lounge),
      mSale(*this, MakePlaySale(UI_CODE_AMBRELO, CStringId::ST_AMBRELO, [this] { OnBought(); })),
      mBoughtPlay(ITEM_BONUS_SLOT_PLAY),
      mRequests(*this, {.code = UI_CODE_GAME,
                        .title = CStringId::ST_SPIN,
                        .wayOut = CStringId::ST_LOBBY,
                        .giveUp = [this] { Leave(); }}),
      mSounds(CSoundManager::AMBRELO, kClips) {}

void CAmbreloUI::OnWake() {
    // Added before the asset is checked, since the button handlers use mUI without testing it.
    mUI = Owner()->Add<CAmbreloPopup>();
    if (!mGameAsset) return;
    SymbolSprites symbols = LoadSymbols(&*mGameAsset, "Ambrelo", std::array{"gold7s", "silver7s"});
    for (int i = 0; i < int(mReels.size()); ++i) {
        mReels[size_t(i)] = MakeEventReel(Owner(), i, kReel, symbols, SYMBOLS,
                                          {this, [this](int reel) { OnSpinDone(reel); }});
        mReels[size_t(i)]->EnableSpeedDownControl(true, false);
    }
    mAnimations.Init(Owner(), *mGameAsset, kWinAnimations);
    ShowGoldSevens();
    mSounds.Init(mGameAsset);
    HideEffects();
    ShowIdle("idle");
    CShopManager& shop = CShopManager::GetInstance();
    // Asked for early, because OnPurchase refuses the sale while the shop isn't ready.
    if (!shop.IsReady() && !shop.IsLoading()) shop.LoadItem({}, true);
}

void CAmbreloUI::OnUpdate(float seconds) {
    // The reels move only by this call, so they stand still in every other status. A reel that has
    // completed gets no more updates.
    if (mStatus != SPIN) return;
    for (auto& reel : mReels)
        if (reel && !reel->IsCompleted()) reel->Update(seconds);
}

// The lounge's buttons

void CAmbreloUI::OnCloseUp() {
    // A play bought earlier and not yet used goes straight to the lever, without a new purchase.
    if (CanPlay() && mBoughtPlay.IsWaiting()) OnBought();
}

void CAmbreloUI::OnClickInfo() {
    if (mStatus != RESULT) mLounge.OnShowAmbreloPaytable(mUI->OnClickInfo());
}

void CAmbreloUI::OnClickBackToGame() {
    ClosePaytable();
    PlayClick();
}

// It covers the reels, so it closes at each step of a play.
void CAmbreloUI::ClosePaytable() {
    mUI->ClosePaytable();
    mLounge.OnShowAmbreloPaytable(false);
}

void CAmbreloUI::OnCreditChanged() {
    // During a play the popup counts up from the balance it read before; a refresh then would move
    // the base under the running numbers. PlaySpin refreshes at its end instead.
    if (mStatus == READY) mUI->RefreshBalance();
}

void CAmbreloUI::OnPurchase() {
    if (!CanPlay()) return;
    // A waiting play is used up before another is sold, so this test must stay ahead of the sale.
    if (mBoughtPlay.IsWaiting()) return OnBought();
    if (!CShopManager::GetInstance().IsReady() || !ItemSale::IsPossible()) return mSale.Refuse();
    CLogManager::GetInstance().SetLog(CLogManager::SC_BUY_AMBRELO);
    mSale.Buy(CGameManager::GetInstance()->GetCurrentGameName(), ITEM_BONUS_SLOT_PLAY);
}

void CAmbreloUI::OnBought() {
    // Reached from a finished sale as well as from a play that was still waiting. Leaving READY
    // makes CanPlay false, which blocks closing and a second purchase until the play is over.
    mStatus = SPIN_READY;
    ClosePaytable();
    PlayState("stick_spin", "idlespin");
    mLounge.OnAmbreloReadySpin();
    mSounds.Play(SND_GOODLUCK);
}

void CAmbreloUI::OnSpinReadyDone() {
    // The lever may have been pulled before this call comes; the waiting music must not start over
    // a running spin.
    if (mStatus == SPIN_READY) mSounds.PlayMusic(SND_READY, true);
}

void CAmbreloUI::OnClickSpin() {
    if (mStatus != SPIN_READY) return;
    ClosePaytable();
    mSounds.FadeMusic(SND_READY, kMusicFade);
    // Changed before the routine starts, so a second click ends at the check above.
    mStatus = SPIN;
    StartRoutine(PlaySpin());
}

void CAmbreloUI::OnClickClose() {
    if (CanPlay()) Leave();
}

void CAmbreloUI::Leave() {
    StartAmbrelo();
    mLounge.OnCloseAmbrelo();
}

void CAmbreloUI::StartAmbrelo() {
    // Giving up can come while PlaySpin still waits for its answer. Without this the old routine
    // would live on beside a machine that is READY again.
    StopRoutines();
    mStatus = READY;
    HideEffects();
    ShowIdle("idle");
    ClosePaytable();
    PlayClick();
    mUI->HideCoins();
    mUI->RefreshBalance();
    mUI->ClearWin();
    mLounge.OnAmbreloReady();
}

// A play

Routine CAmbreloUI::PlaySpin() {
    co_await Seconds(kLeverTime);
    // IsSpinOver and PlayExplosions take a filled mResult as the sign that the server has
    // answered, so the last play's result has to go first.
    mResult.reset();
    StartReels();
    mRequests.Start();
    // The serial comes first and RequestSpin follows from its callback; the retries of the spin
    // read it from mRequests.
    mBoughtPlay.RequestSerial(
        true, mRequests, [this] { RequestSpin(); }, kSerialPatience);
    RoutineId explosions = StartRoutine(PlayExplosions());
    co_await Until([this] { return IsSpinOver(); });
    // With a late answer the reels may be done before the explosions are, and one started now
    // would appear after ShowResult has hidden them.
    StopRoutine(explosions);

    ShowResult();
    // The count and the hop after it take about 8 seconds (7 + 0.6 + 0.15 + 0.3). The reward is
    // booked after that, so the account doesn't run ahead of the numbers.
    co_await Until([this] { return !mUI->IsCounting(); });
    Pay();
    HideEffects();
    ShowIdle("stick_ret");
    co_await Seconds(kEndPause);

    mStatus = READY;
    CTivanneManager::GetInstance().SendNotice(
        Format(CStringId::ST_AMBRELO_NOTICE, CAccountInfo::GetInstance().shortName, mResult->win));
    // The booking took place in RESULT, where OnCreditChanged does nothing, so the new balance is
    // read here.
    mUI->RefreshBalance();
    mLounge.OnAmbreloReady();
}

void CAmbreloUI::StartReels() {
    mAnimations.HideAll();
    mUI->ClearWin();
    PlayState("stick_spin", "ani");
    PlayState("light ani", "idle");
    PlayState("backlight", "idle");
    CUIUtil::Show(Owner(), "reeleff1", true);
    CUIUtil::Show(Owner(), "title_start_ani", false);
    CUIUtil::Show(Owner(), "title_end_roop", true);
    for (size_t i = 0; i < mReels.size(); ++i) {
        mReels[i]->SetMove(0, kSpinTimes[i], false, true);
        // The limit is lifted until the answer is there, or a reel could stop with no symbol to
        // show. OnSpinResult sets it again.
        mReels[i]->EnableTimeLimit(false);
    }
    mSounds.Play(SND_SPIN);
    mSounds.Play(SND_REEL1);
}

void CAmbreloUI::RequestSpin() {
    auto onResult = [this](bool success, Reward reward, int first, int second, int third) {
        if (!success) return mRequests.Retry([this] { RequestSpin(); }, kSpinPatience);
        // The amount is copied out before the reward is moved on, because the count needs it while
        // mReward waits to be booked.
        const Result result{reward.GetCoins(), {first, second, third}};
        OnSpinResult(result, std::move(reward));
    };
    CTivanneManager::GetInstance().AmbreloSpin(
        mRequests.GetSerial(), mBoughtPlay.Closing(AmbreloService::OnAmbreloCallback(this, onResult)));
}

void CAmbreloUI::OnSpinResult(const Result& result, Reward reward) {
    mRequests.Done();
    mResult = result;
    mReward = std::move(reward);
    for (size_t i = 0; i < mReels.size(); ++i) {
        // Symbol first, limit second: a reel whose time has already passed may stop soon after the
        // limit returns, and must then know where. mResult is filled above for the same reason, as
        // OnSpinDone reads it.
        SetEventResult(*mReels[i], result.symbols[i], SYMBOLS);
        mReels[i]->EnableTimeLimit(true);
    }
}

bool CAmbreloUI::IsSpinOver() const {
    return mResult && std::ranges::all_of(mReels, [](auto& reel) { return reel->IsCompleted(); });
}

// While the last reel runs.
Routine CAmbreloUI::PlayExplosions() {
    co_await Seconds(kExplosionsStart);
    // When the answer is late the explosions wait for it too.
    co_await Until([this] { return mResult.has_value(); });
    PlayState("explosion1", "idle");
    co_await Seconds(kExplosionPause);
    PlayState("explosion3", "idle");
    co_await Seconds(kExplosionPause);
    PlayState("explosion2", "idle");
}

void CAmbreloUI::OnSpinDone(int reelIndex) {
    // Hands the running sound and the light on to the next reel. When reel 0 stops, SND_REEL1
    // gives way to SND_REEL2 and reeleff1 to reeleff2; when reel 1 stops, SND_SREEL joins in for
    // the last one. Reel 2 has no successor, so it returns early and its light stays until
    // HideEffects.
    constexpr Sound kRunning[] = {SND_REEL1, SND_REEL2, SND_REEL3};
    mSounds.Play(SND_STOP);
    mSounds.Play(mResult->symbols[size_t(reelIndex)] == GOLD ? SND_GOLD : SND_SILVER);
    mSounds.Stop(kRunning[reelIndex]);
    if (reelIndex == 2) return mSounds.Stop(SND_SREEL);
    mSounds.Play(kRunning[reelIndex + 1]);
    if (reelIndex == 1) mSounds.Play(SND_SREEL);
    CUIUtil::Show(Owner(), Format("reeleff{0}", reelIndex + 1), false);
    CUIUtil::Show(Owner(), Format("reeleff{0}", reelIndex + 2), true);
}

void CAmbreloUI::ShowResult() {
    mStatus = RESULT;
    ClosePaytable();
    for (int i = 1; i <= 3; ++i)
        CUIUtil::Show(Owner(), Format("explosion{0}", i), false);
    for (size_t i = 0; i < mReels.size(); ++i)
        mAnimations.ShowOn(mReels[i]->GetFinalSymbol(1)->Owner(), mResult->symbols[i]);
    PlayState("light ani", "ani");
    mUI->StartCreditAni(mResult->win);
    // The symbols decide the sound, not the amount: one silver among the three is enough for the
    // usual one.
    const bool isJackpot = std::ranges::count(mResult->symbols, int(GOLD)) == 3;
    mSounds.Play(isJackpot ? SND_JACKPOT : SND_WIN);
}

void CAmbreloUI::Pay() {
    if (mReward.Book() > 0) CGameManager::GetInstance()->ShowCoinGet2({0, -200});
}

// The machine's look

// Until the first play.
void CAmbreloUI::ShowGoldSevens() {
    for (auto& reel : mReels) {
        for (int cell = 0; cell < kReel.cells; ++cell)
            reel->GetSymbol(cell)->SetSymbolFrame(GOLD, -1);
        // With 7 cells this is cell 5.
        mAnimations.ShowOn(reel->GetSymbol(kReel.cells - 2)->Owner(), GOLD);
    }
}

void CAmbreloUI::ShowIdle(const char* lever) {
    CUIUtil::Show(Owner(), "title_start_ani", true);
    CUIUtil::Show(Owner(), "title_end_roop", false);
    PlayState("stick_spin", lever);
    PlayState("light ani", "ani");
}

void CAmbreloUI::PlayState(const char* name, const char* state) {
    CUIUtil::Show(Owner(), name, true);
    // An object without an animator is merely shown.
    if (Animator* animator = CUIUtil::FindChildAnimator(Owner(), name)) animator->Play(state);
}

void CAmbreloUI::HideEffects() {
    CUIUtil::Show(Owner(), "backlight", false);
    for (int i = 1; i <= 3; ++i) {
        CUIUtil::Show(Owner(), Format("explosion{0}", i), false);
        CUIUtil::Show(Owner(), Format("reeleff{0}", i), false);
    }
}
