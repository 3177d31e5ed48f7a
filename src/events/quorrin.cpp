/*
 * Runs the weekly reel panel from its opening to the payout. Open builds five reels and starts
 * PlayWeek, which replays the days already played and then, if today's check-in is due, invites a
 * spin. A spin starts the reel and the server request side by side; PlaySpin waits until both the
 * answer is in and the reel has stopped, and PlayResult then counts up the win and collects it.
 * mMode decides which clicks count and whether the panel may be closed, while mHasResult tells
 * that the reel knows where to stop. Symbols are read from the week's manager, and a negative one
 * means that the day has none.
 */
#include "events/quorrin.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "engine/bundles/resources.h"
#include "engine/motion/tween.h"
#include "events/event_reel.h"
#include "foundation/ui_util.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/tivanne_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/take_coins.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"

namespace {

// First the coins, then the multipliers of the last day.
constexpr const char* kQuorrinWinAnimations[] = {"100K", "200K", "300K", "400K", "500K",
                                                 "600K", "700K", "800K", "900K", "1M",
                                                 "2X",   "4X",   "6X",   "8X",   "10X"};
// The animations form one list, so a multiplier's place is its symbol plus 10: 2X is at 10 and 10X
// at 10 + 5 - 1 = 14.
constexpr int kCoinSymbols = 10, kMultipliers = 5;
constexpr int kFirstMultiplier = kCoinSymbols, kHighestMultiplier = kFirstMultiplier + kMultipliers - 1;

constexpr EventReelStyle kQuorrinReel{.cells = 8, .cellHeight = 141, .speed = 1100};
// The replay times grow by 0.3 s a day, so the reels stop one after the other from the first day
// to the last.
constexpr float kSpinTime = 1.5f, kReplayTimes[] = {0.7f, 1, 1.3f, 1.6f, 1.9f};
constexpr float kReelX[] = {-350.3f, -175.3f, -1.3f, 173.7f, 348.7f}, kReelY = -74.3f;

constexpr float kSlideTime = 0.6f, kFarBelow = -1000;
constexpr float kFinaleTime = 0.7f, kStandTime = 0.7f, kFadeTime = 0.3f;
constexpr float kBigScoreY = -180;
constexpr int64_t kBigWin = 500'000;

constexpr RetryPatience kQuorrinSerialPatience{.retries = 5, .quickRetries = 1},
    kCheckinPatience{.retries = 2, .quickRetries = 2};

// The values are places in kQuorrinClips, so a new sound must go into both lists at the same
// position.
enum QuorrinSound {
    SND_QUORRIN_SPIN,
    SND_BTN,
    SND_REEL,
    SND_FREEL,
    SND_REEL_STOP,
    SND_FREEL_STOP,
    SND_BIGWIN,
    SND_MEGAWIN,
    SND_PREEL,
    SND_CLEAR,
    SND_MULTI_GET,
    SND_INTRO,
    SND_NUMSTART,
    SND_NUM,
    SND_NUMEND
};
constexpr const char* kQuorrinClips[] = {"spin",    "button", "reel",     "freel", "stop",
                                         "fstop",   "bigwin", "megawin",  "preel", "clear",
                                         "multget", "intro",  "numstart", "num",   "numstop"};

// In the order of Shower, which indexes mCoins; the play modes in OnWake follow the same order.
constexpr const char* kQuorrinShowers[] = {"bigwincoin/smallcoin", "bigwincoin/bigwincoin",
                                           "bigwincoin/megacoin"};

CTivanneManager& Week() {
    return CTivanneManager::GetInstance();
}

CDailyCheckinManager& Checkin() {
    return CDailyCheckinManager::GetInstance();
}

void Write(const Ref<Text>& text, std::string_view format, int64_t value) {
    if (text) text->SetText(Format(format, value));
}

}  // namespace

// How a win is counted up.
struct CQuorrin::Celebration {
    Shower coins;
    QuorrinSound start;
    float seconds;
};

CQuorrin::CQuorrin()
    : mSounds(CSoundManager::QUORRIN, kQuorrinClips),
      mRequests(*this, {.code = UI_CODE_QUORRIN, .giveUp = [this] { Delete(); }}) {}

