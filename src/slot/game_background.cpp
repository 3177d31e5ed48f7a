#include "slot/game_background.h"

#include "base/log.h"
#include "engine/screen.h"

void CGameBackground::Init(const CAssetInfo* asset, const char* name) {
    TemplateRef background = asset ? asset->LoadTemplate(name) : nullptr;
    if (!background) return LogError("game bg not found");
    mObject = background->Instantiate(nullptr);
    FitScreen();
}

void CGameBackground::FitScreen() {
    constexpr float kHeight = 946;
    if (!mObject) return;
    mObject->SetPosition(Vec2{});
    mObject->SetScale(float(Screen::Height()) / kHeight);
}

void CGameBackground::Delete() {
    if (mObject) mObject->Destroy();
}
