/*
 * Runs a prize wheel for free spins and for bought series. Prepare waits for the data and makes
 * the wheel idle; a click or a purchase then asks the server, and the answers meet in OnSpins,
 * which keeps them in mResults. PlaySpin only acts out the first result, and OnCollect pays it out
 * and goes on to the next spin or back to idle. mWheelMode decides which clicks count, and
 * StartShow keeps one routine at a time. Closing ends the show but not the prizes, because results
 * are booked when they are dropped.
 */
#include "shop/prize_wheel.h"

#include <algorithm>
#include <cmath>

#include "base/format.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/friend_manager.h"
#include "gamedata/item_codes.h"
#include "gamedata/shop_manager.h"
#include "net/account_info.h"
#include "net/credit_updater.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/deliveries.h"
#include "shell/scene/game_manager.h"
#include "shell/take_coins.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

struct SeriesRow {
    int itemCode;
    const char *button, *center, *animation;
};
// The row is the Series value, which also indexes mOffers and mCenter, so the order must stay in
// step with that enum.
constexpr SeriesRow kSeries[] = {{ITEM_WHEEL_1, "Button1", "CenterBtn/Button1Spin", "1spin"},
                                 {ITEM_WHEEL_4, "Button4", "CenterBtn/Button4Spin", "4spins"},
                                 {ITEM_WHEEL_8, "Button8", "CenterBtn/Button8Spin", "8spins"}};

// After `WheelBoard::SND_COIN`.
enum { SND_FINISH = 1, SND_SPIN, SND_REEL, SND_BUY };
// In the order of the constants above: SND_FINISH, 1, is "gwcollect", and SND_BUY, 4, is
// "gwbutton".
constexpr const char* kClips[] = {"gwnum", "gwcollect", "gwspin", "gwreel", "gwbutton", "gwget"};

constexpr float kTurn = 36;  // degrees a second while nobody plays
constexpr float kWindUp = 45, kWindUpTime = 0.6f;
constexpr float kSpinTurns = 4 * 360, kSpinTime = 6;
constexpr float kSlideTime = 0.5f, kAnnounceTime = 1.4f;
constexpr Vec2 kBoardPlace{0, -219};

CDailyCheckinManager& Wheels() {
    return CDailyCheckinManager::GetInstance();
}

// The first place of a prize counts; one that isn't on the wheel is shown where it begins.
float FindAngle(std::span<const WheelWedge> wedges, int64_t value) {
    auto wedge = std::ranges::find(wedges, int(value), &WheelWedge::value);
    return wedge == wedges.end() ? 0 : wedge->angle;
}

// From 0 to 360, also after several turns backwards.
float Turned(float angle) {
    // For -30 the floor is -1, which gives 330; for 1500 it is 4, which gives 60.
    return angle - 360 * std::floor(angle / 360);
}

// Through every degree, several turns included.
void Turn(const Ref<Object>& disc, float to, float seconds) {
    if (!disc) return;
    // Starts from the same direction within one turn. A disc left at 1500 degrees would otherwise
    // have almost no way to go to a target of 1530.
    disc->SetAngle(Turned(disc->Rotation().z));
    TweenRotation(disc.Get(), {0, 0, to}, seconds).SetEase(Ease::OutQuint);
}

}  // namespace

CPrizeWheel::CPrizeWheel(const WheelStyle& style)
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_WHEEL}),
      mRequests(
          *this,
          {.code = UI_CODE_WHEEL, .title = style.title, .giveUp = [this] { GiveUp(); }, .spinner = true}),
      mStyle(style),
      mSounds(style.soundBase, kClips),
      mWonSpin(style.wonItem) {}

void CPrizeWheel::OnWake() {
    FindElements();
    BuildBoard();
    mSounds.Init(GetAsset());
}