void CQuorrin::OnWake() {
    auto onClick = [this](const char* button, auto action) {
        CUIUtil::AddButtonListener(Owner(), button, {this, action});
    };
    onClick("PanelBetting/ButtonSpin", [this] { OnClickSpin(); });
    onClick("PanelBetting/ButtonCollect", [this] { OnClickCollect(); });
    onClick("PanelBetting/ButtonClose", [this] { OnClickClose(); });
    onClick("PanelBetting/ButtonInfo", [this] { ShowPayTable(true); });
    onClick("PanelPaytable/ButtonClose", [this] { ShowPayTable(false); });
    mSubTotal = CUIUtil::FindText(Owner(), "PanelBetting/Subtotal");
    mFinale = CUIUtil::FindText(Owner(), "PanelBetting/finale");
    mGrandTotal = CUIUtil::FindText(Owner(), "PanelBetting/Grandtotal");
    mBigText = CUIUtil::FindChild(Owner(), "BigScore");
    mBigScore = CUIUtil::FindText(Owner(), "BigScore/Text");
    mSounds.Init(GetAsset());
    // OnDestroy gives this back with RemoveBigwinSound, so the two calls must stay paired.
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->InitBigwinSound();
    if (GetAsset()) mAnimations.Init(CUIUtil::FindChild(Owner(), "wins"), *GetAsset(), kQuorrinWinAnimations);

    Object* place = CUIUtil::FindChild(Owner(), "coins");
    constexpr CBigCoinControl::PLAY_MODE kModes[] = {CBigCoinControl::PM_SHORT, CBigCoinControl::PM_BIG,
                                                     CBigCoinControl::PM_MEGA};
    // A shower that cannot be loaded is logged and leaves its entry null; the celebration tests
    // for that and goes on without falling coins.
    for (size_t i = 0; i < mCoins.size(); ++i) {
        TemplateRef shower = Resources::LoadTemplate(kQuorrinShowers[i]);
        if (shower && place)
            mCoins[i] = shower->Instantiate(place)->Add<CBigCoinControl>(kModes[i]);
        else
            LogError(std::string(kQuorrinShowers[i]) + " not found");
    }
}

void CQuorrin::Open(bool twoXQuorrin) {
    // Nothing can be shown before the check-in state is known or without the bundle, which
    // MakeReels dereferences unchecked.
    if (!Checkin().IsCheckinTested() || !GetAsset()) return Delete();
    mTwoXQuorrin = twoXQuorrin;
    mRequests.SetTitle(twoXQuorrin ? CStringId::ST_TQUORRIN : CStringId::ST_QUORRIN);
    // Keeps the day usable as an index into the reels and places: -1 becomes 0 and 6 becomes 4.
    // OnClickSpin compares with the unclamped day again before it spins.
    mDay = std::clamp(Week().GetCurrentQuorrinDay(), 0, kLastDay);
    Show();  // first, since the reels' new cells wake only on what is shown
    MakeReels();
    for (const char* hidden : {"PanelPaytable", "BigScore", "today", "PanelBetting/hand_ani",
                               "PanelBetting/ImageHandClose", "clear1", "clear2", "clear3", "clear4"})
        CUIUtil::Show(Owner(), hidden, false);
    ShowButtons(false, false);
    ShowTotals();

    if (CUITop* top = Hub().GetTopUI()) top->OnQuorrinCheckinShow();
    // Starts 1000 below its place and slides up to 0.
    Owner()->SetY(kFarBelow);
    TweenY(Owner(), 0, kSlideTime).SetEase(Ease::OutSine);
    mSounds.PlayMusic(SND_INTRO, false);
    StartRoutine(PlayWeek());
}

// Whoever has a spin stays until he has played it.
void CQuorrin::SetMode(QUORRIN_MODE mode) {
    mMode = mode;
    CUIUtil::EnableButton(Owner(), "PanelBetting/ButtonClose", mode == QM_IDLE);
}

void CQuorrin::MakeReels() {
    const CAssetInfo& asset = *GetAsset();
    // The place of a name here is the symbol's number, and it has to agree with the order of
    // kQuorrinWinAnimations, from which ShowSymbol picks the animation.
    SymbolSprites coins = LoadSymbols(&asset, "at1",
                                      std::array{"100k", "200k", "300k", "400k", "500k", "600k", "700k",
                                                 "800k", "900k", "1m"}),
                  multipliers = LoadSymbols(&asset, "at1", std::array{"2x", "4x", "6x", "8x", "x10"});
    for (int day = 0; day < kDays; ++day)
        mReels[size_t(day)] =
            MakeEventReel(Owner(), day, kQuorrinReel, day == kLastDay ? multipliers : coins,
                          GetSymbolCount(day), {this, [this](int reel) { OnSpinDone(reel); }});
}

