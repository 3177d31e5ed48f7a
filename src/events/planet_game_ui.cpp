/*
 * Runs the claw machine from paying for a play to handing out the prize. mStatus goes from idle to
 * the purchase box to playing, and a won or already bought play skips the box. SetStarting begins
 * the round for each kind of play; the field reports back to OnPlanetsCaught, which gets a serial
 * and asks for the result, and OnResult hands the prizes to mResult. Giving up, catching nothing
 * and finishing the result all lead to SetIdleStatus, which puts the machine back to its start.
 */
#include "events/planet_game_ui.h"

#include "engine/motion/tween.h"
#include "events/planet_sounds.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/item_codes.h"
#include "gamedata/shop_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/log_manager.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/take_coins.h"
#include "shell/ui_manager.h"

namespace {

constexpr std::string_view kTitle = "ZINTARO";
constexpr int kTenPlays = 10;
constexpr float kResultPos = 523, kBelowScreen = 210;  // of the machine, at the foot of its cabinet
constexpr float kScrollTime = 1, kClawEndPause = 0.5f;
constexpr RetryPatience kPlayPatience{.retries = 2, .quickRetries = 2};

}  // namespace

// A purchase through mSale ends in SetStarting(BOUGHT), and giving up on the requests ends in
// SetIdleStatus, which enables the close button again after a failed play.
CPlanetGameUI::CPlanetGameUI()
    : mSounds(CSoundManager::ZINTARO_SOUND, PlanetSound::kClips),
      mRequests(*this, {.code = UI_CODE_PLANET_GAME,
                        .title = kTitle,
                        .giveUp = [this] { SetIdleStatus(); },
                        .spinner = true,
                        .serialClearsFailures = false}),
      mSale(*this, MakePlaySale(UI_CODE_PLANET_GAME, kTitle, [this] { SetStarting(BOUGHT); })),
      mBoughtPlay(ITEM_CLAW_PLAY),
      mWonPlay(ITEM_WON_CLAW_PLAY) {}

