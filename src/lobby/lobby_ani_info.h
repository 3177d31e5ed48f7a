#pragma once

#include <string>
#include <vector>

// One animation of a character: its name in the skeleton and how long it takes.
struct CLobbyAni {
    std::string name;
    float time = 0;  // seconds; the lounge's table has none, its acts bring their own
};

// A character of a map, as the map's table describes it.
struct CLobbyAniInfo {
    int code = 0;         // 1 is the player's avatar, the others choose what it does by itself
    std::string name;     // of its element
    int eventTarget = 0;  // the character that hears what happens to this one
    std::vector<CLobbyAni> animations;

    const CLobbyAni* GetAnimation(int index) const {
        return index >= 0 && size_t(index) < animations.size() ? &animations[size_t(index)] : nullptr;
    }
};
using CVipLoungeAniInfo = CLobbyAniInfo;