int CQuorrin::GetSymbolCount(int day) const {
    // In a week that always doubles the last reel gets a count of 1, so only the first multiplier,
    // 2X, can come; otherwise it has all five.
    return day < kLastDay ? kCoinSymbols : mTwoXQuorrin ? 1 : kMultipliers;
}

void CQuorrin::ShowTotals() {
    // Multiplier and grand total get a number only for a completed week; the subtotal is written
    // on any day.
    const bool isCompleted = Week().IsQuorrinCompleted();
    Write(mSubTotal, "{0:n0}", Week().GetQuorrinSubTotal(mDay));
    Write(mFinale, isCompleted ? "X{0}" : "", Week().GetQuorrinMultipler());
    Write(mGrandTotal, isCompleted ? "{0:n0}" : "", Week().GetQuorrinTotalSum());
}

void CQuorrin::ShowButtons(bool spin, bool collect) {
    CUIUtil::Show(Owner(), "PanelBetting/ButtonSpin", spin);
    CUIUtil::Show(Owner(), "PanelBetting/ButtonCollect", collect);
}

void CQuorrin::ShowPayTable(bool visible) {
    PlayClick();
    if (visible) Hub().CloseMenus();
    // The panel pops in only on opening; closing just hides it.
    if (Object* panel = CUIUtil::Show(Owner(), "PanelPaytable", visible); panel && visible) PopIn(panel);
}

void CQuorrin::OnUpdate(float seconds) {
    // The reels do not exist until Open has made them, hence the test for null.
    for (auto& reel : mReels)
        if (reel && !reel->IsCompleted()) reel->Update(seconds);
}

void CQuorrin::OnDestroy() {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->RemoveBigwinSound();
    CUIManager::GetInstance().OnCheckinClosed();
    PanelWith::OnDestroy();
}

// The days before

Routine CQuorrin::PlayWeek() {
    const bool isNewWeek = Week().CheckNewQuorrin();
    const bool canSpin = Checkin().IsOnCheckin();  // which a new day forgets meanwhile
    // A new week has nothing to replay, so its reels stay still and the panel goes straight on to
    // idle.
    if (!isNewWeek) {
        StartReplay();
        co_await Until([this] { return AreReelsAtRest(); });
        EndReplay();
    }
    SetMode(QM_IDLE);
    // The hint stands on the last reel when a spin is due, or when a running week has no
    // multiplier yet. Otherwise it would cover the multiplier already won.
    if (canSpin || (!isNewWeek && Week().GetQuorrinSymbol(kLastDay) < 0)) ShowBestMultiplier();
    if (canSpin) InviteSpin();
}

// What may come on the last reel.
void CQuorrin::ShowBestMultiplier() {
    mAnimations.Show(mTwoXQuorrin ? kFirstMultiplier : kHighestMultiplier, {kReelX[kLastDay], kReelY},
                     "idle");
}

void CQuorrin::StartReplay() {
    // Set before the reels move, because OnSpinDone tells a replayed stop from a real one by this
    // mode.
    SetMode(QM_SPIN_FOR_PREV);
    mSounds.Play(SND_PREEL, true);
    for (int day = 0; day < kDays; ++day) {
        const int symbol = Week().GetQuorrinSymbol(day);
        if (symbol < 0) continue;
        CReelControl& reel = *mReels[size_t(day)];
        // The outcome is known here, so the result is set and the time limit is on from the start.
        // A real spin gets both only with the server's answer.
        SetEventResult(reel, symbol, GetSymbolCount(day));
        reel.SetMove(0, kReplayTimes[day], false, true);
        reel.EnableTimeLimit(true);
    }
}

bool CQuorrin::AreReelsAtRest() const {
    return std::ranges::all_of(mReels, [](auto& reel) { return reel->IsCompleted(); });
}

void CQuorrin::EndReplay() {
    mSounds.Stop(SND_PREEL);
    // The marks are named from 1, so day 0 shows clear1. The last day has none, and a day without
    // a symbol stays unmarked.
    for (int day = 0; day < kLastDay; ++day)
        CUIUtil::Show(Owner(), Format("clear{0}", day + 1), Week().GetQuorrinSymbol(day) >= 0);
    mSounds.Play(SND_CLEAR);
}

// Today's

void CQuorrin::InviteSpin() {
    // Must come before the automatic spin below, as OnClickSpin returns in any other mode.
    SetMode(QM_WAIT_SPIN);
    ShowButtons(true, false);
    CUIUtil::Show(Owner(), "PanelBetting/hand_ani", true);
    if (Object* today = CUIUtil::Show(Owner(), "today", true)) today->SetX(kReelX[mDay]);
    if (mTwoXQuorrin && mDay == kLastDay) OnClickSpin();  // there is nothing to win or lose
}

