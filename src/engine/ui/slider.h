#pragma once

#include "engine/callback.h"
#include "engine/component.h"
#include "engine/ui/pointer.h"

// A handle on a line, 0..1; an upright one has 0 at its top. As a scroll bar its handle's length shows how
// much is seen.
class Slider : public Component, public PointerListener {
  public:
    explicit Slider(bool vertical = false) : mVertical(vertical) {}
    float Value() const { return mValue; }
    void SetValue(float value, bool tellListener = false);
    void SetHandleSize(float share);  // 0..1 of the line; 0 keeps the handle's own size
    void SetListener(Callback<float> listener) { mListener = std::move(listener); }

    void OnPointerDown(const PointerEvent&) override;
    bool OnDragBegin(const PointerEvent&) override;
    void OnDrag(const PointerEvent&) override;

  protected:
    void OnWake() override;

  private:
    void PlaceHandle();
    void FollowFinger(const PointerEvent& event);
    Callback<float> mListener;
    float mValue = 0, mHandle = 0;
    bool mVertical;
};
using ScrollBar = Slider;