void CPrizeWheel::FindElements() {
    for (int i = 0; i < kSeriesCount; ++i) {
        mCenter[i] = CUIUtil::FindChild(Owner(), kSeries[i].center);
        CUIUtil::AddButtonListener(mCenter[i].Get(), {this, [this] { OnClickSpin(); }});
        mOffers[i] = CUIUtil::FindChild(Owner(), Format("CashBtn/{0}", kSeries[i].button));
        CUIUtil::AddButtonListener(mOffers[i].Get(), {this, [this, i] { OnClickBuy(Series(i)); }});
    }
    mCenter[FREE] = CUIUtil::FindChild(Owner(), "CenterBtn/ButtonFreeSpin");
    CUIUtil::AddButtonListener(mCenter[FREE].Get(), {this, [this] { OnClickFreeSpin(); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] {
                                                            // The mode stays IDLE while an order is being paid,
                                                            // until OnBought, so the purchase needs a test of
                                                            // its own.
                                                            if (mWheelMode != IDLE || IsBuying()) return;
                                                            PlayClick();
                                                            Close();
                                                        }});
    mClickArrow = CUIUtil::FindChild(Owner(), "HandAni");
    mTime = CUIUtil::FindChild(Owner(), "CenterBtn/ImageTime");
    mTimeText = CUIUtil::FindText(Owner(), "CenterBtn/ImageTime/Text");
    mCashBtn = CUIUtil::FindChild(Owner(), "CashBtn");
    mCashBtnAni = CUIUtil::FindChildAnimator(Owner(), "CashBtn");
    mCashAniObject = CUIUtil::FindChild(Owner(), "CashBtnAniSpine");
    mCashAni = CUIUtil::FindChildSkeletonAnimation(Owner(), "CashBtnAniSpine");
    mTitle = CUIUtil::FindChildAnimator(Owner(), "ImageGoldenWheel");
    mWheel = CUIUtil::FindChild(Owner(), "Wheel/ImageWheel");
    // Without a ring mWheelMulti stays empty, and whatever moves it tests for that.
    if (HasRing()) mWheelMulti = CUIUtil::FindChild(Owner(), "Wheel/ImageMulti");
    mResultAniObject = CUIUtil::FindChild(Owner(), "Wheel/ResultAniSpine");
    mResultAni = CUIUtil::FindChildSkeletonAnimation(Owner(), "Wheel/ResultAniSpine");
}

void CPrizeWheel::BuildBoard() {
    TemplateRef shape = GetAsset() ? GetAsset()->LoadTemplate("ResultBoard") : nullptr;
    if (!shape) return;
    Object* board = shape->Instantiate(Owner());
    board->SetPosition(kBoardPlace);
    mBoard = board->Add<WheelBoard>(HasRing(), mStyle.soundBase);
    mBoard->SetCollectListener({this, [this] { OnCollect(); }});
    mBoard->Close();
}

// Opening and closing

void CPrizeWheel::Open(bool bonusSpin, int /*vipLevel*/) {
    CollectRest();
    mBonusSpin = bonusSpin;
    SetMode(INIT);
    ShowCenter(-1);
    ShowOffers(true);
    if (mTitle) mTitle->Play("anion");

    Show();
    Hub().OnWheelOpened(true);
    // Half the screen plus half the height of a 1366 by 768 one puts the panel out of view, from
    // where it slides to the middle.
    if (CGameManager* scene = CGameManager::GetInstance())
        Owner()->SetY(-scene->GetFit().HalfHeight() - ScreenFit::ForScreen(1366, 768).HalfHeight());
    TweenY(Owner(), 0, kSlideTime).SetEase(Ease::OutBack);

    CShopManager& shop = CShopManager::GetInstance();
    // CanBuy refuses until the shop is ready, so loading starts along with the slide.
    if (!shop.IsReady() && !shop.IsLoading()) shop.LoadItem({}, true);
    StartShow(Prepare());
}

// The friends only add to the prizes: without them the wheel turns all the same.
Routine CPrizeWheel::Prepare() {
    if (!Wheels().IsWheelTestReady() && !Wheels().IsWheelTesting()) Wheels().TestDailyWheel({});
    CFriendManager& friends = CFriendManager::GetInstance();
    // Guests pass as having their friends, so nothing is loaded for them.
    const bool hasFriends = CAccountInfo::GetInstance().guest || friends.IsFriendReady();
    if (!hasFriends && !friends.IsFriendWating()) friends.LoadFriend({});

    if (mStyle.preparesBehindSpinner) mSpinner.Open();
    // A request from before the last closing may still be running. Its answer must come first, or
    // it would break into the new idle mode.
    co_await Until([this] {
        return !mRequests.IsRunning() && !Wheels().IsWheelTesting() &&
               !CFriendManager::GetInstance().IsFriendWating();
    });
    mSpinner.Close();
    // If the test still isn't ready after the wait, it has failed, and there is nothing to offer.
    Wheels().IsWheelTestReady() ? SetIdleMode() : Close();
}

