/*
 * Draws one place of the tournament's panel and keeps pictures of players from one report to the
 * next. Set chooses marks, colours and texts; ShowPicture asks the TMPictures store first and
 * loads the picture only when it isn't there, adding it once it has come. The store is held by
 * reference and can be shared by several places.
 */
#include "social/tm_ranker_ui.h"

#include <algorithm>

#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"

namespace {

constexpr size_t kMostPictures = 10;
constexpr int kRankerPictureSize = 54;
constexpr Color kOwnRankColor = Color::Hex(0x14f1ff), kOtherRankColor = Color::Hex(0xa785ff);

}  // namespace

PictureRef TMPictures::Find(std::string_view userId) const {
    auto found = std::ranges::find(mPictures, userId, &Entry::userId);
    return found == mPictures.end() ? nullptr : found->picture;
}

void TMPictures::Add(const std::string& userId, PictureRef picture) {
    // Entries stand in the order they were added, so the eleventh pushes out the oldest one.
    // Finding a picture doesn't make it younger.
    if (mPictures.size() == kMostPictures) mPictures.erase(mPictures.begin());
    mPictures.push_back({userId, std::move(picture)});
}

CTMRankerUI::CTMRankerUI(Object* row, const CPanel& panel, const MiniIconList& icons, TMPictures& pictures)
    : mPanel(panel),
      mIcons(icons),
      mPictures(pictures),
      mRow(row),
      mImage(CUIUtil::FindImage(row, "Icon/ImageIcon")) {
    mPicture.SetTarget(mImage.Get());
}

void CTMRankerUI::Set(const CTournamentRanking* ranker) {
    const Object* row = mRow.Get();
    // A place counts only with a score: place 2 with score 0 is shown as unranked. It also implies
    // that ranker isn't null, which the texts below rely on.
    bool isRanked = ranker && ranker->score >= 1 && ranker->ranking > 0;
    bool isMine = ranker && CAccountInfo::GetInstance().IsMyId(ranker->userId);
    CUIUtil::Show(row, "ImageSelf", isMine);
    CUIUtil::Show(row, "Icon/ImageBg1", !isMine);
    CUIUtil::Show(row, "Icon/ImageBg2", isMine);
    // Of these four images exactly one shows, picked by the pair isRanked and isMine.
    CUIUtil::Show(row, "ImageSharpUser", isRanked && !isMine);
    CUIUtil::Show(row, "ImageSharpSelf", isRanked && isMine);
    CUIUtil::Show(row, "ImageNoRank", !isRanked && !isMine);
    CUIUtil::Show(row, "ImageWin", !isRanked && isMine);
    if (Text* rank = CUIUtil::FindText(row, "TextRank"))
        rank->SetColor(isMine ? kOwnRankColor : kOtherRankColor);
    CUIUtil::SetText(row, "TextRank", isRanked ? std::to_string(ranker->ranking) : "");
    CUIUtil::SetText(row, "TextScore", isRanked ? CNumberUtil::GetFormattedCreditShort(ranker->score) : "");
    ranker ? ShowPicture(*ranker) : mPicture.Clear();
}

void CTMRankerUI::ShowPicture(const CTournamentRanking& ranker) {
    if (PictureRef known = mPictures.Find(ranker.userId)) return mPicture.Show(std::move(known));
    // An icon that is drawn by lot would change with every report.
    PictureRef guestIcon = ranker.gameKey < 0 ? nullptr : FindGuestIcon(mIcons, ranker.gameKey);
    mPicture.ShowPlayer(&mPanel, ranker.userId, kRankerPictureSize, std::move(guestIcon),
                        {&mPanel, [this, id = ranker.userId] {
                             // The id is a copy because ranker may be gone when the picture comes;
                             // RefreshRankers passes a local for the waiting player. Find is asked
                             // again since the same player may have been added meanwhile, and Add
                             // doesn't look for duplicates.
                             if (mImage && !mPictures.Find(id)) mPictures.Add(id, mImage->GetPicture());
                         }});
}
