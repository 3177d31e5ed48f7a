#pragma once

#include <vector>

#include "engine/draw/drawable.h"

// The pay table beside the reels: a picture for each symbol, and what so many of them pay. After a win only
// its own entries stay lit, until the next spin.
class CPayBoard {
  public:
    void Init(const Object* panel);
    void EnableAllScore() { Light(true); }
    void DisableAllScore() { Light(false); }
    void TurnOnScore(int symbol, int count);

  private:
    struct Lamp {
        Ref<Drawable> shown;
        Color lit;
        int symbol, count;  // 0: the symbol's picture, lit with any of its entries

        void Light(bool on) const;
    };
    void Add(Drawable* shown, int symbol, int count);
    void Light(bool on);

    std::vector<Lamp> mLamps;
};
