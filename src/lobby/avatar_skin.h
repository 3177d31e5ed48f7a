#pragma once

#include "engine/motion/skeleton.h"
#include "net/avatar_code.h"

// What a player's figure wears: the choice, and how it gets onto a skeleton. Every figure of a player has the
// same slots.
class CAvatarSkin {
  public:
    enum Garment {
        MAN_TOP_CASUAL,
        MAN_TOP_BLUE,
        MAN_BOTTOM_CASUAL,
        MAN_BOTTOM_BLUE,
        WOMAN_CASUAL,
        WOMAN_DRESS
    };

    bool woman = false;
    int top = 0, bottom = 0;  // 1 is the bought one

    void Set(AvatarCode avatar);
    void Apply(Skeleton& figure) const;
    bool operator==(const CAvatarSkin&) const = default;

    static void Wear(Skeleton& figure, Garment garment);
};
