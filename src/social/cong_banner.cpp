/*
 * Drives one banner of the feed. Set fills it from a row and shows it, Update counts its time on
 * screen, and Hide takes it off after six seconds or as soon as the player congratulates. The row
 * is copied into mInfo, because the button's listener needs it at the click, long after Set has
 * returned.
 */
#include "social/cong_banner.h"

#include <algorithm>

#include "base/format.h"
#include "base/number_util.h"
#include "engine/bundles/resources.h"
#include "engine/motion/animation.h"
#include "foundation/ui_util.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"

namespace {

constexpr float kLifeTime = 6;            // with the ways in and out, which its animation shows
constexpr Vec2 kBannerCorner{134, -204};  // from the screen's lower right corner
constexpr int kBannerPictureWidth = 55, kBannerPictureHeight = 47;

struct FeedTitle {
    int gameCode;
    const char* name;
};
// The search takes the first match, so the feed's own names must stand before the included table:
// code 4 gives WEXMOOR5 even if the table lists 4 too.
constexpr FeedTitle kFeedTitles[] = {
    // The feed has names of its own for these.
    {4, "WEXMOOR5"},
    {36, "Brasko Hot.."},
    {44, "Tens or Higher"},
    {45, "Tens or Higher"},
#define TITLE(title, code, bundle, name) {code, name},
#include "titles/all_titles.inc"
#undef TITLE
};

PictureRef FindPicture(std::string_view atlas, std::string_view name) {
    std::shared_ptr<const Atlas> pictures = Resources::LoadAtlas(atlas);
    return pictures ? pictures->GetSprite(name) : nullptr;
}

}  // namespace

CCongBanner::CCongBanner(Object* banner, const CPanel& bar, OnCongratulate congratulate)
    : mBar(bar), mBanner(banner) {
    mPicture.SetTarget(CUIUtil::FindImage(banner, "ImageUser"));
    Ref<Object> button = CUIUtil::FindChild(banner, "ButtonCong");
    // Congratulating comes before hiding, as the callback reads the button's position while the
    // banner is still up.
    CUIUtil::AddButtonListener(button.Get(), {&bar, [this, button, congratulate = std::move(congratulate)] {
                                                  PlayClick();
                                                  congratulate(mInfo, button.Get());
                                                  Hide();
                                              }});
}

void CCongBanner::Set(const CBigwinLog& row) {
    mInfo = row;
    // Placed anew at each showing, since the screen's fit may have changed while the banner was
    // hidden.
    Reposition();
    CUIUtil::SetText(mBanner.Get(), "TextName", row.name);
    CUIUtil::SetText(mBanner.Get(), "TextCoin",
                     row.tp == CBigwinLog::TYPE_BIGWIN    ? CNumberUtil::GetFormattedCredit(row.tw)
                     : row.tp == CBigwinLog::TYPE_RICHEST ? CNumberUtil::GetFormattedCredit2(row.tw)
                                                          : "");
    // The banner is used again for other players, so without a known picture the former player's
    // has to be cleared.
    if (CUserPicture::IsKnown(row.userId))
        mPicture.Load(&mBar, row.userId, kBannerPictureWidth, kBannerPictureHeight);
    else
        mPicture.Clear();
    if (row.tp == CBigwinLog::TYPE_BIGWIN) ShowGame(row.gc);
    CUIUtil::Show(mBanner, true);
    CUIUtil::PlayState(mBanner.Get(), "onani");
    mOn = true;
    mPassedTime = 0;
}

void CCongBanner::Reposition() {
    const ScreenFit& fit = CGameManager::GetInstance()->GetFit();
    // With half sizes 640 and 360 the corner is (640, -360), and taking off (134, -204) gives
    // (506, -156): 134 to the left and 204 up.
    mBanner->SetPosition(Vec2{fit.HalfWidth(), -fit.HalfHeight()} - kBannerCorner);
}

void CCongBanner::ShowGame(int gameCode) {
    const auto title = std::ranges::find(kFeedTitles, gameCode, &FeedTitle::gameCode);
    if (title == std::end(kFeedTitles)) return;
    // The picture's name is made from the code, so 36 looks for g36 in the atlas.
    CUIUtil::ChangeImageSprite(CUIUtil::FindImage(mBanner.Get(), "ImageGame"),
                               FindPicture("bgatlas", Format("g{0}", gameCode)));
    CUIUtil::SetText(mBanner.Get(), "TextGN", title->name);
}

void CCongBanner::Update(float seconds) {
    mPassedTime += seconds;
    // The time runs on while the banner is hidden, so mOn is tested too; Set starts it from 0
    // again.
    if (mOn && mPassedTime >= kLifeTime) Hide();
}

void CCongBanner::Hide() {
    mOn = false;
    CUIUtil::Show(mBanner, false);
}
