#pragma once

#include <vector>

#include "engine/callback.h"
#include "engine/component.h"
#include "engine/pointer.h"

// Reports a completed click. Pressed, it sinks 3 units and darkens; off, it is grey.
class Button : public Component, public PointerListener {
  public:
    // Every listener is called, in the order of adding.
    void AddListener(Callback<> listener);
    void RemoveListeners(const Referable* owner);
    void Click();  // as if pressed: only when shown and on

    bool IsInteractable() const { return mInteractable; }
    void SetInteractable(bool interactable);

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;

  protected:
    void OnHide() override;

  private:
    void ShowPressed(bool pressed);
    void ShowLook();
    std::vector<Callback<>> mListeners;
    bool mInteractable = true;
    bool mPressed = false;
};