void CPrizeWheel::StartShow(Routine show) {
    // An older routine left in its pause would wake up later and change the mode under the new
    // one.
    StopRoutine(mShow);
    mShow = StartRoutine(std::move(show));
}

void CPrizeWheel::Close() {
    StopRoutine(mShow);
    mSpinner.Close();
    mRequests.HideSpinner();
    // A request may still be unanswered. OnSpins sees this flag then and books the spins instead
    // of playing them.
    mClosedMeanwhile = true;
    CollectRest();
    // The turning discs have tweens of their own, which stopping the routine doesn't end.
    for (const Ref<Object>& disc : {mWheel, mWheelMulti})
        if (disc) KillTweens(disc.Get());
    PanelWith::Close();
    Hub().OnWheelOpened(false);
}

// The server may have played the day's spin, and would refuse it from then on. So it may a won one, which
// must not stand before the day's spin and the offers.
void CPrizeWheel::GiveUp() {
    // From now on SetIdleMode passes over the won spin, even while it is still waiting.
    if (mBonusSpin) mWonSpinGivenUp = true;
    if (Wheels().IsWheelOn()) Wheels().TestDailyWheel({});
    Close();
}

void CPrizeWheel::Delete() {
    CollectRest();
    PanelWith::Delete();
}

// The server has paid them already, so nothing is lost when the wheel must close in the middle of a series.
void CPrizeWheel::CollectRest() {
    if (mBoard) mBoard->Close();
    mResults.clear();  // which books them
}

// Whoever has a spin stays until he has played it.
void CPrizeWheel::SetMode(WHEEL_MODE mode) {
    mWheelMode = mode;
    CUIUtil::EnableButton(Owner(), "ButtonClose", mode == INIT || mode == IDLE);
}

// Waiting for the player

void CPrizeWheel::SetIdleMode() {
    SetMode(IDLE);
    // Makes the next free request one for WHEEL_BONUS instead of WHEEL_DAILY.
    if (mWonSpin.IsWaiting() && !mWonSpinGivenUp) mBonusSpin = true;
    const bool isFree = HasFreeSpin();
    ShowCenter(isFree ? FREE : -1);
    ShowOffers(!isFree);
    // ShowOffers has emptied the time, and zero lets the next OnUpdate write it at once rather
    // than after the rest of a second.
    mTimeUpdate = 0;
    if (mTitle) mTitle->Play("anion");
}

void CPrizeWheel::OnUpdate(float seconds) {
    if (mWheelMode != IDLE) return;
    // At 36 degrees a second a full turn takes ten seconds, and the ring goes the other way. The
    // angles are kept in members because PlaySpin winds up from them.
    mLastAngle = Turned(mLastAngle + kTurn * seconds);
    if (mWheel) mWheel->SetAngle(mLastAngle);
    mLastAngleMulti = Turned(mLastAngleMulti - kTurn * seconds);
    if (mWheelMulti) mWheelMulti->SetAngle(mLastAngleMulti);

    mTimeUpdate -= seconds;
    if (mTimeUpdate > 0 || !mTimeText) return;
    mTimeUpdate = 1;
    mTimeText->SetText(GetTimeText());
}

// Shows the button with this index and hides the others; -1 hides them all, and the pointing hand
// too. Buttons are made interactable again here, since the click that starts a spin switches its
// button off.
void CPrizeWheel::ShowCenter(int series) {
    for (int i = 0; i < int(mCenter.size()); ++i) {
        CUIUtil::Show(mCenter[i], i == series);
        if (Button* button = mCenter[i] ? mCenter[i]->Get<Button>() : nullptr) button->SetInteractable(true);
    }
    CUIUtil::Show(mClickArrow, series >= 0);
    CUIUtil::Show(mResultAniObject, false);
}

