#pragma once

#include "engine/callback.h"
#include "engine/component.h"
#include "engine/ui/pointer.h"

// Small components for elements that need more than a completed click. Each turns the pointer's events on its
// element into one callback:
//
//     spin->Add<CButtonHandler>()->SetCallback({this, [this](auto action) { ... }});

// Everything: a spin button that can be held.
class CButtonHandler : public Component, public PointerListener {
  public:
    enum MYBTN_ACTION { MBTNA_OVER, MBTNA_OUT, MBTNA_DOWN, MBTNA_UP };
    using OnButtonAction = Callback<MYBTN_ACTION>;
    CButtonHandler* SetCallback(OnButtonAction callback);

    void OnPointerEnter(const PointerEvent&) override { InvokeCallback(MBTNA_OVER); }
    void OnPointerExit(const PointerEvent&) override { InvokeCallback(MBTNA_OUT); }
    void OnPointerDown(const PointerEvent&) override { InvokeCallback(MBTNA_DOWN); }
    void OnPointerUp(const PointerEvent&) override { InvokeCallback(MBTNA_UP); }

  private:
    void InvokeCallback(MYBTN_ACTION action);
    OnButtonAction mActionCallback;
};

// Pressed and released, with a number of the caller's.
class CButtonDownHandler : public Component, public PointerListener {
  public:
    CButtonDownHandler* SetCallback(int data, Callback<bool, int> callback);

    void OnPointerDown(const PointerEvent&) override { InvokeCallback(true); }
    void OnPointerUp(const PointerEvent&) override { InvokeCallback(false); }

  private:
    void InvokeCallback(bool pressed);
    Callback<bool, int> mCallback;
    int mData = -1;
};

inline namespace MYBUTTON_EVENT {
using OnButtonEvent = Callback<bool>;
}  // namespace MYBUTTON_EVENT

// Whether the pointer rests on the element: tips. A finger that taps it counts as resting there for a while,
// or until the next touch of such an element, so that a tip can be read.
class CButtonOverHandler : public Component, public PointerListener {
  public:
    CButtonOverHandler* SetCallback(OnButtonEvent callback);

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent& event) override { mTapped = event.finger >= 0; }
    void OnPointerExit(const PointerEvent&) override;

  private:
    Routine Rest();
    void InvokeCallback(bool over);
    OnButtonEvent mCallback;
    bool mTapped = false;
};

// The first touch.
class CPointerDownHandler : public Component, public PointerListener {
  public:
    CPointerDownHandler* SetCallback(Callback<> callback);

    void OnPointerDown(const PointerEvent&) override { InvokeCallback(); }

  private:
    void InvokeCallback();
    Callback<> mCallback;
};
