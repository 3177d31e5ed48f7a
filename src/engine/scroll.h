#pragma once

#include "engine/callback.h"
#include "engine/component.h"
#include "engine/pointer.h"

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

// A window on a larger content: its child "Content" (or "Viewport/Content") moves under the finger, glides on
// and springs back at its ends. A drag that starts on a button inside scrolls, and the click is dropped.
class ScrollView : public Behaviour, public PointerListener {
  public:
    ScrollView(bool horizontal, bool vertical) : mHorizontal(horizontal), mVertical(vertical) {}
    Object* Content() const { return mContent.Get(); }
    // 0 is the left or the top end, 1 the other.
    Vec2 Place() const;
    void SetPlace(Vec2 place);
    void SetScrollBar(ScrollBar* bar);
    void Roll(float steps);  // by the mouse's wheel

    void OnPointerDown(const PointerEvent&) override;
    bool OnDragBegin(const PointerEvent&) override;
    void OnDrag(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    Vec2 Spare() const;   // how much larger the content is
    Vec2 Offset() const;  // how far it has moved to the left and up, from 0 to the spare
    void MoveBy(Vec2 offset);
    void Glide(float seconds);
    void ShowPlace();
    Ref<Object> mContent;
    Ref<ScrollBar> mBar;
    Vec2 mSpeed, mMoved;  // units a second; since the last frame
    bool mHorizontal, mVertical, mDragging = false;
};
