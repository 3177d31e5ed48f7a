/*
 * Fills the face that the VIP card has for one tier. The constructor looks up the face and its
 * texts once; ShowInfo then turns it on or off, and the setters write into whatever was found. The
 * same face serves the player's own card and a friend's, so both ShowInfo and SetName have to be
 * told which it is.
 */
#include "shop/vip_info_item.h"

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"

namespace {

constexpr const char* kOnlyOnOwnCard[] = {"ImageWheel", "ImageXp", "ImagePage", "TextBetting", "TextLevel2"};

struct NamePlace {
    Vec2 position;
    Align align;
};
constexpr NamePlace kOwnName{{57, 159}, Align::Right}, kFriendName{{102, 202}, Align::Center};

constexpr int64_t kMillion = 1'000'000, kBillion = 1'000 * kMillion;

void Write(const Ref<Text>& text, std::string_view words) {
    if (text) text->SetText(words);
}

}  // namespace

CVipInfoItem::CVipInfoItem(const Object* card, int vipLevel)
    : mInfo(CUIUtil::FindChild(card, Format("Top/InfoVip{0}", vipLevel))) {
    // Without a face the text references stay empty, and the setters then do nothing.
    if (!mInfo) return;
    mBetting = CUIUtil::FindText(mInfo.Get(), "TextBetting");
    mLevel = CUIUtil::FindText(mInfo.Get(), "TextLevel");
    mLevel2 = CUIUtil::FindText(mInfo.Get(), "TextLevel2");
    mMedal = CUIUtil::FindText(mInfo.Get(), "TextMedal");
    mCoin = CUIUtil::FindText(mInfo.Get(), "TextCoin");
    mName = CUIUtil::FindText(mInfo.Get(), "TextName");
}

void CVipInfoItem::ShowInfo(bool visible, bool forFriend) {
    CUIUtil::Show(mInfo, visible);
    if (!visible || !mInfo) return;
    // Set afresh at each showing, in both directions, since the same face may have served the
    // other kind of card before.
    for (const char* name : kOnlyOnOwnCard)
        CUIUtil::Show(mInfo.Get(), name, !forFriend);
}

void CVipInfoItem::SetLevel(int level) {
    // A negative number stands for unknown and leaves the text blank; medals and coins do the
    // same.
    Write(mLevel, level < 0 ? "" : std::to_string(level));
    Write(mLevel2, Format("(LV.{0})", level));
}

void CVipInfoItem::SetMedal(int count) {
    Write(mMedal, count < 0 ? "" : std::to_string(count));
}

void CVipInfoItem::SetCoin(int64_t coin) {
    Write(mCoin, coin < 0 ? "" : GetCoinText(coin));
}

void CVipInfoItem::SetMaxBet(const std::string& maxBet) {
    Write(mBetting, maxBet);
}

void CVipInfoItem::SetName(const std::string& name, bool forFriend) {
    if (!mName) return;
    const NamePlace& place = forFriend ? kFriendName : kOwnName;
    // The style is read, changed in its alignment alone and set back, so the rest of it is kept.
    TextStyle style = mName->Style();
    style.align = place.align;
    mName->SetStyle(std::move(style));
    mName->Owner()->SetPosition(place.position);
    mName->SetText(name);
}

std::string CVipInfoItem::GetCoinText(int64_t coin) {
    // The larger unit is tested first, since a billion would pass the test for a million too.
    // 2,500,000 becomes "2.5 MILLION", and anything below a million is written as a plain number.
    if (coin >= kBillion) return Format("{0:0.#} BILLION", double(coin) / kBillion);
    if (coin >= kMillion) return Format("{0:0.#} MILLION", double(coin) / kMillion);
    return CNumberUtil::GetNumber(coin);
}