void CQuorrin::OnClickSpin() {
    if (mMode != QM_WAIT_SPIN) return;
    // The day may have changed while the panel stood open, or lain outside the week and been
    // clamped. The reel would then be the wrong one, so the panel closes without a request.
    if (Week().GetCurrentQuorrinDay() != mDay) {
        LogError("invalid day info");
        return Delete();
    }
    SetMode(QM_SPIN);
    mHasResult = false;
    const bool isLast = mDay == kLastDay;
    // Removes the idle multiplier that ShowBestMultiplier laid over the last reel, which is about
    // to turn.
    if (isLast) mAnimations.HideAll();
    ShowButtons(false, true);
    CUIUtil::Show(Owner(), "PanelBetting/hand_ani", false);
    mReels[size_t(mDay)]->SetMove(0, kSpinTime, false, true);
    // Without the time limit the reel turns on for as long as the answer takes; OnCheckinResult
    // switches the limit on.
    mReels[size_t(mDay)]->EnableTimeLimit(false);
    mSounds.Play(isLast ? SND_FREEL : SND_REEL, true);
    mSounds.Play(SND_QUORRIN_SPIN);
    mRequests.Start();
    // The check-in is sent only once the serial has arrived, since RequestCheckin passes it on.
    mRequests.RequestSerial([this] { RequestCheckin(); }, kQuorrinSerialPatience);
    StartRoutine(PlaySpin());
}

void CQuorrin::RequestCheckin() {
    Week().DoQuorrinCheckin(
        mRequests.GetSerial(), !mTwoXQuorrin, mDay,
        {this, [this](bool success, Reward reward) { OnCheckinResult(success, std::move(reward)); }});
}

void CQuorrin::OnCheckinResult(bool success, Reward reward) {
    // A failed check-in is tried again while the reel keeps turning; mHasResult stays false, so
    // PlaySpin goes on waiting.
    if (!success)
        return mRequests.Retry([this] { RequestCheckin(); }, kCheckinPatience, CStringId::ST_QUORRIN);
    mRequests.Done();
    mReward = std::move(reward);
    const int symbol = Week().GetQuorrinSymbol(mDay);
    Checkin().SetCheckinOn(false);
    // The order matters: the reel gets its symbol before the limit lets it stop, and mHasResult
    // comes last because it allows skipping and lets PlaySpin proceed.
    SetEventResult(*mReels[size_t(mDay)], symbol, GetSymbolCount(mDay));
    mReels[size_t(mDay)]->EnableTimeLimit(true);
    mHasResult = true;
}

void CQuorrin::OnClickCollect() {
    mSounds.Play(SND_BTN);
    // Skipping works only after the answer, for until then the reel has no symbol to stop on. An
    // earlier click just sounds.
    if (mMode == QM_SPIN && mHasResult) mReels[size_t(mDay)]->SetSpinSkip();
}

void CQuorrin::OnClickClose() {
    if (mMode != QM_IDLE) return;
    mSounds.Play(SND_BTN);
    Delete();
}

void CQuorrin::OnSpinDone(int day) {
    if (mMode == QM_SPIN_FOR_PREV) return mSounds.Play(SND_REEL_STOP);
    const bool isLast = day == kLastDay;
    mSounds.Stop(isLast ? SND_FREEL : SND_REEL);
    // A skipped spin ends without the stop sound, but its looping reel sound is stopped above in
    // either case.
    if (!mReels[size_t(day)]->IsSpinSkipped()) mSounds.Play(isLast ? SND_FREEL_STOP : SND_REEL_STOP);
}

Routine CQuorrin::PlaySpin() {
    // Neither condition is enough alone: the answer may come while the reel still turns, and a
    // reel at rest says nothing about the answer.
    co_await Until([this] { return mHasResult && mReels[size_t(mDay)]->IsCompleted(); });
    SetMode(QM_RESULT);
    ShowButtons(false, false);
    ShowSymbol();
    StartRoutine(PlayResult());
}

