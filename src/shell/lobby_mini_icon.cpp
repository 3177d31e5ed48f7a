#include "shell/lobby_mini_icon.h"

#include "base/random_util.h"

PictureRef FindMiniIcon(const MiniIconList& icons, int gameCode) {
    for (const CLobbyMiniIcon& icon : icons)
        if (icon.gameCode == gameCode) return icon.icon;
    return nullptr;
}

PictureRef FindGuestIcon(const MiniIconList& icons, int64_t gameKey) {
    if (icons.empty()) return nullptr;
    int64_t count = int64_t(icons.size());
    return icons[size_t(gameKey < 0 ? CRandomUtil::Get(int(count)) : gameKey % count)].icon;
}
