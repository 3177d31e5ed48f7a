/*
 * Shows the leader board from lists that CPlayerListManager holds, one set of rows for each tab.
 * Select switches the rows and either fills them or asks for the missing list. The requests carry
 * no callback: Update looks each frame whether the list of the current mode has arrived, and fills
 * the rows then. The day's best jackpot can also be refreshed on its own, with a callback that
 * writes just the last row.
 */
#include "lobby/lobby_ranking.h"

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "gamedata/player_list_manager.h"
#include "lobby/lobby_buttons.h"
#include "lobby/lobby_scene_control.h"
#include "net/log_manager.h"

namespace {

constexpr int kCoinRows = 5, kJackpotRows = 3;
constexpr int kBoardPictureSize = 36;

// Places 4 and 5 of the coin list share the default colour.
Color PlaceColor(int ranking) {
    switch (ranking) {
        case 1:
            return Color::Hex(0xffb300);
        case 2:
            return Color::Hex(0x888699);
        case 3:
            return Color::Hex(0xd66928);
        default:
            return Color::Hex(0x008ee3);
    }
}

void SetOutline(Text* text, Color color) {
    if (!text) return;
    // The style is copied, changed and set again, so that everything but the outline colour stays.
    TextStyle style = text->Style();
    style.outline = color;
    text->SetStyle(style);
}

}  // namespace

// A row

CLobbyRankingItem::CLobbyRankingItem(const Referable* owner, Object* item, int ranking,
                                     const MiniIconList& miniIcons, const MiniIconList& guestIcons)
    : mOwner(owner), mMiniIcons(&miniIcons), mGuestIcons(&guestIcons), mRankingItem(item) {
    // The row keeps pointers to both icon lists, so they must outlive it: one belongs to the
    // scene, the other to the board. Without an item the row stays in its vector with empty refs,
    // and the indexes of the others don't shift.
    if (!item) return;
    mName = CUIUtil::FindText(item, "TextName");
    mCoin = CUIUtil::FindText(item, "TextCoin");
    mIconBg = item->Find("rank");
    if (mIconBg) mUserIcon.SetTarget(CUIUtil::FindImage(mIconBg.Get(), "mask/icon"));
    if (Object* game = item->Find("game")) mGameIcon = game->Get<Image>();
    SetOutline(mName.Get(), PlaceColor(ranking));
    SetOutline(mCoin.Get(), PlaceColor(ranking));
    ClearInfo();
}

void CLobbyRankingItem::Show(bool visible) {
    CUIUtil::Show(mRankingItem, visible);
}

void CLobbyRankingItem::Write(std::string_view name, int64_t coins) {
    // An empty name becomes "guest" and a sum of zero or less a dash, so Write("...", 0) gives the
    // placeholder "..." with "-".
    if (mName) mName->SetText(name.empty() ? "guest" : name);
    if (mCoin) mCoin->SetText(coins > 0 ? CNumberUtil::GetFormattedCredit(coins) : "-");
}

void CLobbyRankingItem::ClearInfo() {
    Write("...", 0);
    CUIUtil::Show(mIconBg, false);
    CUIUtil::Show(mGameIcon, false);
}

void CLobbyRankingItem::SetCoinRanker(const CCoinRank* ranker) {
    ranker ? Write(ranker->name, ranker->coin) : Write("...", 0);
    // ClearInfo has hidden the picture's frame, so it has to be shown again, for an empty place
    // too.
    CUIUtil::Show(mIconBg, true);
    // Only a registered player's picture is loaded by user id. A guest gets one of the guest
    // icons, chosen by gameKey, and an empty place is looked up with -1.
    if (ranker && !ranker->IsGuest())
        mUserIcon.Load(mOwner, ranker->userId, kBoardPictureSize, kBoardPictureSize);
    else
        mUserIcon.Show(FindGuestIcon(*mGuestIcons, ranker ? ranker->gameKey : -1));
}

void CLobbyRankingItem::SetJackpotRanker(const CCoinRank* ranker) {
    ranker ? Write(ranker->name, ranker->coin) : Write("...", 0);
    ShowGame(ranker ? FindMiniIcon(*mMiniIcons, ranker->gamecode) : FindGuestIcon(*mMiniIcons, -1));
}

void CLobbyRankingItem::UpdateFromDailyUser(const CDailyJackpotUserInfo* user) {
    // A day without a winner may come as no record or as one with empty fields; both blank the row
    // and hide its game icon.
    if (!user || user->uid.empty() || user->nm.empty()) return ClearInfo();
    Write(user->nm, user->cn);
    ShowGame(FindMiniIcon(*mMiniIcons, user->gc));
}

void CLobbyRankingItem::ShowGame(PictureRef icon) {
    if (!icon || !mGameIcon) return;
    mGameIcon->SetPicture(std::move(icon));
    CUIUtil::Show(mGameIcon, true);
}

// The board

CLobbyRanking::CLobbyRanking(CLobbySceneControl& scene, const MiniIconList& miniIcons)
    : mScene(scene), mGuestIcons(LoadGuestIcons(scene.GetUIAsset(), "bgatlas", "gicbd")) {
    Object* board = CUIUtil::FindChild(scene.Owner(), "Layer2/jackpot");
    auto addRow = [&](std::vector<CLobbyRankingItem>& rows, const std::string& name, int ranking) {
        // A row is added even when its object isn't found, because the fill methods count on fixed
        // positions.
        rows.emplace_back(&scene, board ? CUIUtil::FindChild(board, name) : nullptr, ranking, miniIcons,
                          mGuestIcons);
    };
    for (int i = 1; i <= kCoinRows; ++i)
        addRow(mCoinRankingItems, Format("crank{0}", i), i);
    for (int i = 1; i <= kJackpotRows; ++i)
        addRow(mJackpotRankingItems, Format("jrank{0}", i), i);
    // The day's best must be added last: FillJackpots and RefreshDaily reach it with back(), and
    // the loop over kJackpotRows stops just before it.
    addRow(mJackpotRankingItems, "jrankDaily", 1);
    // Called directly because OnButtonClick ignores a tab that is already the current mode, as
    // NET_WORTH is from the start.
    Select(NET_WORTH);
}

