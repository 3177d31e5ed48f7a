#pragma once

#include "engine/motion/tween.h"

// How the small menus under the top bar open.
inline void DropDown(Object* menu) {
    KillTweens(menu);
    menu->SetScale(Vec2{1, 0.5f});
    TweenScale(menu, Vec2{1, 1}, 0.3f).SetEase(Ease::OutBounce);
}
