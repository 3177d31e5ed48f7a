/*
 * Holds an on/off state, shows it by a child mark and reports changes to listeners.
 */
#include "engine/ui/toggle.h"

void Toggle::SetOn(bool on, bool tellListeners) {
    if (mOn == on) return;
    mOn = on;
    ShowMark();
    // The others are switched off before this one's listeners hear of it. Switching off skips this
    // branch, so the calls go no deeper.
    if (on && mGroup)
        mGroup->ForEach<Toggle>([&](Toggle& other) {
            if (&other != this && other.mGroup == mGroup) other.SetOn(false, tellListeners);
        });
    if (!tellListeners) return;
    const std::vector<Callback<bool>> listeners = mListeners;  // one of them may add some
    for (const Callback<bool>& listener : listeners)
        listener(on);
}

void Toggle::AddListener(Callback<bool> listener) {
    mListeners.push_back(std::move(listener));
}

void Toggle::OnPointerClick(const PointerEvent&) {
    if (!mInteractable) return;
    // Only clicks are held back; SetOn(false) can still leave a group with none on.
    if (mOn && mGroup) return;  // one of a group is always on
    SetOn(!mOn, true);
}

void Toggle::OnWake() {
    ShowMark();
}

void Toggle::ShowMark() {
    if (!Owner()) return;
    Object* mark = Owner()->Find("mark");
    if (!mark) mark = Owner()->Find("Checkmark");
    if (mark) mark->SetActive(mOn);
}
