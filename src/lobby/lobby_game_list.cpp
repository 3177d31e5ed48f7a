/*
 * Tests whether a tap falls on a spot of the map and switches the spot's hover look. InitOver must
 * find the elements before EnableOver has anything to show.
 */
#include "lobby/lobby_game_list.h"

#include "base/log.h"
#include "foundation/ui_util.h"

namespace {

constexpr int kHelpCounter = -6;  // its hover look is part of the picture

}  // namespace

// The bounds are scaled before the view's middle is taken off: left 100 and right 200 at scale 2
// with centerX 150 take px from 50 to 250.
bool CLobbyGameList::CheckArea(float centerX, float px, float py, float centerY, float scale) const {
    return px >= left * scale - centerX && px <= right * scale - centerX && py >= bottom * scale + centerY &&
           py <= top * scale + centerY;
}

void CLobbyGameList::InitOver(const Object* parent) {
    for (size_t i = 0; i < over.size(); ++i)
        if (!overNames[i].empty()) over[i] = CUIUtil::FindChild(parent, overNames[i]);
    if (menuCode == 1) {
        Object* carpet = parent->Find("Spine/carpet");
        if (!carpet) LogWarn("Spine/carpet not found");
        overAni = carpet ? carpet->Get<Skeleton>() : nullptr;
    }
    if (gameCode != kHelpCounter) EnableOver(false);
}

void CLobbyGameList::EnableOver(bool enabled) {
    for (Ref<Object>& object : over)
        CUIUtil::Show(object, enabled);
    if (!overAni) return;
    // Cleared first, so that the carpet starts afresh, or stays without animation when the look is
    // off.
    overAni->Clear();
    if (enabled) overAni->Play("vip_start", false);
}
