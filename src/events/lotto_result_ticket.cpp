/*
 * Shows one ticket of the result page: its chosen numbers, a badge for the matches and one for the
 * prize. On a claim the prize badge flies to the button and then reports back. Open must undo that
 * flight, since the same ticket is used again.
 */
#include "events/lotto_result_ticket.h"

#include "base/format.h"
#include "engine/motion/tween.h"
#include "foundation/asset_info.h"
#include "foundation/ui_util.h"

namespace {

constexpr Vec2 kWinPlace = {0, -11.2f};
constexpr float kGetTime = 0.6f;

// By rank: from all five numbers down to one.
constexpr const char *kMatches[] = {"m5", "m4", "m3", "m2", "m1"}, *kNoMatch = "no match copy";
// Rank 1 takes index 0, "mw5"; a rank outside 1 to 5 takes the picture for no win.
constexpr const char *kWins[] = {"mw5", "mw4", "mw3", "mw2", "mw1"}, *kNoWin = "mwn";

void ShowBadge(const Ref<Image>& badge, const CAssetInfo& asset, const char* name) {
    if (!badge) return;
    badge->SetPicture(asset.LoadSprite(Format("lottoat/{0}", name)));
    badge->SetNativeSize();
}

}  // namespace

void CLottoResultTicket::OnWake() {
    mGrid.Init(Owner());
    mGrid.Enable(false);
    mMatch = CUIUtil::FindImage(Owner(), "ImageNum/ImageMatch");
    mWin = CUIUtil::FindImage(Owner(), "ImageNum/ImageWin");
}

void CLottoResultTicket::Open(const CLottoReward* reward, const CAssetInfo& asset, int draw) {
    CUIUtil::Show(Owner(), reward != nullptr);
    if (!reward) return;
    const bool hasRank = reward->rank >= 1 && reward->rank <= int(std::size(kMatches));
    ShowBadge(mMatch, asset, hasRank ? kMatches[reward->rank - 1] : kNoMatch);
    // The page shows the numbers of a single draw, so matches are marked just on tickets of that
    // draw.
    CUIUtil::Show(mMatch, reward->lottoSerial == draw);
    ShowBadge(mWin, asset, hasRank ? kWins[reward->rank - 1] : kNoWin);
    mGrid.Mark(reward->Chosen());
    if (!mWin) return;
    // A flight still running would go on moving the badge after it is put back.
    KillTweens(mWin->Owner());
    CUIUtil::Show(mWin, true);
    mWin->Owner()->SetPosition(kWinPlace);
}

void CLottoResultTicket::StartGetAni(const Object* target, Callback<> callback) {
    // The callback runs even without a flight, as the payout hangs on it.
    if (!mWin || !target) return callback();
    Object* badge = mWin->Owner();
    // The tween moves the badge within its parent, so the target's world position is converted
    // first.
    Vec2 place = badge->Parent()->FromWorld(target->WorldPosition());
    TweenPosition(badge, place, kGetTime).SetEase(Ease::OutQuint).OnDone(this, [this, callback] {
        CUIUtil::Show(mWin, false);
        callback();
    });
}
