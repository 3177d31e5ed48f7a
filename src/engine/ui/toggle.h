#pragma once

#include <vector>

#include "engine/callback.h"
#include "engine/component.h"
#include "engine/ui/pointer.h"

// On or off. The child "mark" (or "Checkmark") shows while it is on.
class Toggle : public Component, public PointerListener {
  public:
    explicit Toggle(bool on = false) : mOn(on) {}
    bool IsOn() const { return mOn; }
    void SetOn(bool on, bool tellListeners = false);  // silent unless asked
    void AddListener(Callback<bool> listener);
    void SetInteractable(bool interactable) { mInteractable = interactable; }
    // Toggles of one group: switching one on switches the others off.
    void SetGroup(Object* parent) { mGroup = parent; }

    void OnPointerClick(const PointerEvent&) override;

  protected:
    void OnWake() override;

  private:
    void ShowMark();
    std::vector<Callback<bool>> mListeners;
    Ref<Object> mGroup;
    bool mOn;
    bool mInteractable = true;
};
