/*
 * Lets the player dress the avatar, preview costumes and save or buy the look. mSkin holds the
 * choice on screen, while the loaded profile says what is owned and saved; the marks and buttons
 * come from comparing the two. Clicks change mSkin, GetLook() turns it into an avatar code and a
 * price, and SendAvatar() sends the code. On success OnChanged() closes the outfitter, while
 * OnBought() keeps it open with the look from the profile.
 */
#include "shop/vip_avatar_control.h"

#include "base/format.h"
#include "base/log.h"
#include "base/string_id.h"
#include "foundation/ui_util.h"
#include "net/log_manager.h"
#include "net/profile_loader.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"
#include "shop/vip_levels.h"
#include "shop/vip_ui.h"

namespace {

// One costume: the button that picks it, the field of CAvatarSkin it fills and the value it puts
// there. The owned and worn bits are its form in the avatar code that is sent; a free costume has
// none.
struct CostumeRow {
    const char* button;
    bool woman;
    int CAvatarSkin::*part;
    int code;  // 0 comes with the avatar, 1 is bought
    int rubies = 0;
    int owned = 0, worn = 0;  // bits of the avatar code
    int boughtLog = 0;
};
// A row and the entry of mCostumes with the same index belong together, so both need the same
// length.
constexpr CostumeRow kCostumes[] = {
    {"ManCasualTop", false, &CAvatarSkin::top, 0},
    {"ManCasualBottom", false, &CAvatarSkin::bottom, 0},
    {"ManBlueTop", false, &CAvatarSkin::top, 1, 50, AvatarCode::MAN_TOP, AvatarCode::EQUIP_TOP,
     CLogManager::SC_OUTFITER_BUY_BLUETOP_COM},
    {"ManBlueBottom", false, &CAvatarSkin::bottom, 1, 50, AvatarCode::MAN_BOTTOM, AvatarCode::EQUIP_BOTTOM,
     CLogManager::SC_OUTFITER_BUY_BLUEBOTTOM_COM},
    {"WomanCasual", true, &CAvatarSkin::top, 0},
    {"WomanDress", true, &CAvatarSkin::top, 1, 100, AvatarCode::WOMAN_TOP, AvatarCode::EQUIP_TOP,
     CLogManager::SC_OUTFITER_BUY_DRESS_COM},
};

const CUserProfile* GetProfile() {
    return CProfileLoader::GetInstance().GetProfile();
}

void ShowNotice(const char* message) {
    CUIManager::GetInstance().OpenMessageBox(UI_CODE_VIP_AVATAR, {}, CStringId::ST_OUTFITTER, message,
                                             CStringId::ST_OK);
}

}  // namespace

