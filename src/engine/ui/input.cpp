/*
 * Collects what the window feeds and hands it out once a frame. The Feed methods only queue
 * events; BeginFrame applies them to the state that the game reads, and passes them on to pointer
 * dispatches, the focused input field or a scroll view. EndFrame then clears what holds for a
 * single frame, so the frame's updates belong between the two. Events that would hide an earlier
 * one from those updates stay queued for the next frame.
 */
#include "engine/ui/input.h"

#include <algorithm>
#include <string>

#include "engine/draw/canvas.h"
#include "engine/draw/renderer.h"
#include "engine/screen.h"
#include "engine/ui/input_field.h"
#include "engine/ui/pointer_dispatch.h"
#include "engine/ui/scroll_view.h"

namespace {

Object* ElementUnder(Vec2 pixel) {
    return Renderer::Get().ElementAt(Screen::ToWorld(pixel));
}

// The finger comes or goes.
bool IsTurn(TouchPhase phase) {
    return phase != TouchPhase::Moved && phase != TouchPhase::Still;
}

}  // namespace

struct Input::State {
    enum class Kind : uint8_t { Touch, Mouse, Wheel, Key, Text };
    struct Event {
        Kind kind;
        // Together with the kind it tells which events must keep their order: -1 stands for mouse
        // and wheel, -2 for keys and text.
        int finger = 0;
        TouchPhase phase = TouchPhase::Began;
        Vec2 position;
        bool held = false;
        float steps = 0;
        Key key = Key::Back;
        std::string text;
    };
    // New events go into the first; the second holds those that BeginFrame is working through.
    // Swapping them keeps the memory of both.
    std::vector<Event> waiting, later;

    std::vector<Touch> touches;
    // One for each entry in touches, made at the press and removed by EndFrame.
    std::vector<PointerDispatch> fingers;  // those that are down
    PointerDispatch mouse{-1};
    Vec2 mousePosition;
    bool mouseHeld = false, mouseDown = false, mouseUp = false, mouseSeen = false;
    bool keyReleased[int(Key::Count)] = {};

    bool HappensLater(const Event& event) const;
    void Handle(const Event& event);
    void HandleTouch(const Event& event);
    void HandleMouse(const Event& event);
    void HandleKey(const Event& event);
    void Roll(float steps);
    Touch* FindTouch(int finger);
    PointerDispatch& FingerOf(int finger);
};

Input& Input::Get() {
    // Never deleted, so it can still be used while other static objects are destroyed.
    static Input* input = new Input;
    return *input;
}

Input::Input() : mState(std::make_unique<State>()) {}
Input::~Input() = default;

const std::vector<Touch>& Input::Touches() const {
    return mState->touches;
}
bool Input::MouseDown() const {
    return mState->mouseDown;
}
bool Input::MouseHeld() const {
    return mState->mouseHeld;
}
Vec2 Input::MousePosition() const {
    return mState->mousePosition;
}
bool Input::KeyReleased(Key key) const {
    return mState->keyReleased[int(key)];
}

bool Input::IsPointerOverUi(int finger) const {
    Vec2 position = mState->mousePosition;
    // A negative finger means the mouse. A finger that is not down is over nothing.
    if (finger >= 0) {
        const Touch* touch = mState->FindTouch(finger);
        if (!touch) return false;
        position = touch->position;
    }
    const Object* element = ElementUnder(position);
    return element && element->GetAbove<Canvas>();
}

void Input::FeedTouch(int finger, TouchPhase phase, Vec2 position) {
    mState->waiting.push_back(
        {.kind = State::Kind::Touch, .finger = finger, .phase = phase, .position = position});
}

void Input::FeedMouse(Vec2 position, bool held) {
    mState->waiting.push_back({.kind = State::Kind::Mouse, .finger = -1, .position = position, .held = held});
}

void Input::FeedWheel(float steps) {
    mState->waiting.push_back({.kind = State::Kind::Wheel, .finger = -1, .steps = steps});
}

void Input::FeedKey(Key key, bool held) {
    mState->waiting.push_back({.kind = State::Kind::Key, .finger = -2, .held = held, .key = key});
}

void Input::FeedText(std::string_view utf8) {
    mState->waiting.push_back({.kind = State::Kind::Text, .finger = -2, .text = std::string(utf8)});
}

// A press and its release within one frame are handed out in two: whoever looks once a frame sees both.
void Input::BeginFrame() {
    State& state = *mState;
    // What a listener feeds during the loop lands in the waiting list, so it does not disturb the
    // loop and comes next frame.
    std::swap(state.waiting, state.later);
    state.waiting.clear();
    for (State::Event& event : state.later) {
        if (state.HappensLater(event))
            state.waiting.push_back(std::move(event));
        else
            state.Handle(event);
    }
    state.later.clear();
    // Once a frame with the newest position, even if nothing was fed: an element may have moved
    // under a resting finger.
    for (PointerDispatch& finger : state.fingers)
        if (const Touch* touch = state.FindTouch(finger.Finger())) finger.Move(touch->position);
    if (state.mouseSeen) state.mouse.Move(state.mousePosition);
}

