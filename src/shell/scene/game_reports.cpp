/*
 * Carries out what running games report and ask for, passing it on to the main scene, its
 * GameRunner, the hub of panels or a manager. A win first feeds the achievements, then the feed of
 * big wins and the tournament if it qualifies. Between calls it keeps the total bet and the
 * hot-time bonus, which OnBigwinStart fixes, OnBigwinEnd shows and ClearBigwinHotTime ends. Calls
 * that go through the scene need it to exist.
 */
#include "shell/scene/game_reports.h"

#include "gamedata/achievement_manager.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/player_list_manager.h"
#include "gamedata/tournament_manager.h"
#include "net/facebook_manager.h"
#include "net/url_info.h"
#include "net/user_data.h"
#include "rules/game_codes.h"
#include "shell/scene/game_manager.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"

namespace {

// In whole bets, as OnWin divides integers: at a bet of 1,000 a win of 24,999 gives 24 and stays
// out, 25,000 gives 25 and goes in.
constexpr int64_t kFeedRatio = 25;

// How much a win counts in a tournament, by total bets up to a limit.
struct ScoreStep {
    int64_t maxBet;
    int factor;
};
// Must stay sorted by maxBet, since the first step that fits is taken. The limits are inclusive: a
// bet of 50,000 counts 1100, one of 50,001 counts 1200.
constexpr ScoreStep kScoreSteps[] = {
    {5'000, 1000},      {50'000, 1100},     {500'000, 1200},     {5'000'000, 1300},
    {10'000'000, 1400}, {50'000'000, 1500}, {500'000'000, 1600},
};
constexpr int kHighestFactor = 1650;

CGameManager& Scene() {
    return *CGameManager::GetInstance();
}

}  // namespace

// The game's life

void GameReports::OnGameStarted(bool error) {
    Scene().Game().OnGameStarted(error);
}

void GameReports::StopGame() {
    Scene().StopGame();
}

void GameReports::OnGameDone() {
    Scene().Game().OnGameDone();
}

void GameReports::ChangeSleepStatus(bool neverSleep) {
    Scene().ChangeSleepStatus(neverSleep);
}

// Spins and wins

void GameReports::OnSpin(int, int64_t totalBet, bool freeSpin) {
    // Free spins are remembered too, but the vault takes its share of paid bets alone.
    mTotalBet = totalBet;
    CAchievementManager::GetInstance().OnSpinMaster();
    if (totalBet > 0 && !freeSpin) CUserData::GetInstance().CalcVaultCredit(totalBet);
}

void GameReports::OnAllin(int) {
    CAchievementManager::GetInstance().OnAllIn();
}

void GameReports::OnFreeGame(int) {
    CAchievementManager::GetInstance().OnFreeGame(1);
}

void GameReports::OnWin(int gameCode, int64_t win, int64_t totalBet) {
    mTotalBet = totalBet;
    CAchievementManager::GetInstance().OnGetWin(win);
    const GameRunner& game = Scene().Game();
    // The achievement above counts wins of any game; blackjack goes no further, and video poker
    // reaches the feed but not the tournament. A bet of 0 must stop here, as the next line divides
    // by it.
    if (!game.IsPlaying() || game.GetCode() == kBlackjackCode || totalBet <= 0) return;
    if (win / totalBet >= kFeedRatio) Hub().OnBigwin(gameCode, totalBet, win);
    if (game.GetCode() != kVideoPokerCode) ReportTournament(win, totalBet);
}

void GameReports::ReportTournament(int64_t win, int64_t totalBet) {
    CTournamentManager& tournament = CTournamentManager::GetInstance();
    if (!tournament.IsPlayerTMRunning() || !tournament.IsTournamentOn()) return;
    // The spin counts even if its score is too low to send: a win of 4 at a bet of 5,000 gives
    // 0.8, cut to 0.
    tournament.IncSpin();
    int64_t score = GetTournamentScore(win, totalBet);
    if (score >= 1) tournament.UpdateScore(totalBet, score);
}

// Win per bet times the step's factor, cut to a whole number: a win of 100,000 at a bet of 50,000
// gives 2 * 1100 = 2200. Bets above the last limit keep kHighestFactor.
int64_t GameReports::GetTournamentScore(int64_t win, int64_t totalBet) {
    if (totalBet <= 0) return 0;
    int factor = kHighestFactor;
    for (const ScoreStep& step : kScoreSteps) {
        if (totalBet > step.maxBet) continue;
        factor = step.factor;
        break;
    }
    return int64_t(double(win) / double(totalBet) * factor);
}

void GameReports::OnNotEnoughCredit() {
    Scene().OpenShop();
}

void GameReports::OnShare(int gameCode, int64_t credit) {
    CFacebookManager::GetInstance().ShareLink(CURLInfo::GetShareBigwin(gameCode, credit));
}

void GameReports::SaveJackpot(int gameCode, int betIndex, int64_t win, int64_t totalBet) {
    CPlayerListManager::GetInstance().SaveJackpot(gameCode, betIndex, win, totalBet);
}

// Hot times

bool GameReports::CheckBigwinHotTime() {
    const CHotTimeManager& hotTime = CHotTimeManager::GetInstance();
    return hotTime.IsUserHotTimeReady() && hotTime.IsUserHotTimeEnabled() &&
           hotTime.GetUserHottimeInfo() == CHotTimeManager::HT_MULTIPLIER;
}

void GameReports::OnBigwinStart(bool hotTime, int64_t credit) {
    ClearBigwinHotTime();  // The popup of the last one may never have come.
    CAchievementManager::GetInstance().OnBigWin();
    mOnBigwinHotTime = hotTime && CheckBigwinHotTime();
    // Fixed for the whole big win, so OnBigwinEnd uses the same scale even if the hot time runs
    // out meanwhile.
    mBigwinHotTimeScale = mOnBigwinHotTime ? CHotTimeManager::GetInstance().GetHotTimeBonusPer() : 0;
    if (mOnBigwinHotTime)
        CHotTimeManager::GetInstance().KeepBonus(Scene().GetCurrentGameCode(), mTotalBet, credit,
                                                 mBigwinHotTimeScale);
}

void GameReports::OnBigwinEnd(bool hotTime, int gameCode, int64_t totalBet, int64_t credit) {
    // No popup without a start that earned the bonus, nor once the kept bonus has been claimed in
    // between.
    if (!hotTime || !mOnBigwinHotTime || !CHotTimeManager::GetInstance().IsBonusKept()) return;
    CHotTimeManager::GetInstance().KeepBonus(gameCode, totalBet, credit, mBigwinHotTimeScale);
    Hub().OpenHotTimeReward(gameCode, totalBet, credit, float(mBigwinHotTimeScale));
}

// GameRunner calls this at both ends of a game too, so no bonus passes over into the next one.
void GameReports::ClearBigwinHotTime() {
    CHotTimeManager::GetInstance().ClaimKeptBonus({});
    mOnBigwinHotTime = false;
    mBigwinHotTimeScale = 0;
}

float GameReports::GetUserBrimselBonusPer() {
    return CHotTimeManager::GetInstance().GetUserBrimselBonusPer();
}

void GameReports::OnHotTimeFlameStart() {
    if (CUITop* top = Hub().GetTopUI()) top->OnHotTimeCoinOn();
}

void GameReports::OnHotTimeFlameEnd() {
    if (CUITop* top = Hub().GetTopUI()) top->OnHotTimeCoinOff();
}

// What a game opens

void GameReports::ShowCoinGet(Vec2 from) {
    Scene().ShowCoinGet(Scene().WorldToGame(from));
}

void GameReports::OpenBigwin(BIGWIN_MODE mode, int64_t credit, bool showPellomar, OnRequestResult5 callback) {
    Hub().OpenBigwin(mode, credit, showPellomar, std::move(callback));
}

void GameReports::OpenFreespin(bool more, int count, OnRequestResult5 callback) {
    Hub().OpenFreespin(more, count, std::move(callback));
}

void GameReports::OpenMessageBox2(int64_t code, Callback<bool> callback, std::string_view title,
                                  std::string_view text, std::string_view yes, std::string_view no) {
    // The views may not outlive this call, so the box gets strings of its own.
    Hub().Ask({code, std::move(callback), std::string(title), std::string(text), std::string(yes),
               std::string(no)});
}

void GameReports::CloseMenus() {
    Hub().CloseMenus();
}

// VIP limits

void GameReports::OpenVipPlan() {
    Hub().OpenVipPlan(false);
}

void GameReports::SetFromVip(bool fromVip) {
    Scene().SetFromVip(fromVip);
}
