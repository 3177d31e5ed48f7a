#include "social/cong_banner.h"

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
constexpr int kPictureSize = 55;

PictureRef FindPicture(std::string_view atlas, std::string_view name) {
    std::shared_ptr<const Atlas> pictures = Resources::LoadAtlas(atlas);
    return pictures ? pictures->GetSprite(name) : nullptr;
}

}  // namespace

CCongBanner::CCongBanner(Object* banner, const CPanel& bar, OnCongratulate congratulate)
    : mBar(bar), mBanner(banner) {
    mPicture.SetTarget(CUIUtil::FindImage(banner, "ImageUser"));
    Ref<Object> button = CUIUtil::FindChild(banner, "ButtonCong");
    CUIUtil::AddButtonListener(button.Get(), {&bar, [this, button, congratulate = std::move(congratulate)] {
                                                  PlayClick();
                                                  congratulate(mInfo, button.Get());
                                                  Hide();
                                              }});
}

void CCongBanner::Set(const CBigwinLog& row) {
    mInfo = row;
    const ScreenFit& fit = CGameManager::GetInstance()->GetFit();
    mBanner->SetPosition(Vec2{fit.HalfWidth(), -fit.HalfHeight()} - kBannerCorner);
    CUIUtil::SetText(mBanner.Get(), "TextName", row.name);
    CUIUtil::SetText(mBanner.Get(), "TextCoin",
                     row.tp == CBigwinLog::TYPE_BIGWIN    ? CNumberUtil::GetFormattedCredit(row.tw)
                     : row.tp == CBigwinLog::TYPE_RICHEST ? CNumberUtil::GetFormattedCredit2(row.tw)
                                                          : "");
    mPicture.ShowPlayer(&mBar, row.userId, kPictureSize, nullptr);
    ShowGame(row.gc);
    CUIUtil::Show(mBanner, true);
    if (Animator* ani = mBanner->Get<Animator>()) ani->Play("onani");
    mOn = true;
    mPassedTime = 0;
}

void CCongBanner::ShowGame(int gameCode) {
    CUIUtil::ChangeImageSprite(CUIUtil::FindImage(mBanner.Get(), "ImageGame"),
                               FindPicture("bgatlas", Format("g{0}", gameCode)));
    CUIUtil::ChangeImageSprite(CUIUtil::FindImage(mBanner.Get(), "ImageGameName"),
                               FindPicture("titles", Format("t{0}", gameCode)));
}

void CCongBanner::Update(float seconds) {
    mPassedTime += seconds;
    if (mOn && mPassedTime >= kLifeTime) Hide();
}

void CCongBanner::Hide() {
    mOn = false;
    CUIUtil::Show(mBanner, false);
}
