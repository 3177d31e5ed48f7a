#pragma once

#include <array>
#include <string>

#include "engine/motion/skeleton.h"

// A spot of a map that takes taps. The lobbies find a game's code in it, or a negative one for a service of
// the floor; the lounge the code of one of its ways.
struct CLobbyGameList {
    std::string name;
    int gameCode = 0;
    int menuCode = 0;
    int layer = 0;
    float x = 0, y = 0;  // y is where the avatar steps into a machine
    float left = 0, right = 0, top = 0, bottom = 0;
    std::array<std::string, 3> overNames;
    std::array<Ref<Object>, 3> over;
    Ref<Skeleton> overAni;  // the carpet of the lounge's first way

    // The point counts from the middle of the view; centerX is what the view's middle shows of this layer.
    bool CheckArea(float centerX, float px, float py, float centerY, float scale) const;

    void InitOver(const Object* parent);
    void EnableOver(bool enabled);
};
