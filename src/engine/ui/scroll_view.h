#pragma once

#include "engine/component.h"
#include "engine/ui/pointer.h"
#include "engine/ui/slider.h"

// A window on a larger content: its child "Content" (or "Viewport/Content") moves under the finger, glides on
// and springs back at its ends. A drag that starts on a button inside scrolls, and the click is dropped.
class ScrollView : public Behaviour, public PointerListener {
  public:
    ScrollView(bool horizontal, bool vertical) : mHorizontal(horizontal), mVertical(vertical) {}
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
