/*
 * Fills one row of the inbox either from a mail or from the offer of a pack, and mPackage tells
 * which: -1 for a mail, otherwise 0 or 1. SetMail and SetOffer set that state first and then call
 * the Show methods, which read it. Update keeps the time left of a mail current, or completes an
 * offer once the hot times have arrived. Collecting is handed to the owner, while an offer is
 * opened and closed here.
 */
#include "social/in_box_item.h"

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"
#include "social/friend_row.h"

namespace {

constexpr float kTimeCheck = 5;
// This array and the next are indexed by mPackage, so they need an entry for each pack and may be
// read for offers only.
constexpr int kItemCodes[] = {9070, 9073};  // the packs in the shop's list of hot times
constexpr int kOfferClosed[] = {2, 4};      // what the server is told
constexpr const char* kOffer = "ImageStarter";

constexpr const char* kMailIcons[] = {"ImageCoin", "ImageCoin2", "ImageRuby"};

// Help is tested first, so a help mail gets its own icon even if it also counts as coins. The
// empty name matches none of kMailIcons, which hides them.
const char* IconOf(const CMailData& mail) {
    if (mail.IsHelpMail()) return "ImageCoin2";
    if (mail.IsRubyMail()) return "ImageRuby";
    return mail.IsCoinType() || mail.IsTivanneBonus() ? "ImageCoin" : "";
}

std::string DescribeContent(const CMailData& mail) {
    if (mail.IsHelpMail()) return "REQUEST HELP";
    if (mail.IsRubyMail()) return Format(mail.rw_count < 2 ? "{0} RUBY" : "{0} RUBIES", mail.rw_count);
    if (mail.IsCoinType() || mail.IsTivanneBonus())
        return Format("{0} COINS", CNumberUtil::GetNumber(mail.rw_count));
    return {};
}

std::string NameSender(const CMailData& mail) {
    // The places are counted from EVENT_TYPE_LOTTO_1: that type gives place 1, and the type nine
    // above it place 10. The result is used for lotto mails only.
    int place = mail.event_type - CMailData::EVENT_TYPE_LOTTO_1 + 1;
    if (mail.IsLottoReward())
        return place >= 1 && place <= 10 ? "Daily Lottery " + CNumberUtil::GetRankingString(place) : "";
    return mail.event_type == 0 ? mail.mail_from : "";
}

// 90 minutes give 1 hour and 30 minutes; 3000 give 2 days, as the rest of a day is dropped. Below
// one minute there is no text.
std::string DescribeTimeLeft(int minutes) {
    if (minutes < 1) return {};
    if (minutes < 60) return Format("{0} mins", minutes);
    if (minutes < 24 * 60) return Format("{0:00}h {1:00}m", minutes / 60, minutes % 60);
    return Format("{0} DAYS", minutes / (24 * 60));
}

}  // namespace

CInBoxItem::CInBoxItem(Object* row, const CPanel& panel, const OnCollect& collect,
                       const std::function<void()>& refuse)
    : mPanel(panel), mRow(row), mCollect(CUIUtil::FindChild(row, "ButtonCollect")) {
    mTime = CUIUtil::FindText(row, "ButtonCollect/Text");
    mPicture.SetTarget(CUIUtil::FindImage(row, "ImagePicBg/ImagePic"));
    mPicture.Clear();
    mHotTime.Init(CUIUtil::FindChild(row, "ImageStarter/ImageHot"), "TextTime",
                  {"ImageFlame/ImageBrimsel", "ImageFlame/Image2x", "ImageFlame/Image3x"},
                  {"ImageCF", "Image2x", "Image3x"});
    for (const char* button : {"ButtonCollect", "ButtonHelp"})
        CUIUtil::AddButtonListener(row, button, {&panel, [this, collect] { collect(*this); }});
    CUIUtil::AddButtonListener(row, "ImageStarter/ButtonClose", {&panel, [this, refuse] {
                                                                     PlayClick();
                                                                     CloseOffer();
                                                                     // Comes last: the inbox builds its list anew here
                                                                     // and must find the offer already closed.
                                                                     refuse();
                                                                 }});
    CUIUtil::AddButtonListener(row, kOffer, {&panel, [this] { OpenOffer(); }});
    for (const char* ground : {"ImageNormal", "ImageTivanne"})
        CUIUtil::AddButtonListener(row, ground, {&panel, PlayClick});
}

void CInBoxItem::SetMail(const CMailData& mail) {
    mMail = mail;
    // Must come before ShowParts, since IsOffer reads it; a row that held an offer would otherwise
    // stay one.
    mPackage = -1;
    mNeedHotTimeInfo = false;
    ShowParts();
    ShowSender();
    ShowTimeLeft();
}

