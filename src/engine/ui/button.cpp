/*
 * Follows one press through the pointer events to know how the button looks, and passes completed
 * clicks on to its listeners.
 */
#include "engine/ui/button.h"

#include <utility>

void Button::AddListener(Callback<> listener) {
    mListeners.push_back(std::move(listener));
}

void Button::RemoveListeners(const Referable* owner) {
    std::erase_if(mListeners, [&](const Callback<>& listener) { return listener.SameOwner(owner); });
}

void Button::Click() {
    if (!mInteractable || !Owner() || !Owner()->IsShown()) return;
    const std::vector<Callback<>> listeners = mListeners;  // one of them may add or remove some
    for (const Callback<>& listener : listeners)
        listener();
}

void Button::OnPointerDown(const PointerEvent&) {
    // A press that begins while the button is off stays without effect, even if it is turned on
    // meanwhile.
    mHeld = mPressed = mInteractable;
}
void Button::OnPointerUp(const PointerEvent&) {
    mHeld = mPressed = false;
}
void Button::OnPointerEnter(const PointerEvent&) {
    // Sliding back on presses again, but only for a press that began here.
    mPressed = mHeld;
}
void Button::OnPointerExit(const PointerEvent&) {
    mPressed = false;
}
void Button::OnPointerClick(const PointerEvent&) {
    Click();
}
void Button::OnHide() {
    mHeld = mPressed = false;
}