void CPrizeWheel::ShowOffers(bool visible) {
    CUIUtil::Show(mCashAniObject, false);
    CUIUtil::Show(mTime, visible);
    if (mTimeText) mTimeText->SetText("");
    CUIUtil::Show(mCashBtn, visible);
    // AnnounceSpins hides the offer that was bought; this brings it back for the next time.
    for (const Ref<Object>& offer : mOffers)
        CUIUtil::Show(offer, true);
    if (visible && mCashBtnAni) mCashBtnAni->Play("onani");
}

// The free spin

void CPrizeWheel::OnClickFreeSpin() {
    // Free and bought spins share mSeries and mResults, so a free one can't begin while an order
    // is being paid.
    if (mWheelMode != IDLE || IsBuying() || CCreditUpdater::GetInstance().IsCreditLoading()) return;
    mSounds.Play(SND_SPIN);
    WaitForServer();
    mSeries = FREE;
    if (Button* button = mCenter[FREE]->Get<Button>()) button->SetInteractable(false);
    if (mTitle) mTitle->Play("hide");
    CLogManager::GetInstance().SetLog(mStyle.freeLog);

    // The day's spin comes with its serial.
    const int64_t serial = Wheels().GetWheelSerial();
    // The serial is taken out of the manager, so that a later spin can't send it again.
    Wheels().SetWheelSerial(-1);
    mWonSpin.RequestSerial(
        mBonusSpin, mRequests, [this] { RequestFreeSpin(); }, {}, serial);
}

void CPrizeWheel::RequestFreeSpin() {
    const int kind = mBonusSpin ? CDailyCheckinManager::WHEEL_BONUS : CDailyCheckinManager::WHEEL_DAILY;
    auto onResult = [this](bool success, std::vector<WheelSpin> spins) {
        // The retry comes back to this method and reads the serial from mRequests again, without
        // ordering another.
        if (!success) return mRequests.Retry([this] { RequestFreeSpin(); });
        // A new day has closed it, whose free spin this one may not have been.
        mClosedMeanwhile ? Wheels().TestDailyWheel({}) : OnFreeSpinUsed();
        OnSpins(std::move(spins));
    };
    Wheels().RequestWheelSpin(mRequests.GetSerial(), kind, HasRing(),
                              mWonSpin.Closing(CDailyCheckinManager::OnWheelSpins(this, onResult)));
}

void CPrizeWheel::OnSpins(std::vector<WheelSpin> spins) {
    // Comes first on every path, because Prepare waits until no request is running.
    mRequests.Done();
    mResults = std::move(spins);
    // Nobody is watching any more, so the prizes are booked without a show.
    if (mClosedMeanwhile) return CollectRest();
    if (mResults.empty()) return SetIdleMode();
    // A free spin turns at once, as the player has clicked for it already. Bought ones are
    // announced, and each then waits for its own click.
    StartShow(mSeries == FREE ? PlaySpin() : AnnounceSpins());
}

// Bought spins

int CPrizeWheel::GetItemCode(Series series) {
    return kSeries[series].itemCode;
}

bool CPrizeWheel::CanBuy() const {
    return mWheelMode == IDLE && !CCreditUpdater::GetInstance().IsCreditLoading() &&
           CShopManager::GetInstance().IsReady();
}

void CPrizeWheel::WaitForServer() {
    SetMode(WAIT_SERVER_DATA);
    // A payment may be answered after the panel has closed. The spins are requested all the same,
    // and OnSpins books them.
    mClosedMeanwhile = !IsVisible();
    mRequests.Start();
}

void CPrizeWheel::OnBought(Series series, std::string orderNumber) {
    WaitForServer();
    // Kept in a member because RequestSpins may have to ask for the same order several times.
    mOrderNumber = std::move(orderNumber);
    mSeries = series;
    if (mTitle) mTitle->Play("hide");
    RequestSpins();
}

void CPrizeWheel::RequestSpins() {
    auto onResult = [this](bool success, std::vector<WheelSpin> spins) {
        if (success) return OnSpins(std::move(spins));
        // These spins are paid for, so the request is repeated without end, unlike that for the
        // free spin.
        mRequests.RetryForEver([this] { RequestSpins(); }, mStyle.spinsPause);
    };
    Deliveries::Get().RequestSpins(mOrderNumber, {this, onResult});
}

