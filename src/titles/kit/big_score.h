#pragma once

#include <string>
#include <string_view>

#include "engine/motion/animation.h"
#include "engine/text/text.h"
#include "foundation/asset_info.h"

// The large number over the reels while a win counts up: the bundle's "BigScore" with its child "Text". All
// goes on without one.
class CBigScore {
  public:
    // Seconds from the end of a count to the next thing: it stands, grows and settles.
    static constexpr float kStand = 0.6f, kGrow = 0.15f, kSettle = 0.3f;

    void Init(const CAssetInfo* asset, Object* parent, float y);
    void Delete();

    void Show();
    void ShowCompact(std::string lastText);  // smaller, on a plate that just holds a count up to this text
    void Hide();
    void SetText(std::string_view text);
    void SetColor(Color color);
    void Grow();
    void Settle();
    bool GetWorldPosition(Vec2& position) const;  // false when there is none

  private:
    void MoveTo(float y, float scale, float seconds);

    Ref<Object> mObject, mPlate;
    Ref<Animator> mLooks;
    Ref<Text> mText;
    Vec2 mPlateSize;  // as the layout has it
    float mY = 0;
};
