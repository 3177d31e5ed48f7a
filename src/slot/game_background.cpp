/*
 * Places a copy of a named template in the scene and scales it to the screen height: laid out 946
 * high, it gets scale 2 on a screen 1892 high. While there is no object, FitScreen and Delete do
 * nothing.
 */
#include "slot/game_background.h"

#include "base/log.h"
#include "engine/screen.h"

void CGameBackground::Init(const CAssetInfo* asset, const char* name, float height) {
    mHeight = height;
    TemplateRef background = asset ? asset->LoadTemplate(name) : nullptr;
    if (!background) return LogError("game bg not found");
    mObject = background->Instantiate(nullptr);
    FitScreen();
}

void CGameBackground::FitScreen() {
    if (!mObject) return;
    mObject->SetPosition(Vec2{});
    mObject->SetScale(float(Screen::Height()) / mHeight);
}

void CGameBackground::Delete() {
    if (mObject) mObject->Destroy();
}