Routine CPrizeWheel::AnnounceSpins() {
    CUIUtil::Show(mOffers[mSeries], false);
    CUIUtil::Show(mCashAniObject, true);
    // The name is put together from the row and the wheel's suffix, such as "4spins" with the
    // suffix behind it.
    if (mCashAni) mCashAni->Play(Format("{0}{1}", kSeries[mSeries].animation, mStyle.suffix), false);
    co_await Seconds(kAnnounceTime);
    mSounds.Play(SND_BUY);
    ShowOffers(false);
    SetWaitSpin();
}

void CPrizeWheel::SetWaitSpin() {
    SetMode(WAIT_SPIN);
    ShowCenter(mSeries);
    Image* count = CUIUtil::FindImage(mCenter[mSeries].Get(), "ImageCount");
    if (!count || !GetAsset()) return;
    // With four results waiting this is spin_btn_text_4, and after the next collecting
    // spin_btn_text_3.
    CUIUtil::ChangeImageSprite(count,
                               GetAsset()->LoadSprite(Format("wheelat/spin_btn_text_{0}", mResults.size())));
    CUIUtil::Show(count, true);
}

void CPrizeWheel::OnClickSpin() {
    if (mWheelMode != WAIT_SPIN || CCreditUpdater::GetInstance().IsCreditLoading()) return;
    mSounds.Play(SND_SPIN);
    if (Button* button = mCenter[mSeries]->Get<Button>()) button->SetInteractable(false);
    CUIUtil::Show(mCenter[mSeries].Get(), "ImageCount", false);
    StartShow(PlaySpin());
}

// A spin

Routine CPrizeWheel::PlaySpin() {
    SetMode(SPIN);
    // The result stays at the front of mResults until OnCollect, so closing the wheel in mid-turn
    // still books it.
    const CUserFreeCoinInfo result = mResults.front().result;
    mSounds.Play(SND_REEL);
    CUIUtil::Show(mClickArrow, false);
    CUIUtil::Show(mResultAniObject, true);
    if (mResultAni) mResultAni->Play("spin_wait", true);
    // Draws back against the idle direction first: a wheel at 100 degrees goes to 55, while a ring
    // at 100 goes to 145.
    Turn(mWheel, mLastAngle - kWindUp, kWindUpTime);
    Turn(mWheelMulti, mLastAngleMulti + kWindUp, kWindUpTime);
    co_await Seconds(kWindUpTime);

    // The angle is stored without the extra turns. For a prize at 90 the tween runs to 90 + 1440 =
    // 1530, and idling later goes on from 90.
    mLastAngle = FindAngle(mStyle.prizes, result.spinbonus);
    mLastAngleMulti = FindAngle(mStyle.multipliers, result.multi);
    Turn(mWheel, mLastAngle + kSpinTurns, kSpinTime);
    // The ring runs backwards. For a multiplier at 90 the target is 90 - 360 - 1440 = -1710, the
    // same direction, and more than four turns away from any start between 0 and 360.
    Turn(mWheelMulti, mLastAngleMulti - 360 - kSpinTurns, kSpinTime);
    co_await Seconds(kSpinTime);

    const bool isGreat = std::ranges::count(mStyle.greatPrizes, result.spinbonus) > 0;
    const char* effect = isGreat ? "big win effect" : "win effect";
    // Loops while the board is open; ShowCenter hides it when the next spin or the idle mode
    // begins.
    if (mResultAni) mResultAni->Play(Format("{0}{1}", effect, mStyle.suffix), true);
    if (mBoard) mBoard->Open(result);
}

void CPrizeWheel::OnCollect() {
    // CollectRest may have emptied the list already, and the lines below need a first entry.
    if (mResults.empty()) return;
    mSounds.Play(SND_FINISH);
    // The reward is moved out before its entry is erased, since an entry that goes with its reward
    // would book it without the coins.
    TakeCoins(std::move(mResults.front().reward), mBoard->GetCollectButton());
    mResults.erase(mResults.begin());
    mBoard->Close();
    if (!mResults.empty()) return SetWaitSpin();
    // The won spin is used up. The next free one is the day's again, unless SetIdleMode finds
    // another one waiting.
    mBonusSpin = false;
    SetIdleMode();
}
