#pragma once

#include <vector>

#include "engine/callback.h"
#include "engine/component.h"
#include "engine/ui/pointer.h"

// Reports a completed click. Pressed, it sinks 3 units and darkens; off, it is grey.
class Button : public Component, public PointerListener {
  public:
    Button() : Component(DrawRole::Button) {}

    // Every listener is called, in the order of adding.
    void AddListener(Callback<> listener);
    void RemoveListeners(const Referable* owner);
    void Click();  // as if pressed: only when shown and on

    bool IsInteractable() const { return mInteractable; }
    void SetInteractable(bool interactable) { mInteractable = interactable; }
    bool IsPressed() const { return mPressed; }  // the renderer reads this and the above for its look

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;

  protected:
    void OnHide() override;

  private:
    std::vector<Callback<>> mListeners;
    bool mInteractable = true;
    bool mHeld = false;     // the finger that pressed it is still down
    bool mPressed = false;  // and lies on it
};