void CVipAvatarControl::OnWake() {
    if (Object* avatar = CUIUtil::FindChild(Owner(), "avatar")) mAvatar = avatar->Add<CVipAvatar>(false);
    mConfirmBtn = CUIUtil::FindChild(Owner(), "ButtonConfirm");
    mBuyBtn = CUIUtil::FindChild(Owner(), "ButtonBuy");
    mRubyCount = CUIUtil::FindText(Owner(), "ImageRuby/Text");

    for (size_t i = 0; i < mCostumes.size(); ++i) {
        Costume& costume = mCostumes[i];
        costume.button = CUIUtil::FindChild(Owner(), kCostumes[i].button);
        if (!costume.button) continue;
        costume.check = CUIUtil::FindChild(costume.button.Get(), "ImageCheck");
        costume.wear = CUIUtil::FindChild(costume.button.Get(), "ImageWear");
        CUIUtil::AddButtonListener(costume.button.Get(), {this, [this, i] { OnClickCostume(i); }});
        if (kCostumes[i].rubies == 0) continue;
        costume.ruby = CUIUtil::FindChild(costume.button.Get(), "ImageRuby");
        costume.price = CUIUtil::FindChild(costume.button.Get(), "Text");
        costume.eye = CUIUtil::FindChild(costume.button.Get(), "ImageEye");
    }

    CUIUtil::AddButtonListener(Owner(), "ButtonMan", {this, [this] { OnClickGender(false); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonWoman", {this, [this] { OnClickGender(true); }});
    CUIUtil::AddButtonListener(mConfirmBtn.Get(), {this, [this] { OnClickConfirm(); }});
    CUIUtil::AddButtonListener(mBuyBtn.Get(), {this, [this] { OnClickBuy(); }});
}

void CVipAvatarControl::Open() {
    // Without a profile there is no look to start from, and the outfitter stays shut.
    if (!GetProfile()) return LogInfo("user profile not found.");
    CUIUtil::Show(Owner(), true);
    CUIUtil::PlayState(Owner(), "open");
    const int vipLevel = CUserData::GetInstance().GetVipLevel();
    for (int level = 1; level <= kVipLevels; ++level)
        CUIUtil::Show(Owner(), Format("Image{0}", level), level == vipLevel);
    TakeProfile();
}

void CVipAvatarControl::TakeProfile() {
    // Replaces whatever was being previewed with the saved look.
    if (const CUserProfile* profile = GetProfile()) mSkin.Set(profile->GetAvatar());
    RefreshAvatar();
}

void CVipAvatarControl::Close() {
    CUIUtil::Show(Owner(), false);
}

void CVipAvatarControl::Clear() {
    // Needed because the answer that would normally reset the flag and close the spinner is cut
    // off below.
    mWaitBuy = false;
    mSpinner.Close();
    CProfileLoader::GetInstance().ClearUpdateAvatarCallback();
}

void CVipAvatarControl::OnUpdate(float) {
    const int64_t rubies = CUserData::GetInstance().rubyCount;
    // The count starts at -1, so the first update writes the number even for a player with 0
    // rubies.
    if (rubies == mLastRubyCount) return;
    mLastRubyCount = rubies;
    if (mRubyCount) mRubyCount->SetText(std::to_string(rubies));
    RefreshAvatar();  // A costume may have been bought whose answer was lost.
}

// What is chosen

bool CVipAvatarControl::IsOwned(size_t costume) const {
    const CostumeRow& row = kCostumes[costume];
    // Free costumes count as owned even before the profile is there; the others need their bit in
    // the profile's avatar code.
    return row.code == 0 || (GetProfile() && GetProfile()->avatar & row.owned);
}

bool CVipAvatarControl::IsChosen(size_t costume) const {
    const CostumeRow& row = kCostumes[costume];
    // The sex has to match as well, because men and women share the same fields: a top with code 1
    // is the blue top for a man and the dress for a woman.
    return row.woman == mSkin.woman && mSkin.*row.part == row.code;
}

CVipAvatarControl::Look CVipAvatarControl::GetLook() const {
    // Only the bits under OWNED are carried over from the profile, so that costumes bought earlier
    // are not lost. The sex and what is worn are built anew from mSkin.
    const int owned = GetProfile() ? GetProfile()->avatar & AvatarCode::OWNED : 0;
    Look look{owned | (mSkin.woman ? AvatarCode::WOMAN : AvatarCode::MAN), 0};
    for (size_t i = 0; i < mCostumes.size(); ++i) {
        if (!IsChosen(i)) continue;
        // The owned bit is set for a costume that is only previewed too, which is how a purchase
        // names what it wants. With the blue top and bottom chosen and only the bottom owned, the
        // price is 50; with neither owned it is 100.
        look.avatarCode |= kCostumes[i].owned | kCostumes[i].worn;
        if (!IsOwned(i)) look.rubies += kCostumes[i].rubies;
    }
    return look;
}

void CVipAvatarControl::RefreshAvatar() {
    // Puts the figure back to idle, whereas OnClickCostume() uses TryOn() to make it move.
    if (mAvatar) mAvatar->Stand(mSkin);
    for (size_t i = 0; i < mCostumes.size(); ++i) {
        const Costume& costume = mCostumes[i];
        CUIUtil::Show(costume.button, kCostumes[i].woman == mSkin.woman);
        CUIUtil::Show(costume.check, IsChosen(i));
        CUIUtil::Show(costume.wear, !IsChosen(i) && IsOwned(i));
        CUIUtil::Show(costume.ruby, !IsOwned(i));
        CUIUtil::Show(costume.price, !IsOwned(i));
    }
    RefreshBuyBtn();
}

void CVipAvatarControl::RefreshBuyBtn() {
    for (size_t i = 0; i < mCostumes.size(); ++i)
        CUIUtil::Show(mCostumes[i].eye, IsChosen(i) && !IsOwned(i));
    // One unowned costume in the look is enough to swap Confirm for Buy, so exactly one of the two
    // buttons is visible.
    const bool isPreview = GetLook().rubies > 0;
    CUIUtil::Show(mBuyBtn, isPreview);
    CUIUtil::Show(mConfirmBtn, !isPreview);
}

void CVipAvatarControl::OnClickGender(bool woman) {
    PlayClick();
    if (mSkin.woman == woman) return;
    // The choices of the other sex are dropped, since their codes would mean different clothes
    // here.
    mSkin = {.woman = woman};
    RefreshAvatar();
}

void CVipAvatarControl::OnClickCostume(size_t costume) {
    PlayClick();
    // While a request is under way the choice must not change, or the screen would no longer match
    // the code that was sent.
    if (mWaitBuy || IsChosen(costume)) return;
    mSkin.*kCostumes[costume].part = kCostumes[costume].code;
    if (mAvatar) mAvatar->TryOn(mSkin);
    RefreshBuyBtn();
}

// Saving and buying

void CVipAvatarControl::OnClickConfirm() {
    PlayClick();
    const CUserProfile* profile = GetProfile();
    if (mWaitBuy || !profile) return;
    CAvatarSkin saved;
    saved.Set(profile->GetAvatar());
    // An unchanged look needs no request; false tells the card that nothing was saved.
    if (saved == mSkin) {
        Close();
        if (mVipUI) mVipUI->OnAvatarWindowClosed(false);
        return;
    }
    SendAvatar(CProfileLoader::RT_CHANGE_LOOK, GetLook().avatarCode, &CVipAvatarControl::OnChanged);
}

void CVipAvatarControl::OnClickBuy() {
    PlayClick();
    const int rubies = GetLook().rubies;
    if (mWaitBuy || rubies < 1) return;
    // Checked before the question, so that nobody is asked to confirm a price above the rubies he
    // has.
    if (CUserData::GetInstance().rubyCount < rubies) return ShowNotice(CStringId::ST_RUBY_ERROR);
    CUIManager::GetInstance().OpenMessageBox2(
        UI_CODE_VIP_AVATAR, {this, [this](bool yes) { OnBuyConfirm(yes); }}, CStringId::ST_OUTFITTER,
        Format(CStringId::ST_OUTFITTER_BUY_MESSAGE, rubies), "YES", "NO");
}

void CVipAvatarControl::OnBuyConfirm(bool yes) {
    // After a no the preview stays as it was.
    if (yes) SendAvatar(CProfileLoader::RT_BUY, GetLook().avatarCode, &CVipAvatarControl::OnBought);
}

void CVipAvatarControl::SendAvatar(int requestType, int avatarCode, void (CVipAvatarControl::*then)()) {
    mWaitBuy = true;
    mSpinner.Open();
    CProfileLoader::GetInstance().UpdateAvatar(requestType, avatarCode,
                                               {this, [this, then](bool success) {
                                                    // The flag and the spinner are reset before the
                                                    // follow-up runs, as it may close the outfitter or
                                                    // open a message. A failure leaves mSkin alone, so
                                                    // the player can try again with the same look.
                                                    mWaitBuy = false;
                                                    mSpinner.Close();
                                                    success ? (this->*then)() : ShowNotice(CStringId::ST_CON);
                                                }});
}

void CVipAvatarControl::OnChanged() {
    Close();
    if (mVipUI) mVipUI->OnAvatarWindowClosed(true);
}

void CVipAvatarControl::OnBought() {
    const int avatar = GetProfile() ? GetProfile()->avatar : 0;
    for (const CostumeRow& row : kCostumes)
        if (avatar & row.owned) CLogManager::GetInstance().SetLog(row.boughtLog);
    // Reading the profile again turns the bought costumes into owned ones, so their prices vanish
    // and Confirm replaces Buy.
    TakeProfile();
    if (mVipUI) mVipUI->OnAvatarChanged();
    ShowNotice(CStringId::ST_OUTFITTER_BUY_MESSAGE2);
}
