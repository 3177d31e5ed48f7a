#pragma once

#include "engine/callback.h"
#include "engine/component.h"
#include "engine/pointer.h"

// A handle on a line, 0..1. As a scroll bar its handle's length shows how much is seen.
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
    void SetScrollBar(ScrollBar* bar) { mBar = bar; }

    void OnPointerDown(const PointerEvent&) override;
    bool OnDragBegin(const PointerEvent&) override;
    void OnDrag(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    Rect Room() const;  // where the content's position may lie
    Ref<Object> mContent;
    Ref<ScrollBar> mBar;
    Vec2 mSpeed;
    bool mHorizontal, mVertical, mDragging = false;
};
