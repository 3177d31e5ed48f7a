/*
 * Sets the canvas scaler's match to 0 when the screen is narrower than 16 : 9.
 */
#include "devtools/test2.h"

#include "engine/screen.h"
#include "foundation/ui_util.h"

namespace {

constexpr float kCheckedWidth = 1280, kCheckedHeight = 720;

}  // namespace

void CTest2::OnStart() {
    const Object* canvas = CUIUtil::FindChild(Owner(), "Canvas");
    Canvas* scaler = canvas ? canvas->Get<Canvas>() : nullptr;
    // At 1024 x 768 the design needs 768 / 720 * 1280 = 1365 across, more than 1024.
    const bool isTooWide = float(Screen::Height()) / kCheckedHeight * kCheckedWidth > float(Screen::Width());
    if (scaler && isTooWide) scaler->SetMatch(0);
}
