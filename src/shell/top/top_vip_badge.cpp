/*
 * Shows one of eight faces for the player's VIP level and passes a tap on. Init puts a handler on
 * the badge and calls Refresh, which returns early unless the level differs from the last one
 * shown, so it costs little to call each second.
 */
#include "shell/top/top_vip_badge.h"

#include <algorithm>

#include "base/format.h"
#include "engine/text/text.h"
#include "foundation/pointer_handlers.h"
#include "foundation/ui_util.h"
#include "net/user_data.h"

namespace {

constexpr int kFaces = 8;
constexpr float kPressedScale = 0.7f;

}  // namespace

void TopVipBadge::Init(const Referable* bar, Object* elements, Callback<> onClick) {
    Object* badge = CUIUtil::FindChild(elements, "VIP");
    if (!badge) return;
    mBadge = badge;
    CUIUtil::Show(badge, "ImageOver", false);
    auto onAction = [badge, onClick = std::move(onClick)](CButtonHandler::MYBTN_ACTION action) {
        if (action == CButtonHandler::MBTNA_OVER) CUIUtil::Show(badge, "ImageOver", true);
        if (action == CButtonHandler::MBTNA_OUT) CUIUtil::Show(badge, "ImageOver", false);
        // Every action other than a press restores the size, so sliding off a pressed badge
        // doesn't leave it small.
        badge->SetScale(action == CButtonHandler::MBTNA_DOWN ? kPressedScale : 1);
        if (action == CButtonHandler::MBTNA_UP) onClick();
    };
    badge->Add<CButtonHandler>()->SetCallback({bar, std::move(onAction)});
    Refresh();
}

void TopVipBadge::Refresh() {
    int level = CUserData::GetInstance().GetVipLevel();
    if (!mBadge || level == mLastVipLevel) return;
    mLastVipLevel = level;
    // Level 10 shows face 8, and level 0 shows none because the faces start at 1.
    int face = std::min(level, kFaces);
    for (int i = 1; i <= kFaces; i++)
        CUIUtil::Show(mBadge.Get(), Format("Image{0}", i), i == face);
    if (Text* text = CUIUtil::FindText(mBadge.Get(), "TextLevel"))
        text->SetColor(face == kFaces ? Color::Hex(0xffdf0e) : Color::Hex(0x151515));
}
