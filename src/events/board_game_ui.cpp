/*
 * Runs a dice board from opening to prize. UpdateBoardGameStatus reads position and available
 * rolls from the manager and picks the button; pressing it fills a gauge, releasing it fixes the
 * strength and sends the request. The answer lands in mRoll, and PlayMove walks the avatar and
 * hands out the winnings piece by piece before the status is read afresh. Rolls have their own
 * request line, while the claim for ten laps and the hot time share the other. A won play opens
 * its own screen, after a walk or when the board opens.
 */
#include "events/board_game_ui.h"

#include <algorithm>

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/item_codes.h"
#include "gamedata/shop_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/take_coins.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kLapsToClaim = 10;
constexpr float kDiceGroundHeight = 946;
constexpr float kStepTime = 0.3f, kSkipPause = 1.5f, kPrizeTime = 2.833f, kOtherPrizeTime = 0.1f;
// The gauge has 16 frames, 0 to 15, so it takes about 1.27 seconds (15 x 0.084375) to reach the
// last one.
constexpr float kGaugeFrameTime = 0.084375f;
constexpr int kLastGaugeFrame = 15, kMiddlingThrow = 6, kHardThrow = 11;  // frames
constexpr RetryPatience kPatience{.retries = 2, .quickRetries = 2};

// Cells that send the avatar on.
struct Skip {
    int cell, steps;
};
// Applies where the steps run out, not to cells passed on the way. Ending on cell 2 leads on to 4,
// ending on 21 to 25.
constexpr Skip kSkips[] = {{2, 2}, {6, 3}, {10, 2}, {14, 3}, {21, 4}, {29, 3}};

int FindSkip(int cell) {
    for (const Skip& skip : kSkips)
        if (skip.cell == cell) return skip.steps;
    return 0;
}

// The values index kBoardClips, so both must keep the same order.
enum BoardSound { SND_ROLL, SND_DICE1, SND_DICE2, SND_MOVE, SND_BOARD_STOP, SND_GET, SND_SKIP };
constexpr const char* kBoardClips[] = {"roll", "dice1", "dice2", "move", "stop", "get", "skip"};

CTivanneManager& Board() {
    return CTivanneManager::GetInstance();
}

}  // namespace

// Giving up a roll closes the board, since the walk can't go on without its answer. Giving up a
// claim or a hot time leaves the board as it is, hence the empty function.
CBoardGameUI::CBoardGameUI()
    : mSounds(CSoundManager::BOARDGAME_SOUND, kBoardClips),
      mRollRequests(*this, {.code = UI_CODE_BOARD_GAME,
                            .title = CStringId::ST_DICE,
                            .giveUp = [this] { GiveUpRoll(); },
                            .spinner = true,
                            .serialClearsFailures = false}),
      mOtherRequests(
          *this, {.code = UI_CODE_BOARD_GAME, .title = CStringId::ST_DICE, .giveUp = [] {}, .spinner = true}),
      mSale(*this, MakePlaySale(UI_CODE_BOARD_GAME, CStringId::ST_DICE, [this] { UpdateBoardGameStatus(); })),
      mBoughtRoll(ITEM_DICE_ROLL) {}

