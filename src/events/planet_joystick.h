#pragma once

#include "engine/component.h"
#include "engine/ui/pointer.h"

// The claw machine's joystick. It is pressed within its box; a finger that slides out of it keeps the last
// direction.
class CPlanetJoystick : public Component, public PointerListener {
  public:
    explicit CPlanetJoystick(Object* machine) : mMachine(machine) {}

    void Enable(bool on);
    Vec2 GetDirection() const { return mDirection; }  // the zero vector in the middle

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    bool OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;

  private:
    void Release();
    void Follow(const PointerEvent& event);
    void SetDirection(Vec2 direction, const char* picture);

    Ref<Object> mMachine;
    Vec2 mDirection;
    bool mIsEnabled = false, mIsHeld = false, mIsDragged = false;
};