void CInBoxItem::SetOffer(int packageType) {
    mMail = {};
    mPackage = packageType;
    ShowParts();
    ShowSender();
    ShowHotTime();
}

void CInBoxItem::ShowParts() {
    const Object* row = mRow.Get();
    CUIUtil::Show(row, kOffer, IsOffer());
    CUIUtil::Show(row, "ImageStarter/ImageStarter", mPackage == 0);
    CUIUtil::Show(row, "ImageStarter/ImageValue", mPackage == 1);
    bool isNormal = mMail.event_type == 0 || mMail.IsLottoReward();
    CUIUtil::Show(row, "ImageNormal", !IsOffer() && isNormal);
    CUIUtil::Show(row, "ImageTivanne", !IsOffer() && !isNormal);
    CUIUtil::Show(row, "ButtonHelp", !IsOffer() && mMail.IsHelpMail());
    CUIUtil::Show(mCollect, !IsOffer() && !mMail.IsHelpMail());
    for (std::string_view icon : kMailIcons)
        CUIUtil::Show(row, icon, !IsOffer() && icon == IconOf(mMail));
}

void CInBoxItem::ShowSender() {
    const Object* row = mRow.Get();
    CUIUtil::SetText(row, "TextName", NameSender(mMail));
    CUIUtil::SetText(row, "TextDesc", DescribeContent(mMail));
    bool hasPicture = mMail.IsGift() || mMail.IsHelpMail();
    CUIUtil::Show(row, "ImagePicBg", hasPicture);
    if (hasPicture)
        mPicture.Load(&mPanel, mMail.mail_from_userid, FriendRow::kPictureWidth, FriendRow::kPictureHeight);
    else
        mPicture.Clear();
}

void CInBoxItem::ShowTimeLeft() {
    mMailTimeCheck = 0;
    float passed = CMailManager::GetInstance().GetPassedRecvTime();
    // expire_minute is in minutes and passed in seconds: 120 minutes with 600 seconds passed leave
    // 110.
    if (mTime) mTime->SetText(DescribeTimeLeft(int(float(mMail.expire_minute) - passed / 60)));
}

void CInBoxItem::ShowHotTime() {
    CHotTimeManager& hotTimes = CHotTimeManager::GetInstance();
    mNeedHotTimeInfo = !hotTimes.IsShopHotTimeReady();
    // Until the hot times are in, the badge stays hidden, and Update calls this again once they
    // are. A load already running isn't started twice.
    if (mNeedHotTimeInfo) {
        mHotTime.Hide();
        if (!hotTimes.IsShopHotTimeInfoLoading()) hotTimes.LoadShopHotTime({}, false);
        return;
    }
    const CShopHotTimeInfo* offer = hotTimes.FindNewHotTime(kItemCodes[mPackage]);
    const bool isMultiplier = offer && offer->htype == CShopHotTimeInfo::KIND_MULTIPLIER;
    if (!offer || (!isMultiplier && offer->htype != CShopHotTimeInfo::KIND_BRIMSEL)) return mHotTime.Hide();
    // A bonus other than 2 counts as 3, the one other multiplier with a picture.
    mHotTime.Show(isMultiplier, int(offer->bonus) == 2 ? 2 : 3);
    mHotTime.SetTime(offer->GetTimeLength2());
    mHotTime.ShowTip(true);
}

void CInBoxItem::Update(float seconds) {
    if (IsOffer()) {
        if (mNeedHotTimeInfo && CHotTimeManager::GetInstance().IsShopHotTimeReady()) ShowHotTime();
        return;
    }
    if (mMail.IsGift()) return;  // a gift keeps the time that it was listed with
    mMailTimeCheck += seconds;
    // ShowTimeLeft also sets the counter back to 0, so the text is renewed about every 5 seconds.
    if (mMailTimeCheck >= kTimeCheck) ShowTimeLeft();
}

// The offer

void CInBoxItem::OpenOffer() const {
    PlayClick();
    // starter is one above the package: 1 for package 0, 2 for package 1. After CloseOffer it is
    // 0, so a tap no longer opens the pack.
    if (CUserData::GetInstance().starter == mPackage + 1) CUIManager::GetInstance().OpenStarterPack(mPackage);
}

void CInBoxItem::CloseOffer() const {
    CUserData::GetInstance().starter = 0;
    // The server is told 2 for package 0 and 4 for package 1.
    CTivanneManager::GetInstance().UpdateStarterPack(kOfferClosed[mPackage], {});
}