void CPlanetGameUI::OnWake() {
    mSounds.Init(GetAsset());
    mField = Owner()->Add<CPlanetField>(mSounds, Callback<>{this, [this] { OnPlanetsCaught(); }});
    mResult = Owner()->Add<CPlanetResult>(mSounds, Callback<>{this, [this] { StartRoutine(EndResult()); }});
    mBuyBox = CUIUtil::FindChild(Owner(), "PanelBuySC");
    CUIUtil::Show(mBuyBox, false);
    CUIUtil::AddButtonListener(Owner(), "bg", {this, [this] { OpenBuyPanel(); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
    auto onBuyClick = [this](const char* button, auto action) {
        CUIUtil::AddButtonListener(mBuyBox.Get(), button, {this, action});
    };
    onBuyClick("ButtonClose", [this] { OnClickBuyClose(); });
    onBuyClick("ButtonOk", [this] { OnClickRuby(ONE_RUBY, 1); });
    onBuyClick("Button10", [this] { OnClickRuby(TEN_RUBIES, kTenPlays); });
    onBuyClick("ButtonBuy", [this] { OnClickBuyPurchase(); });
}

void CPlanetGameUI::Open(bool bonusGame) {
    Show();
    Reposition();
    SetIdleStatus();
    // A won play goes first. If a bought one is waiting too, it is left for a later opening or for
    // ButtonBuy.
    const bool isWon = bonusGame || mWonPlay.IsWaiting();
    if (isWon || mBoughtPlay.IsWaiting()) SetStarting(isWon ? BONUS : BOUGHT);
    CShopManager& shop = CShopManager::GetInstance();
    if (!shop.IsReady() && !shop.IsLoading()) shop.LoadItem({}, true);
    if (BoardGamePanel* board = CUIManager::GetInstance().panels.boardGame.Get()) board->HideAvatar();
}

void CPlanetGameUI::OnDestroy() {
    CUIManager& hub = CUIManager::GetInstance();
    if (BoardGamePanel* board = hub.panels.boardGame.Get()) board->RestoreAvatar();
    hub.OnPlanetGameDestroyed();
    PlanetGamePanel::OnDestroy();
}

// The cabinet stands on the lower edge of the screen, whatever its height.
void CPlanetGameUI::Reposition() {
    // With a half height of 640 the machine starts at -850. The purchase box is its child, so it
    // is moved up by the same 850 and stays level with the screen's centre. Killing the tween
    // means that a call in mid-scroll jumps to the place the scroll was heading for.
    const float halfHeight = CGameManager::GetInstance()->GetFit().HalfHeight();
    mMachineStartPos = -halfHeight - kBelowScreen;
    KillTweens(Owner());
    Owner()->SetPosition(Vec2{0, mIsAtResult ? kResultPos : mMachineStartPos});
    if (mBuyBox) mBuyBox->SetY(-mMachineStartPos);
}

void CPlanetGameUI::SetIdleStatus() {
    mStatus = PGS_IDLE;
    // This has to be cleared before Reposition, which would otherwise place the machine at
    // kResultPos.
    mIsAtResult = false;
    CUIUtil::EnableButton(Owner(), "ButtonClose", true);
    Reposition();
    if (mField) mField->Reset();
    CUIUtil::Show(Owner(), "ImageStart", true);
    mSounds.PlayMusic(PlanetSound::SND_IDLE, true);
}

void CPlanetGameUI::OnClickClose() {
    if (!CanClose()) return;
    PlayClick();
    Delete();
}

// A play is paid for

void CPlanetGameUI::OpenBuyPanel() {
    if (mStatus != PGS_IDLE || !mBuyBox) return;
    PlayClick();
    CUIUtil::SetText(mBuyBox.Get(), "ImageRuby2/TextCnt", std::to_string(CUserData::GetInstance().rubyCount));
    CUIUtil::Show(mBuyBox, true);
    mStatus = PGS_PURCHASE;
}

void CPlanetGameUI::OnClickBuyClose() {
    PlayClick();
    // A busy sale keeps the box open, since its success will start a play.
    if (mStatus != PGS_PURCHASE || mSale.IsBusy()) return;
    CUIUtil::Show(mBuyBox, false);
    mStatus = PGS_IDLE;
}

// The server's answer takes them.
void CPlanetGameUI::OnClickRuby(PurchaseType type, int rubies) {
    PlayClick();
    if (mStatus != PGS_PURCHASE || mSale.IsBusy()) return;
    if (CUserData::GetInstance().rubyCount >= rubies) return SetStarting(type);
    CUIManager::GetInstance().OpenMessageBox(UI_CODE_PLANET_GAME, {}, kTitle, CStringId::ST_RUBY_ERROR,
                                             CStringId::ST_OK);
}

void CPlanetGameUI::OnClickBuyPurchase() {
    PlayClick();
    if (mStatus != PGS_PURCHASE || mSale.IsBusy()) return;
    // A play that was bought but is still waiting is used first instead of buying another.
    if (mBoughtPlay.IsWaiting()) return SetStarting(BOUGHT);
    if (!CShopManager::GetInstance().IsReady() || !ItemSale::IsPossible()) return mSale.Refuse();
    CLogManager::GetInstance().SetLog(CLogManager::SC_ZINTARO_BUY);
    mSale.Buy(CGameManager::GetInstance()->GetCurrentGameName(), ITEM_CLAW_PLAY);
}

void CPlanetGameUI::SetStarting(PurchaseType type) {
    mStatus = PGS_PLAYING;
    CUIUtil::EnableButton(Owner(), "ButtonClose", false);
    mPurchaseType = type;
    CUIUtil::Show(mBuyBox, false);
    CUIUtil::Show(Owner(), "ImageStart", false);
    mSounds.Play(PlanetSound::SND_POWERUP);
    CAchievementManager::GetInstance().OnMissionStarted(AchievementCodes::MS_ZINTARO);
    if (mField) mField->Start(type == TEN_RUBIES ? kTenPlays : 1);
}

// Its prize

void CPlanetGameUI::OnPlanetsCaught() {
    // The field calls back with nothing caught when a round could not be played; then no result is
    // asked for.
    if (mField->GetCaught().empty()) return SetIdleStatus();
    mRequests.Start();
    // For ruby plays GetKeptPlay answers mBoughtPlay as well, so isKept has to say that no stored
    // play is being used.
    const bool isKept = mPurchaseType == BOUGHT || mPurchaseType == BONUS;
    GetKeptPlay().RequestSerial(isKept, mRequests, [this] { RequestResult(); });
}

void CPlanetGameUI::RequestResult() {
    OnRequestResult11 onResult(this, [this](bool success, Reward reward, const std::vector<int>& list) {
        OnResult(success, std::move(reward), list);
    });
    const auto orderNumber = mPurchaseType == BOUGHT ? mBoughtPlay.GetOrderNumber() : std::nullopt;
    CTivanneManager::GetInstance().RequestPM(mRequests.GetSerial(), mPurchaseType, orderNumber,
                                             GetKeptPlay().Closing(onResult));
}

void CPlanetGameUI::OnResult(bool success, Reward reward, const std::vector<int>& list) {
    // The retry repeats this request alone and does not go back to RequestSerial.
    if (!success) return mRequests.Retry([this] { RequestResult(); }, kPlayPatience);
    mRequests.Done();
    mReward = std::move(reward);
    auto pictures = GetAsset() ? GetAsset()->LoadAtlas("at1") : nullptr;
    // Without a prize for each of ten planets, the first one shows the whole win.
    const std::vector<std::string> planets = mField->GetCaught();
    // Only the counts are compared, so this is also true for one planet with one amount. When they
    // differ, planets[0] still exists because OnPlanetsCaught has already turned back an empty
    // catch.
    const bool hasTen = planets.size() == list.size();
    std::vector<CPlanetResult::Prize> prizes;
    for (size_t i = 0; i < (hasTen ? planets.size() : 1); ++i)
        prizes.push_back(
            {pictures ? pictures->GetSprite(planets[i]) : nullptr, hasTen ? list[i] : mReward.GetCoins()});
    mResult->Prepare(std::move(prizes));
    StartRoutine(ShowResult());
}

Routine CPlanetGameUI::ShowResult() {
    // The flag is set before the scroll so that a Reposition on the way puts the machine at the
    // result and not back at the start.
    mIsAtResult = true;
    Scroll(kResultPos);
    co_await Seconds(kScrollTime);
    mResult->Start();
}

// The status stays PGS_PLAYING through the 0.5 second pause and the 1 second scroll, so CanClose
// refuses until SetIdleStatus at the end.
Routine CPlanetGameUI::EndResult() {
    mResult->Hide();
    TakeCoinsFromCentre(std::move(mReward));
    co_await Seconds(kClawEndPause);
    mField->Reset();
    mIsAtResult = false;
    Scroll(mMachineStartPos);
    co_await Seconds(kScrollTime);
    SetIdleStatus();
}

void CPlanetGameUI::Scroll(float y) {
    TweenY(Owner(), y, kScrollTime).SetEase(Ease::Linear);
}
