/*
 * Builds a list of numbered pictures from an atlas and looks them up, either by exact code or by
 * spreading guest keys over the list. A missing atlas gives an empty list, for which both lookups
 * return no picture.
 */
#include "shell/lobby_mini_icon.h"

#include "base/format.h"
#include "base/log.h"
#include "base/random_util.h"

namespace {

// Each number ends a sprite name: the prefix "icon" and 3 give "icon3".
constexpr int kGuestIcons[] = {3, 4, 7, 8, 9, 10, 12, 14, 19, 24, 33, 35, 40, 41};

}  // namespace

MiniIconList LoadGuestIcons(const CAssetInfo* asset, std::string_view atlas, std::string_view prefix) {
    MiniIconList icons;
    std::shared_ptr<const Atlas> pictures = asset ? asset->LoadAtlas(atlas) : nullptr;
    if (!pictures) {
        LogWarn(Format("sprite atlas {0} not found", atlas));
        return icons;
    }
    // A missing sprite is skipped, which shortens the list and so shifts which guest gets which
    // picture.
    for (int number : kGuestIcons) {
        std::string name = Format("{0}{1}", prefix, number);
        if (PictureRef icon = pictures->GetSprite(name))
            icons.push_back({number, std::move(icon)});
        else
            LogWarn(Format("tm : {0} icon not found", name));
    }
    return icons;
}

PictureRef FindMiniIcon(const MiniIconList& icons, int gameCode) {
    for (const CLobbyMiniIcon& icon : icons)
        if (icon.gameCode == gameCode) return icon.icon;
    return nullptr;
}

PictureRef FindGuestIcon(const MiniIconList& icons, int64_t gameKey) {
    // Also keeps the remainder below from dividing by zero.
    if (icons.empty()) return nullptr;
    int64_t count = int64_t(icons.size());
    // With all 14 icons loaded, key 30 gives 30 % 14 = 2, the third entry, which is number 7.
    return icons[size_t(gameKey < 0 ? CRandomUtil::Get(int(count)) : gameKey % count)].icon;
}