bool Input::State::HappensLater(const Event& event) const {
    // Once one event waits, all later ones of its kind and finger wait behind it. Press, release
    // and press again, fed in one frame, are thus handed out over three.
    for (const Event& earlier : waiting)
        if (earlier.kind == event.kind && earlier.finger == event.finger) return true;
    // The button may change once a frame; mere movement does not wait for that.
    if (event.kind == Kind::Mouse) return event.held != mouseHeld && (mouseDown || mouseUp);
    if (event.kind != Kind::Touch || !IsTurn(event.phase)) return false;
    // A touch that began or ended in this frame cannot turn again before EndFrame has set it to
    // still or removed it.
    return std::any_of(touches.begin(), touches.end(), [&](const Touch& touch) {
        return touch.finger == event.finger && IsTurn(touch.phase);
    });
}

void Input::State::Handle(const Event& event) {
    switch (event.kind) {
        case Kind::Touch:
            return HandleTouch(event);
        case Kind::Mouse:
            return HandleMouse(event);
        case Kind::Wheel:
            return Roll(event.steps);
        case Kind::Key:
            return HandleKey(event);
        case Kind::Text:
            if (InputField* field = InputField::Focused()) field->Type(event.text);
            return;
    }
}

Touch* Input::State::FindTouch(int finger) {
    for (Touch& touch : touches)
        if (touch.finger == finger) return &touch;
    return nullptr;
}

PointerDispatch& Input::State::FingerOf(int finger) {
    // The reference holds only until a finger is added or removed, so it is used at once and not
    // kept.
    for (PointerDispatch& known : fingers)
        if (known.Finger() == finger) return known;
    return fingers.emplace_back(finger);
}

void Input::State::HandleTouch(const Event& event) {
    Touch* touch = FindTouch(event.finger);
    if (!touch) {
        // Without a press there is nothing to follow, as when a finger stays down across a Reset.
        if (event.phase != TouchPhase::Began) return;
        touches.push_back({event.finger, event.phase, event.position});
        // Told of every press, also one on no element, and before the element's own listeners hear
        // of it.
        InputField::PressedOn(ElementUnder(event.position));
        return FingerOf(event.finger).Press(event.position);
    }
    // A move in the frame of the press does not hide the press.
    if (event.phase != TouchPhase::Moved || touch->phase != TouchPhase::Began) touch->phase = event.phase;
    touch->position = event.position;
    // The dispatch is kept until EndFrame, as is the touch, so the updates of this frame still see
    // it end.
    if (event.phase == TouchPhase::Ended) FingerOf(event.finger).Release(event.position);
    if (event.phase == TouchPhase::Cancelled) FingerOf(event.finger).Cancel();
}

void Input::State::HandleMouse(const Event& event) {
    mouseSeen = true;
    mousePosition = event.position;
    // Only the position changed, and BeginFrame passes that on after all events.
    if (event.held == mouseHeld) return;
    mouseHeld = event.held;
    (event.held ? mouseDown : mouseUp) = true;
    if (event.held) {
        InputField::PressedOn(ElementUnder(event.position));
        mouse.Press(event.position);
    } else {
        mouse.Release(event.position);
    }
}

void Input::State::HandleKey(const Event& event) {
    // The game sees keys when they are let go, an input field when they go down. Earlier presses
    // are not looked at, so a press fed again erases again.
    if (!event.held) keyReleased[int(event.key)] = true;
    InputField* field = InputField::Focused();
    if (!field || !event.held) return;
    if (event.key == Key::Erase) field->Erase();
    if (event.key == Key::Enter) field->Enter();
}

void Input::State::Roll(float steps) {
    // The wheel has no position of its own and acts where the mouse was last seen, on the nearest
    // scroll view around that element.
    Object* element = ElementUnder(mousePosition);
    if (ScrollView* view = element ? element->GetAbove<ScrollView>() : nullptr) view->Roll(steps);
}

void Input::EndFrame() {
    State& state = *mState;
    state.mouseDown = state.mouseUp = false;
    std::fill(std::begin(state.keyReleased), std::end(state.keyReleased), false);
    std::erase_if(state.touches, [&](const Touch& touch) {
        if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled) return false;
        // Leaving comes before the dispatch is removed, as the last thing it does. FingerOf may
        // change the list of fingers here, but not the list of touches being gone through.
        state.FingerOf(touch.finger).Leave();
        std::erase_if(state.fingers,
                      [&](const PointerDispatch& known) { return known.Finger() == touch.finger; });
        return true;
    });
    // Began and Moved hold for one frame; a finger without news then counts as still.
    for (Touch& touch : state.touches)
        touch.phase = TouchPhase::Still;
}

void Input::Reset() {
    // Running presses are cancelled before their dispatches go. Queued events are dropped with the
    // old state, to which BeginFrame and EndFrame hold a reference, so this must not be called
    // from within them.
    for (PointerDispatch& finger : mState->fingers)
        finger.Cancel();
    mState->mouse.Cancel();
    mState = std::make_unique<State>();
}
