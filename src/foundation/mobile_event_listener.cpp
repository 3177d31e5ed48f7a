/*
 * Hands the press on to the input system, creating its instance if there is none.
 */
#include "foundation/mobile_event_listener.h"

#include "foundation/input_system.h"

void CMobileEventListener::OnPointerDown(const PointerEvent&) {
    CInputSystem::GetInstance().ProcessTouchDown();
}
