/*
 * Runs two timed loops from OnUpdate. One polls for news of other players and shows the rows one
 * at a time in the banners; the other, active during a period that starts at a first login or when
 * the player's own win is sent, polls for congratulations and gives them to free icons. Each loop
 * keeps a list with the index of its next row and asks for a new list when the old one is used up.
 * The loops affect each other: a period stops the polling for news, and a banner on screen holds
 * back the polling for congratulations.
 */
#include "social/bigwin_cong_ui.h"

#include <algorithm>

#include "base/format.h"
#include "foundation/ui_util.h"
#include "gamedata/bigwin_manager.h"
#include "net/account_info.h"
#include "net/game_configure_manager.h"
#include "shell/scene/game_manager.h"
#include "social/panel_request.h"

namespace {

// The order counts: a row's tp is the index into the banners built from this list, so tp 1 shows
// in TopPlayer.
constexpr const char* kBanners[] = {"BigwinInfo", "TopPlayer", "Richest"};
constexpr int kIcons = 6;
constexpr float kPollInGame = 3, kPollInLobby = 5, kCongPoll = 0.75f;
constexpr float kCongTime = 10, kGreetingTime = 30;
constexpr int kNewsOfGames = 0, kNewsOfLobby = 1;

CBigwinManager& Feed() {
    return CBigwinManager::GetInstance();
}

bool IsWanted() {
    return CGameConfigureManager::GetInstance().IsCongOn();
}

}  // namespace

void CBigwinCongUI::OnWake() {
    for (const char* name : kBanners)
        mBanners.push_back(std::make_unique<CCongBanner>(
            CUIUtil::FindChild(Owner(), name), *this,
            [this](const CBigwinLog& row, const Object* button) { Congratulate(row, button); }));
    for (int i = 1; i <= kIcons; ++i)
        mCongIcons.push_back(std::make_unique<CCongIcon>(
            CUIUtil::FindChild(Owner(), Format("BigwinCong/ImageCong{0}", i)), *this));
    Feed().SetSendCongCallback({this, [this](bool, Reward reward) { OnCongReward(std::move(reward)); }});
}

void CBigwinCongUI::OnStart() {
    // This period starts without a win being sent, and lasts 30 seconds instead of 10.
    if (CAccountInfo::GetInstance().firstLogin) StartPeriod(Period::Greeting);
}

void CBigwinCongUI::OnUpdate(float seconds) {
    UpdateNews(seconds);
    UpdateCongs(seconds);
}

void CBigwinCongUI::Reposition() {
    if (IsBannerOn()) mBanner->Reposition();
}

// News of others, one after the other

void CBigwinCongUI::UpdateNews(float seconds) {
    // Runs before the check below, so a banner whose time ends in this frame makes room for the
    // next row at once.
    if (mBanner) mBanner->Update(seconds);
    if (IsBannerOn()) return;
    if (mNextBigwin < mBigwinList.size()) return ShowNext();
    // Rows already loaded are still shown during a period; just the loading of more waits.
    if (mPeriod != Period::None) return;
    mPollTime += seconds;
    if (mPollTime >= (mOnPlayGame ? kPollInGame : kPollInLobby)) LoadBigwin();
}

void CBigwinCongUI::ShowNext() {
    // The index moves on before the kind is checked. A row with tp -1 or 3 is thus skipped, and
    // the next frame tries the one after it instead of meeting the same row again.
    const CBigwinLog& row = mBigwinList[mNextBigwin++];
    mPollTime = 0;
    if (row.tp < 0 || row.tp >= int(mBanners.size())) return;
    mBanner = mBanners[size_t(row.tp)].get();
    mBanner->Set(row);
}

void CBigwinCongUI::LoadBigwin() {
    // Reset before the checks, so a refused attempt waits a full pause and is not repeated each
    // frame.
    mPollTime = 0;
    if (!IsWanted() || Feed().IsBigwinListLoading()) return;
    Feed().LoadBigwinList(mOnPlayGame ? kNewsOfGames : kNewsOfLobby,
                          {this, [this](bool success, CBigwinList list) {
                               if (!success) return;
                               mBigwinList = std::move(list.listBigwin);
                               mNextBigwin = 0;
                           }});
}

void CBigwinCongUI::Congratulate(const CBigwinLog& row, const Object* button) {
    Feed().RequestSendCong(
        row.tp == CBigwinLog::TYPE_BIGWIN ? CBigwinManager::CONG_BIGWIN : CBigwinManager::CONG_PLAYER,
        CAccountInfo::GetInstance().id, row.bid);
    // Kept for OnCongReward, which gets the reward through a callback and has no button at hand.
    mCongBtnPos = CGameManager::GetInstance()->WorldToGame(button->WorldPosition());
}

void CBigwinCongUI::OnCongReward(Reward reward) {
    if (reward.Book() > 0) CGameManager::GetInstance()->ShowCoinGet(mCongBtnPos, 0.4f, 0.2f);
}

// Congratulations for the player

void CBigwinCongUI::SendBigwin(int gameCode, int64_t totalBet, int64_t totalWin) {
    // A win that comes during a running period is dropped, not queued.
    if (mPeriod != Period::None || Feed().CheckBigwinSend()) return;
    StartPeriod(Period::Congratulations);
    Feed().SendBigwin(gameCode, totalBet, totalWin);
}

void CBigwinCongUI::StartPeriod(Period period) {
    mPeriod = period;
    mPeriodTime = mCongPollTime = 0;
    // List and index are reset together, so rows left from an earlier period don't show in this
    // one.
    mCongList.clear();
    mNextCong = 0;
}

void CBigwinCongUI::UpdateCongs(float seconds) {
    // Comes before the period check, so icons still on screen run on after the period has ended.
    for (auto& icon : mCongIcons)
        icon->Update(seconds);
    if (mPeriod == Period::None) return;
    ShowCongs();
    // A banner sets the clock back to 0, so polling starts again a full 0.75 seconds after the
    // banner has gone.
    mCongPollTime = IsBannerOn() ? 0 : mCongPollTime + seconds;
    if (mCongPollTime >= kCongPoll) LoadCong();
    mPeriodTime += seconds;
    if (mPeriodTime >= (mPeriod == Period::Greeting ? kGreetingTime : kCongTime)) mPeriod = Period::None;
}

void CBigwinCongUI::LoadCong() {
    mCongPollTime = 0;
    if (!IsWanted() || mNextCong < mCongList.size()) return;
    Feed().LoadCongList({this, [this](bool success, CBigwinCongList list) {
                             if (!success) return;
                             mCongList = std::move(list.listResult);
                             mNextCong = 0;
                         }});
}

void CBigwinCongUI::ShowCongs() {
    for (auto& icon : mCongIcons) {
        // Tested for each icon, as each Set uses up a row. With 8 rows and 6 free icons, 6 are
        // shown and 2 wait until an icon goes off; LoadCong asks for no new list before that.
        if (mNextCong == mCongList.size()) return;
        if (!icon->IsOn()) icon->Set(mCongList[mNextCong++].uId, mPeriod == Period::Greeting);
    }
}
