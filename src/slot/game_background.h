#pragma once

#include "engine/object.h"
#include "foundation/asset_info.h"

// What stands behind a machine, as high as the screen. It comes from the title's bundle; a game that lacks it
// goes on without one.
class CGameBackground {
  public:
    static constexpr float kUsualHeight = 946;

    // `height` is how high the template is laid out.
    void Init(const CAssetInfo* asset, const char* name, float height = kUsualHeight);
    void FitScreen();
    void Delete();
    Object* Get() const { return mObject.Get(); }

  private:
    Ref<Object> mObject;
    float mHeight = kUsualHeight;
};