void CBoardGameUI::OnWake() {
    mSounds.Init(GetAsset());
    mView = Owner()->Add<CBoardView>();
    if (TemplateRef ground = GetAsset() ? GetAsset()->LoadTemplate("DiceBG") : nullptr)
        mDiceBG = ground->Instantiate(CUIManager::GetInstance().GetTransformForDiceBg());
    mGauge = CUIUtil::FindImage(Owner(), "ROLL_LIGHT_BG/ROLL_LIGHT");
    // Both buttons report press and release rather than a click, because the time between the two
    // sets the strength of the throw.
    for (const char* button : {"ROLL_BTN", "RollFree"})
        CUIUtil::AddButtonEventListener(Owner(), button,
                                        {this, [this](auto action) { OnRollEvent(action); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
    CUIUtil::AddButtonListener(Owner(), "RollMore", {this, [this] { OnRollMore(); }});
    CUIUtil::AddButtonListener(Owner(), "Completion/claim", {this, [this] { OnClickClaim(); }});
}

void CBoardGameUI::OnDestroy() {
    // The ground was placed under a transform of the UI manager, not under Owner(), so it has to
    // be destroyed separately.
    if (mDiceBG) mDiceBG->Destroy();
    BoardGamePanel::OnDestroy();
}

void CBoardGameUI::ResizeBoardGameBG() {
    // Fits the ground to the full height of the view: a half height of 473 gives 2 x 473 / 946 =
    // 1.
    if (mDiceBG)
        mDiceBG->SetScale(2 * CGameManager::GetInstance()->GetFit().HalfHeight() / kDiceGroundHeight);
}

void CBoardGameUI::Open() {
    Show();
    ResizeBoardGameBG();
    mStatus = BGS_WAIT_DATA;
    mPurchased = false;
    ShowButtons(false, false, false);
    CUIUtil::Show(Owner(), "ROLL_LIGHT_BG", false);
    CUIUtil::Show(Owner(), "Completion", false);
    CShopManager& shop = CShopManager::GetInstance();
    if (!shop.IsReady() && !shop.IsLoading()) shop.LoadItem({}, true);
    // With the data at hand the board is ready within this call. Otherwise the status stays
    // BGS_WAIT_DATA, in which rolling and buying are blocked but closing is allowed.
    if (Board().IsBoardGameDataReady()) return OnBoardGameReady(true);
    mView->ShowAvatar(false);
    // Opened only when no board request is running yet; the check below is made either way.
    if (!Board().IsWaitBoardGameApi()) mSpinner.Open();
    Board().CheckBoardGame({this, [this](bool success) { OnBoardGameReady(success); }});
}

void CBoardGameUI::OnBoardGameReady(bool success) {
    mSpinner.Close();
    // Without data there is nothing to show, so the panel goes.
    if (!success) return Delete();
    mView->ShowAvatar(true);
    UpdateBoardGameStatus();
    // Comes after the status is set, so a won play opens over a board that is already in order.
    OfferWaitingPlay();
}

void CBoardGameUI::UpdateBoardGameStatus() {
    const bool isFree = Board().CheckFreeBoardGameOn();
    mPurchased = !isFree && mBoughtRoll.IsWaiting();  // the server takes the free roll first
    // Keeps the position a valid cell even if the manager reports one outside the board.
    mBoardGamePos = std::clamp(Board().GetBoardPos(), 0, CBoardView::kCells - 1);
    mView->Stand(mBoardGamePos);
    mView->SelectBoard(mBoardGamePos, false);
    // Exactly one of the three buttons shows: the bought roll, the free roll, or the offer to buy
    // more.
    ShowButtons(mPurchased, isFree, !isFree && !mPurchased);
    mStatus = isFree || mPurchased ? BGS_WAIT_ROLL : BGS_IDLE;
    // A roll that was paid for keeps the board open until it is thrown; a free one doesn't.
    // CanClose holds the same rule.
    CUIUtil::EnableButton(Owner(), "ButtonClose", !mPurchased);
    UpdateCompletionStatus();
}

void CBoardGameUI::ShowButtons(bool bought, bool free, bool more) {
    CUIUtil::Show(Owner(), "ROLL_BTN", bought);
    CUIUtil::Show(Owner(), "RollFree", free);
    CUIUtil::Show(Owner(), "RollMore", more);
}

bool CBoardGameUI::CanClose() const {
    return !mSale.IsBusy() && (mStatus == BGS_IDLE || (mStatus == BGS_WAIT_ROLL && !mPurchased));
}

void CBoardGameUI::OnClickClose() {
    // Closing while the data is still awaited is allowed here, though CanClose says no to it.
    if (!CanClose() && mStatus != BGS_WAIT_DATA) return;
    Delete();
    CUIManager::GetInstance().OnUIClosed(UI_CODE_BOARD_GAME);
}

void CBoardGameUI::RestoreAvatar() {
    mView->ShowAvatar(true);
    mView->Stand(mBoardGamePos);
}

void CBoardGameUI::OnRollMore() {
    if (mStatus != BGS_IDLE || mSale.IsBusy()) return;
    PlayClick();
    // A roll already bought is brought up for use before another is sold.
    if (mBoughtRoll.IsWaiting()) return UpdateBoardGameStatus();
    if (!CShopManager::GetInstance().IsReady() || !ItemSale::IsPossible()) return mSale.Refuse();
    CLogManager::GetInstance().SetLog(CLogManager::SC_DICE_BUY);
    mSale.Buy(CGameManager::GetInstance()->GetCurrentGameName(), ITEM_DICE_ROLL);
}

// Ten laps

void CBoardGameUI::UpdateCompletionStatus() {
    const int laps = Board().GetBoardGameCompEventCount();
    // The panel needs both the event and its reward to be on. The claim button appears from the
    // tenth lap.
    const Object* panel = CUIUtil::Show(Owner(), "Completion",
                                        Board().IsBoardGameEventOn() && Board().IsBoardGameEventRewardOn());
    CUIUtil::SetText(panel, "bar_bg/Text", Format("{0} / {1}", laps, kLapsToClaim));
    CUIUtil::SetText(panel, "TextRW", CNumberUtil::GetFormattedCredit(Board().GetBoardGameCompReward()));
    CUIUtil::Show(panel, "claim", laps >= kLapsToClaim);
}

void CBoardGameUI::OnClickClaim() {
    // Claims wait until no throw, walk or purchase is under way.
    const bool isAtRest = (mStatus == BGS_IDLE || mStatus == BGS_WAIT_ROLL) && !mSale.IsBusy();
    // A second claim beside the retries of the first would be paid with the same answer, and shown twice.
    const bool isAsking = mOtherRequests.IsRunning() || Board().IsWaitBoardGameApi();
    if (!isAtRest || isAsking || Board().GetBoardGameCompEventCount() < kLapsToClaim) return;
    mOtherRequests.Start();
    RequestClaim();
}

void CBoardGameUI::RequestClaim() {
    Board().GetBDCompReward({this, [this](bool success, Reward reward) {
                                 // A failed try asks again through the same request line, which
                                 // stays running until Done and so keeps OnClickClaim shut.
                                 if (!success)
                                     return mOtherRequests.Retry([this] { RequestClaim(); }, kPatience);
                                 mOtherRequests.Done();
                                 TakeCoinsFromCentre(std::move(reward));
                                 UpdateCompletionStatus();
                             }});
}

// The throw

void CBoardGameUI::OnRollEvent(CButtonHandler::MYBTN_ACTION action) {
    // A release counts only after a press that was accepted, since that press alone sets BGS_ROLL.
    // A release in any other status does nothing.
    if (action == CButtonHandler::MBTNA_DOWN && mStatus == BGS_WAIT_ROLL) {
        mStatus = BGS_ROLL;
        SetGaugeFrame(0);
        CUIUtil::Show(Owner(), "ROLL_LIGHT_BG", true);
        mSounds.Play(SND_ROLL);
    } else if (action == CButtonHandler::MBTNA_UP && mStatus == BGS_ROLL) {
        mSounds.Stop(SND_ROLL);
        PlayDice();
    }
}

void CBoardGameUI::OnUpdate(float seconds) {
    if (mStatus != BGS_ROLL) return;
    mFrameTime += seconds;
    // At most one frame per update, and the time left over is dropped. The last frame holds until
    // the button is released.
    if (mFrameTime >= kGaugeFrameTime) SetGaugeFrame(std::min(mGaugeFrame + 1, kLastGaugeFrame));
}

void CBoardGameUI::SetGaugeFrame(int frame) {
    mGaugeFrame = frame;
    mFrameTime = 0;
    // The first frame already fills 1/16, the last one fills the gauge.
    if (mGauge) mGauge->SetFillAmount(float(frame + 1) / (kLastGaugeFrame + 1));
}

void CBoardGameUI::PlayDice() {
    // Frames 0 to 5 throw with 1, 6 to 10 with 2, 11 to 15 with 3. The strength is used for the
    // animation and sound; the dice themselves come with the answer.
    mDicePower = mGaugeFrame >= kHardThrow ? 3 : mGaugeFrame >= kMiddlingThrow ? 2 : 1;
    // Set before the request, so neither a new press nor the close button interferes until the
    // walk is over.
    mStatus = BGS_MOVE_PLAYER;
    CUIUtil::EnableButton(Owner(), "ButtonClose", false);
    ShowButtons(false, false, false);
    mRollRequests.Start();
    // Only a free roll takes up a serial left unanswered; a bought one passes -1 instead.
    const int64_t spareSerial = mPurchased ? -1 : Board().TakeUnansweredSerial();
    mBoughtRoll.RequestSerial(
        mPurchased, mRollRequests, [this] { RequestDiceResult(); }, {}, spareSerial);
}

// What the roll has won is kept also when the board is gone by then.
void CBoardGameUI::RequestDiceResult() {
    auto keepWin = [board = Ref<CBoardGameUI>(this)](bool success, DiceRoll roll) {
        // Has to come before the roll is moved into OnDiceResult.
        if (roll.wonItem != 0) Deliveries::Get().KeepWin(roll.wonItem, board.Get(), Board().GetBoardPos());
        if (board) board->OnDiceResult(success, std::move(roll));
    };
    // Bound to the game manager instead of the board, so the answer is still handled after the
    // board has closed. The Ref tells whether there is a board left to walk on.
    Callback<bool, DiceRoll> onResult(CGameManager::GetInstance(), keepWin);
    Board().PlayBoardGame(mRollRequests.GetSerial(), mBoughtRoll.Closing(onResult));
}

void CBoardGameUI::OnDiceResult(bool success, DiceRoll roll) {
    if (!success) return mRollRequests.Retry([this] { RequestDiceResult(); }, kPatience);
    mRollRequests.Done();
    mRoll = std::move(roll);
    // The bought roll is spent now; UpdateBoardGameStatus finds out whether another one waits.
    mPurchased = false;
    CUIUtil::Show(Owner(), "ROLL_LIGHT_BG", false);
    CAchievementManager::GetInstance().OnMissionStarted(AchievementCodes::MS_KABRINO);
    StartRoutine(PlayMove());
}

void CBoardGameUI::GiveUpRoll() {
    Board().GiveUpRoll();
    Delete();
}

// The way, with a stop at the start for the lap's bonus

Routine CBoardGameUI::PlayMove() {
    mSounds.Play(mDicePower == 1 ? SND_DICE1 : SND_DICE2);
    co_await Seconds(mView->PlayDiceAni(mDicePower, mRoll.dice1, mRoll.dice2));

    // The loop may be refilled from within. From cell 0 with dice 1 and 1 the avatar goes to 1 and
    // 2, the skip there sets steps to 2 again, it goes on to 3 and 4, and the loop ends.
    for (int steps = mRoll.dice1 + mRoll.dice2; steps > 0;) {
        // Wraps from the last cell to the start.
        const int next = (mBoardGamePos + 1) % CBoardView::kCells;
        mView->WalkTo(next, kStepTime);
        co_await Seconds(kStepTime);
        mBoardGamePos = next;
        mView->Face(next);
        // Silent on the last step, where the stop, skip or prize has its own sound.
        if (--steps > 0) mSounds.Play(SND_MOVE);
        if (next == 0) {
            ShowLapBonus(steps == 0);
            co_await Seconds(kPrizeTime);
            OpenLapBox(steps == 0);
            // The walk rests until the player has closed the box; only then are the coins taken
            // and the remaining steps made.
            co_await Until([] { return !CUIManager::GetInstance().IsMessageBoxOpen(); });
            TakeCoinsFromCentre(std::move(mRoll.lapBonus));
            UpdateCompletionStatus();
        }
        // The skip is looked up only on the cell where the throw ends. The mark it sets stays for
        // the pause and is taken off below.
        if (steps == 0 && FindSkip(next) > 0) {
            steps = FindSkip(next);
            mSounds.Play(SND_SKIP);
            mView->Laugh();
            mView->SelectBoard(next, true);
            co_await Seconds(kSkipPause);
        }
        mView->SelectBoard(next, false);
    }

    // Ending on the start gives the lap's bonus alone, which the loop has already paid.
    if (mBoardGamePos != 0) {
        ShowReward();
        // Has to wait before the prize is moved out, since ShowReward displays the amount held in
        // mRoll.
        co_await Seconds(GetRewardTime());
        mView->HidePrize();
        TakeCoinsFromCentre(std::move(mRoll.prize));
    }
    mRoll = {};  // books what the walk has not come by
    mView->HideDice();
    // Brings back the buttons and the resting status, so the next throw can't begin before this
    // line.
    UpdateBoardGameStatus();
}

void CBoardGameUI::OpenLapBox(bool endsHere) {
    mView->HidePrize();
    // Sets the avatar back to standing when the walk is over; with steps left it is about to go
    // on.
    if (endsHere) mView->Stand(mBoardGamePos);
    CUIManager::GetInstance().OpenDiceMessageBox(UI_CODE_BOARD_GAME, {},
                                                 endsHere ? CStringId::ST_DICE : CStringId::ST_DICE_GO,
                                                 CStringId::ST_DICE_REWARD);
}

float CBoardGameUI::GetRewardTime() const {
    // Coins and rubies need time to be seen. Other results show no amount here, so the walk ends
    // almost at once.
    const bool hasPrize =
        mRoll.prizeCode == BoardGameService::RC_COIN || mRoll.prizeCode == BoardGameService::RC_RUBY;
    return hasPrize ? kPrizeTime : kOtherPrizeTime;
}

void CBoardGameUI::ShowLapBonus(bool endsHere) {
    if (endsHere) mSounds.Play(SND_BOARD_STOP);
    mSounds.Play(SND_GET);
    mView->Laugh();
    mView->HideDice();
    // The amount is read while mRoll still holds the bonus; PlayMove moves it out after the box
    // has closed.
    mView->ShowPrize(false, mRoll.lapBonus.GetCoins());
    mView->SelectBoard(0, true);
}

void CBoardGameUI::ShowReward() {
    mSounds.Play(SND_BOARD_STOP);
    mView->Laugh();
    mView->HideDice();
    mView->SelectBoard(mBoardGamePos, true);
    const bool isRuby = mRoll.prizeCode == BoardGameService::RC_RUBY;
    // Anything but coins or rubies is treated as a won play. A code that GiveWonPlay doesn't know
    // opens nothing.
    if (!isRuby && mRoll.prizeCode != BoardGameService::RC_COIN) return GiveWonPlay(mRoll.wonItem);
    mSounds.Play(SND_GET);
    mView->ShowPrize(isRuby, isRuby ? mRoll.prize.GetRubies() : mRoll.prize.GetCoins());
}

// One that was won earlier and never played. A hot time doesn't wait for the board.
void CBoardGameUI::OfferWaitingPlay() {
    // Stops at the first one found, so a single screen opens even when several plays wait; the
    // wheel comes before the VIP wheel and the claw play.
    for (int itemCode : {ITEM_WON_WHEEL, ITEM_WON_VIP_WHEEL, ITEM_WON_CLAW_PLAY})
        if (Deliveries::Get().FindItem(itemCode)) return GiveWonPlay(itemCode);
}

void CBoardGameUI::GiveWonPlay(int itemCode) {
    CUIManager& hub = CUIManager::GetInstance();
    switch (itemCode) {
        case ITEM_WON_WHEEL:
            return hub.OpenWheel(true);
        case ITEM_WON_VIP_WHEEL:
            return hub.OpenVipWheel(true);
        case ITEM_WON_CLAW_PLAY:
            return hub.OpenPlanetGame(true);
        case ITEM_WON_HOT_TIME:
            // Started here and not in StartHotTime, because the retries call that method again
            // within the same request.
            mOtherRequests.Start();
            return StartHotTime();
        default:
            return;
    }
}

// After CANCEL it is asked for again once the board has gone.
void CBoardGameUI::StartHotTime() {
    static constexpr RetryPatience kHotTimePatience{.retries = 2, .retryStartsAnew = false};
    // Looked up anew on each try, so a prize that has gone in the meantime ends the request
    // instead of being asked for again.
    const PaidOrder* prize = Deliveries::Get().FindItem(ITEM_WON_HOT_TIME);
    if (!prize) return mOtherRequests.Done();
    auto onResult = [this](bool success) {
        if (!success) return mOtherRequests.Retry([this] { StartHotTime(); }, kHotTimePatience);
        mOtherRequests.Done();
        Deliveries::TellHotTime(UI_CODE_BOARD_GAME, CStringId::ST_DICE);
    };
    Deliveries::Get().StartHotTime(std::string(prize->number), {this, onResult});
}