void CLobbyRanking::OnButtonClick(int buttonId) {
    // The scene sends each button's id to all features, so other ids have to be dropped here.
    if (buttonId != LB_NET_WORTH_TAB && buttonId != LB_JACKPOT_TAB) return;
    Mode mode = buttonId == LB_NET_WORTH_TAB ? NET_WORTH : JACKPOT;
    if (mode == mMode) return;
    Select(mode);
    mScene.SelectTab(LB_NET_WORTH_TAB, mode == NET_WORTH);
    mScene.SelectTab(LB_JACKPOT_TAB, mode == JACKPOT);
    CLogManager::GetInstance().SetLog(mode == NET_WORTH ? CLogManager::SC_LOBBY_NETWORTH
                                                        : CLogManager::SC_LOBBY_JACKPOT);
}

void CLobbyRanking::Select(Mode mode) {
    // The mode is set first, since IsListReady, AskForLists and Fill all choose their list by it.
    mMode = mode;
    for (CLobbyRankingItem& row : mCoinRankingItems)
        row.Show(mode == NET_WORTH);
    for (CLobbyRankingItem& row : mJackpotRankingItems)
        row.Show(mode == JACKPOT);
    mNeedInitRanking = !IsListReady();
    mNeedInitRanking ? AskForLists() : Fill();
    // The separate refresh is for a list that was already there; while the list itself is being
    // asked for, no second request is sent.
    if (mode == JACKPOT && !mNeedInitRanking) RefreshDaily();
}

bool CLobbyRanking::IsListReady() const {
    const CPlayerListManager& lists = CPlayerListManager::GetInstance();
    return mMode == NET_WORTH ? lists.IsCoinRankerReady() : lists.IsJackpotUserListReady();
}

bool CLobbyRanking::IsListWaiting() const {
    const CPlayerListManager& lists = CPlayerListManager::GetInstance();
    return mMode == NET_WORTH ? lists.IsCoinRankgerWaiting() : lists.IsJackpotUserListWaiting();
}

void CLobbyRanking::AskForLists() {
    CPlayerListManager& lists = CPlayerListManager::GetInstance();
    // A request already under way is not repeated. Its result is found by Update, hence the empty
    // callbacks.
    if (!IsListWaiting()) mMode == NET_WORTH ? lists.LoadCoinRanker({}) : lists.LoadJackpotUserList({});
    // Only jackpot rows are blanked. The coin rows keep their last text until FillCoins writes
    // them again.
    for (CLobbyRankingItem& row : mJackpotRankingItems)
        row.ClearInfo();
}

void CLobbyRanking::Update(float seconds) {
    mNeedInitRanking |= !IsListReady();  // A new day or the player's best win has dropped it.
    if (!mNeedInitRanking) return;
    if (!IsListReady()) {
        // Asking again is paced by mRepeat; without it a failing request could be repeated on each
        // frame.
        if (mRepeat.IsOver(seconds, IsListWaiting())) AskForLists();
        return;
    }
    mNeedInitRanking = false;
    Fill();
}

void CLobbyRanking::Fill() {
    mMode == NET_WORTH ? FillCoins() : FillJackpots();
}

void CLobbyRanking::FillCoins() {
    const std::vector<CCoinRank>& ranking = CPlayerListManager::GetInstance().GetCoinRankList();
    // Places beyond the end of the list are written as empty: with three rankers, rows 4 and 5
    // show "..." and "-".
    for (size_t i = 0; i < mCoinRankingItems.size(); ++i)
        mCoinRankingItems[i].SetCoinRanker(i < ranking.size() ? &ranking[i] : nullptr);
}

void CLobbyRanking::FillJackpots() {
    const CPlayerListManager& lists = CPlayerListManager::GetInstance();
    const std::vector<CCoinRank>& ranking = lists.GetJackpotRankerList();
    // Runs over indexes 0 to 2; index 3 is the day's best and is handled below.
    for (size_t i = 0; i < kJackpotRows; ++i)
        mJackpotRankingItems[i].SetJackpotRanker(i < ranking.size() ? &ranking[i] : nullptr);
    // With no ranking at all the last row gets the same placeholder as the others; otherwise a
    // missing daily winner clears it.
    if (ranking.empty())
        mJackpotRankingItems.back().SetJackpotRanker(nullptr);
    else
        mJackpotRankingItems.back().UpdateFromDailyUser(lists.GetDailyJackpotUser());
}

void CLobbyRanking::RefreshDaily() {
    CPlayerListManager& lists = CPlayerListManager::GetInstance();
    // Nothing is sent while the received value is below the limit or a jackpot request is still
    // running.
    if (lists.GetDailyJackpotRecvTime() < CPlayerListManager::kDailyIsFresh ||
        lists.IsJackpotUserListWaiting())
        return;
    lists.LoadDailyJackpotOnly({&mScene, [this](bool success) {
                                    // On failure the row keeps what it showed.
                                    if (success)
                                        mJackpotRankingItems.back().UpdateFromDailyUser(
                                            CPlayerListManager::GetInstance().GetDailyJackpotUser());
                                }});
}