void CQuorrin::ShowSymbol() {
    const int symbol = Week().GetQuorrinSymbol(mDay);
    const Vec2 place{kReelX[mDay], kReelY};
    // Symbol 2 shows animation 12, 6X, on the last day, but animation 2, 300K, on the others.
    if (mDay == kLastDay)
        mAnimations.Show(symbol + kFirstMultiplier, place, "win");
    else
        mAnimations.Show(symbol, place);
    // The animation takes the place of the reel's own cell, which would otherwise show beneath it.
    if (CSymbolObject* cell = mReels[size_t(mDay)]->GetFinalSymbol(1)) cell->Show(false);
}

// Its win

Routine CQuorrin::PlayResult() {
    const bool isLast = mDay == kLastDay;
    if (isLast) {
        mSounds.Play(SND_MULTI_GET);
        auto count = [this](float part) {
            // The conversion cuts off the fraction: a multiplier of 4 reads X3 at 0.9 of the time.
            // The call with 1 after the wait therefore sets the full value.
            Write(mFinale, "X{0}", int(float(Week().GetQuorrinMultipler()) * part));
        };
        TweenValue(this, 0, 1, kFinaleTime, count).SetEase(Ease::Linear);
        co_await Seconds(kFinaleTime);
        count(1);
    }
    // The last day gets the longest show whatever its sum. On the others 499,999 coins are a small
    // win and exactly 500,000 a big one.
    const Celebration show = isLast                         ? Celebration{MEGA, SND_MEGAWIN, 10}
                             : mReward.GetCoins() < kBigWin ? Celebration{SMALL, SND_NUMSTART, 2.5f}
                                                            : Celebration{BIG, SND_BIGWIN, 4.5f};
    StartCelebration(show);
    TweenValue(this, 0, 1, show.seconds, [this](float part) { WriteWin(part); }).SetEase(Ease::Linear);
    co_await Seconds(show.seconds);
    WriteWin(1);
    EndCelebration(show);

    co_await Seconds(kStandTime);
    // Heights are relative to the score's place at -180: it rises to -139 while growing, then
    // sinks back while it shrinks and fades.
    auto move = [this](float height, float scale) {
        if (!mBigText) return;
        TweenY(mBigText.Get(), kBigScoreY + height, kFadeTime).SetEase(Ease::OutQuint);
        TweenScale(mBigText.Get(), scale, kFadeTime).SetEase(Ease::OutQuint);
    };
    move(41, 1.2f);
    co_await Seconds(kFadeTime);
    move(0, 0.8f);
    CUIUtil::FadeText(mBigScore.Get(), 0, kFadeTime);
    co_await Seconds(kFadeTime);
    Collect();
}

void CQuorrin::StartCelebration(const Celebration& show) {
    CUIUtil::Show(mBigText, true);
    if (mBigText) CUIUtil::SetPosWithScale(mBigText.Get(), 0, kBigScoreY, 1, 1);
    // A small win plays the short shower with a looping count sound; the two larger ones run their
    // shower until EndCelebration stops it.
    if (mCoins[show.coins])
        show.coins == SMALL ? mCoins[SMALL]->PlayShort(false) : mCoins[show.coins]->Play();
    mSounds.Play(show.start);
    if (show.coins == SMALL) return mSounds.Play(SND_NUM, true);
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->PlayBigwinCoin();
}

void CQuorrin::EndCelebration(const Celebration& show) {
    if (show.coins == SMALL) {
        mSounds.Stop(SND_NUM);
        return mSounds.Play(SND_NUMEND);
    }
    // The opening sound of a larger win is not stopped here but in Collect, after the score has
    // faded.
    if (mCoins[show.coins]) mCoins[show.coins]->Stop();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->StopBigwinCoin();
}

// The last day's goes to the grand total, the others' come to the days before.
void CQuorrin::WriteWin(float part) {
    // Multiplied as double because a float holds only about seven digits, too few for large wins.
    const auto counted = int64_t(double(mReward.GetCoins()) * double(part));
    Write(mBigScore, "{0:n0}", counted);
    if (mDay == kLastDay)
        Write(mGrandTotal, "{0:n0}", counted);
    else
        Write(mSubTotal, "{0:n0}", Week().GetQuorrinSubTotal(mDay - 1) + counted);
}

void CQuorrin::Collect() {
    CUIUtil::Show(mBigText, false);
    // Going idle enables the close button again, now that the result has been played.
    SetMode(QM_IDLE);
    mSounds.Stop(SND_BIGWIN);
    mSounds.Stop(SND_MEGAWIN);
    CUIUtil::Show(Owner(), "PanelBetting/ImageHandClose", true);
    // The reward is moved out, so nothing after this may read mReward.
    TakeCoinsFromCentre(std::move(mReward));
}
