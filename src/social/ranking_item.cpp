/*
 * Writes one row of the medal ranking, for another player or for the account's own. SetInfo and
 * SetMyRanking differ in where the values come from; both pass place, medals and name to Write and
 * then ask for the picture, with a guest icon found by game key.
 */
#include "social/ranking_item.h"

#include "base/player_name.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "net/account_info.h"

namespace {

constexpr int kMedalRowPictureSize = 64;

}  // namespace

CRankingItem::CRankingItem(Object* row, const CPanel& panel, const MiniIconList& guestIcons)
    : mPanel(panel), mGuestIcons(guestIcons), mRow(row) {
    mPicture.SetTarget(CUIUtil::FindImage(row, "ImageIconBg/ImageMask/ImageIcon"));
}

void CRankingItem::SetInfo(const CAchievementRank& info) {
    Write(info.ranking, info.medalCount, CNameUtil::MakeConvertedName(info.userName));
    mPicture.ShowPlayer(&mPanel, info.userId, kMedalRowPictureSize, FindGuestIcon(mGuestIcons, info.gameKey));
}

void CRankingItem::SetMyRanking() {
    const CAchievementManager& ranking = CAchievementManager::GetInstance();
    const CAccountInfo& account = CAccountInfo::GetInstance();
    int place = ranking.GetMyRanking();
    // Place 0 means that the player is not in the ranking, so the medals come from the current
    // count and not from the ranking.
    Write(place, place != 0 ? ranking.GetMyRankingMedal() : ranking.GetCurrentMedalCount(),
          account.shortName);
    mPicture.ShowPlayer(&mPanel, account.id, kMedalRowPictureSize,
                        FindGuestIcon(mGuestIcons, account.gameKey));
}

void CRankingItem::Write(int ranking, int medals, const std::string& name) {
    const Object* row = mRow.Get();
    // The first three places have a picture instead of a number: 2 shows ImageRank2 and no text, 4
    // shows "4" and no picture, and 0 shows "-".
    bool hasMedal = ranking >= 1 && ranking <= 3;
    CUIUtil::Show(row, "ImageRank1", ranking == 1);
    CUIUtil::Show(row, "ImageRank2", ranking == 2);
    CUIUtil::Show(row, "ImageRank3", ranking == 3);
    CUIUtil::SetText(row, "TextRank", ranking == 0 ? "-" : hasMedal ? "" : std::to_string(ranking));
    CUIUtil::SetText(row, "ImageMedal/Text", std::to_string(medals));
    CUIUtil::SetText(row, "TextTitle", name);
}
