/*
 * Fills a fixed set of rows from the list of past winners and pops the list up. The rows are
 * reused, so Fill writes day, name and numbers in both of its branches, and old entries don't
 * linger.
 */
#include "events/lotto_past_win_popup.h"

#include "base/format.h"
#include "events/lotto_grid.h"
#include "foundation/ui_util.h"
#include "shell/panel.h"

namespace {

constexpr int kPictureSize = 33;

// The blanks keep the names in line with those that have a picture.
constexpr const char *kGuest = "GUEST       ", *kNobody = "NO WINNER       ";

}  // namespace

void CLottoPastWinPopup::OnWake() {
    for (size_t i = 0; i < mUserList.size(); ++i) {
        mUserList[i].root = CUIUtil::FindChild(Owner(), Format("ImageUser{0}", i + 1));
        mUserList[i].picture.SetTarget(
            CUIUtil::FindImage(mUserList[i].root.Get(), "ImageIconBg/ImageMask/ImageIcon"));
    }
}

void CLottoPastWinPopup::Open(const CLottoResult& lotto) {
    for (size_t i = 0; i < mUserList.size(); ++i)
        Fill(mUserList[i], i < lotto.winner.size() ? &lotto.winner[i] : nullptr);
    CUIUtil::Show(Owner(), true);
    PopIn(Owner());
}

void CLottoPastWinPopup::Fill(Row& row, const CLottoWinnerInfo* winner) {
    const Object* root = row.root.Get();
    // A gameKey of -1 stands for a draw that nobody won; it still has a day and numbers to show.
    const bool isKnown = winner && winner->gameKey != -1 && !winner->userId.empty();
    const bool hasPicture = isKnown && !winner->IsGuest();
    CUIUtil::Show(root, "ImageIconBg", hasPicture);
    // Without a picture the frame is hidden, so an old image left in it doesn't matter.
    if (hasPicture) row.picture.Load(this, winner->userId, kPictureSize, kPictureSize);
    if (!winner) {
        CUIUtil::SetText(root, "TextDay", "...");
        CUIUtil::SetText(root, "TextName", "...");
        return WriteLottoNumbers(root, "TextNum{0}", {});
    }
    CUIUtil::SetText(root, "TextDay", Format("{0}.{1}", winner->GetMonthString(), winner->GetDayString()));
    // A winner with an id who is a guest reads GUEST; one without an id reads NO WINNER.
    CUIUtil::SetText(root, "TextName", hasPicture ? winner->userName : isKnown ? kGuest : kNobody);
    WriteLottoNumbers(root, "TextNum{0}", winner->Chosen());
}
