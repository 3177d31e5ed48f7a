/*
 * Shows two rankings, by net worth and by jackpot, from lists that CPlayerListManager loads.
 * Select raises mWaitData and asks for the list; OnUpdate watches until it is ready, then lowers
 * the flag and fills the rows once. A list that is dropped later raises the flag again, so the
 * open page loads and fills anew. The day's best has its own row on the jackpot page and can be
 * reloaded alone.
 */
#include "social/ranking_ui.h"

#include "gamedata/player_list_manager.h"
#include "lobby/lobby_tables.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

CPlayerListManager& Lists() {
    return CPlayerListManager::GetInstance();
}

}  // namespace

CRankingUI::CRankingUI()
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_RANKING, .popIn = true}),
      mTabs(this, [this](int mode) { Select(mode); }) {}

void CRankingUI::OnWake() {
    // The icons come first, because the row for the day's best is built with them further down.
    mMiniIcons = LobbyTables::LoadGameIcons(GetAsset());
    Object* networth = CUIUtil::FindChild(Owner(), "networth");
    Object* jackpot = CUIUtil::FindChild(Owner(), "jackpot");
    // The order matches Mode: tab 0 is NET_WORTH, tab 1 is JACKPOT.
    mTabs.Add(CUIUtil::FindToggle(Owner(), "Menu/ToggleNetworth"), networth);
    mTabs.Add(CUIUtil::FindToggle(Owner(), "Menu/ToggleJackpot"), jackpot);
    mNetworthItems.Init(CUIUtil::FindChild(networth, "Viewport/Content"),
                        GetAsset()->LoadTemplate("NetworthItem"));
    mJackpotItems.Init(CUIUtil::FindChild(jackpot, "Viewport/Content"),
                       GetAsset()->LoadTemplate("JackpotItem"));
    mDailyTopRanking =
        std::make_unique<CRankingUIItem>(CUIUtil::FindChild(jackpot, "DailyBest"), *this, mMiniIcons);
    mDailyTopRanking->SetDailyBest(nullptr);  // nobody is known yet

    AddClickListener(Owner(), "ButtonClose", {this, [this] { Close(); }});
    AddClickListener(networth, "ButtonGo", {this, [this] {
                                                CUIManager::GetInstance().OpenMission(true);
                                                Delete();
                                            }});
    AddClickListener(jackpot, "ButtonGo", {this, [this] {
                                               CGameManager* scene = CGameManager::GetInstance();
                                               // During a game the button does nothing and the
                                               // panel stays open.
                                               if (scene->IsGamePlaying()) return;
                                               scene->StartRandomGame();
                                               Delete();
                                           }});
}

// On the page where it was left, with the rows that it had.
void CRankingUI::Open() {
    // The first time nothing is selected (-1), and Select does the asking. Later a list is asked
    // for only if the rows were still due when the panel was left.
    if (mTabs.GetSelected() < 0)
        Select(NET_WORTH);
    else if (mWaitData)
        AskForList();
    Show();
}

void CRankingUI::Select(int mode) {
    mTabs.Select(mode);
    CLogManager::GetInstance().SetLog(mode == NET_WORTH ? CLogManager::SC_RANKING_NETWORTH
                                                        : CLogManager::SC_RANKING_JACKPOT);
    // Raised even if the list is ready, so that the OnUpdate(0) below fills the page at once and
    // not an update later.
    mWaitData = true;
    AskForList();
    OnUpdate(0);
}

bool CRankingUI::IsListReady() const {
    return mTabs.GetSelected() == NET_WORTH ? Lists().IsCoinRankerReady() : Lists().IsJackpotUserListReady();
}

bool CRankingUI::IsListWaiting() const {
    return mTabs.GetSelected() == NET_WORTH ? Lists().IsCoinRankgerWaiting()
                                            : Lists().IsJackpotUserListWaiting();
}

// The day's best may have changed since; the rankings stay as they were loaded.
void CRankingUI::AskForList() {
    // A load already on its way is not started twice, so this may be called at any time.
    if (IsListWaiting()) return;
    if (mTabs.GetSelected() == NET_WORTH) {
        // No callback is given: OnUpdate sees for itself when the list is ready.
        if (!IsListReady()) Lists().LoadCoinRanker({});
        return;
    }
    if (!IsListReady())
        Lists().LoadJackpotUserList({});
    else if (Lists().GetDailyJackpotRecvTime() > CPlayerListManager::kDailyIsFresh)
        Lists().LoadDailyJackpotOnly({this, [this](bool success) {
                                          // After a failure the row keeps the day's best that it
                                          // had.
                                          if (success)
                                              mDailyTopRanking->SetDailyBest(Lists().GetDailyJackpotUser());
                                      }});
}

void CRankingUI::OnUpdate(float seconds) {
    mWaitData |= !IsListReady();  // A new day or the player's best win has dropped it.
    if (!mWaitData) return;
    if (!IsListReady()) {
        // While the list is missing mRepeat decides when to ask again, so a failed load is not
        // followed by a new one on every update.
        if (mRepeat.IsOver(seconds, IsListWaiting())) AskForList();
        return;
    }
    // One fill for each time the flag was raised; otherwise the rows would be written on every
    // update.
    mWaitData = false;
    Fill();
}

void CRankingUI::Fill() {
    bool isNetworth = mTabs.GetSelected() == NET_WORTH;
    // Both rankings use the same row and entry types, so only the source and the target differ.
    RowList<CRankingUIItem>& items = isNetworth ? mNetworthItems : mJackpotItems;
    items.Begin();
    for (const CCoinRank& ranker : isNetworth ? Lists().GetCoinRankList() : Lists().GetJackpotRankerList())
        items.Add(*this, mMiniIcons).SetRanker(ranker);
    items.End();
    if (!isNetworth) mDailyTopRanking->SetDailyBest(Lists().GetDailyJackpotUser());
}
