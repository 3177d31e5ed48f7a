/*
 * Fills one row of a ranking list, either with a ranked player or with the winner of a daily
 * jackpot. SetRanker and SetDailyBest write the texts, then leave medals, guest mark and picture
 * to ShowPlayer and the game's icon to ShowGame. The panel and the icon list are kept as
 * references, so both must outlive the item.
 */
#include "social/ranking_ui_item.h"

#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"

namespace {

constexpr int kRankingPictureSize = 60;
constexpr int64_t kNobody = -1;  // the game key of an empty row
constexpr int kLastOrdinal = 9;  // places beyond are plain numbers

}  // namespace

CRankingUIItem::CRankingUIItem(Object* row, const CPanel& panel, const MiniIconList& gameIcons)
    : mPanel(panel), mGameIcons(gameIcons), mRow(row) {
    mPicture.SetTarget(CUIUtil::FindImage(row, "ImageUser/Image"));
    // Stays null for a row without an "Image" child. ShowEmpty and ShowGame use that null to tell
    // a plain ranking row from one of a jackpot.
    if (Object* game = row ? row->Find("Image") : nullptr) mGame = game->Get<Image>();
}

void CRankingUIItem::SetRanker(const CCoinRank& ranker) {
    if (ranker.gameKey == kNobody) return ShowEmpty();
    const Object* row = mRow.Get();
    // Place 9 still goes through GetRankingString, place 10 is written as "10".
    CUIUtil::SetText(row, "TextRank",
                     ranker.ranking <= kLastOrdinal ? CNumberUtil::GetRankingString(ranker.ranking)
                                                    : std::to_string(ranker.ranking));
    CUIUtil::SetText(row, "TextName", ranker.name);
    CUIUtil::SetText(row, "TextCoin", CNumberUtil::GetNumber(ranker.coin));
    ShowPlayer(ranker.userId, ranker.IsGuest(), ranker.ranking);
    ShowGame(ranker.gamecode);
}

void CRankingUIItem::SetDailyBest(const CDailyJackpotUserInfo* winner) {
    const Object* row = mRow.Get();
    CUIUtil::SetText(row, "TextName", winner ? winner->nm : "...");
    CUIUtil::SetText(row, "TextCoin", winner ? CNumberUtil::GetNumber(winner->cn) : "-");
    // The winner is passed on as place 1 and so gets ImageRank1 unless he is a guest. Without a
    // winner, place 0 shows no medal at all.
    ShowPlayer(winner ? winner->uid : "", winner && winner->IsGuest(), winner ? 1 : 0);
    ShowGame(winner ? winner->gc : 0);
}

// Only the rows of the jackpots have a game.
void CRankingUIItem::ShowEmpty() {
    const Object* row = mRow.Get();
    CUIUtil::SetText(row, "TextRank", "-");
    CUIUtil::SetText(row, "TextName", mGame ? "..." : CAccountInfo::GetInstance().shortName);
    CUIUtil::SetText(row, "TextCoin", mGame ? "-" : "");
    ShowPlayer("", false, 0);
    ShowGame(0);
}

void CRankingUIItem::ShowPlayer(const std::string& userId, bool isGuest, int ranking) {
    const Object* row = mRow.Get();
    CUIUtil::Show(row, "ImageRank1", !isGuest && ranking == 1);
    CUIUtil::Show(row, "ImageRank2", !isGuest && ranking == 2);
    CUIUtil::Show(row, "ImageRank3", !isGuest && ranking == 3);
    CUIUtil::Show(row, "ImageGuest", isGuest);
    // With an empty id and no guest, all five images are hidden, which is how an empty row looks.
    CUIUtil::Show(row, "ImageUser", !isGuest && !userId.empty());
    mPicture.ShowPlayer(&mPanel, userId, kRankingPictureSize, nullptr);
}

void CRankingUIItem::ShowGame(int gameCode) {
    if (!mGame) return;
    PictureRef icon = FindMiniIcon(mGameIcons, gameCode);
    // The test must come before the move below, which leaves icon empty.
    CUIUtil::Show(mGame, icon != nullptr);
    mGame->SetPicture(std::move(icon));
}
