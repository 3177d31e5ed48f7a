#pragma once

#include <string>

#include "foundation/ui_util.h"

// The row of an achievement or a mission holds a picture for each goal, named by its code. A goal that the
// layout doesn't know goes without.
inline void ShowGoalIcon(const Object* row, int code) {
    const Object* icons = CUIUtil::FindChild(row, "Goal");
    if (!icons) return;
    const std::string name = std::to_string(code);
    for (Object* icon : icons->Children())
        CUIUtil::Show(icon, icon->Name() == name);
}
