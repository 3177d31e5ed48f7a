#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/math.h"

enum class TouchPhase : uint8_t { Began, Moved, Still, Ended, Cancelled };

struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::Began;
    Vec2 position;  // in pixels from the lower left corner
};

enum class Key : uint8_t { Back, Space, Enter, Erase, Z, X, C, V, Count };

// What the player does with fingers, mouse and keys in this frame. The window and the pilot feed it; it hands
// presses on elements to their listeners (engine/ui/pointer.h) before the frame's updates.
class Input {
  public:
    static Input& Get();

    const std::vector<Touch>& Touches() const;
    bool MouseDown() const;  // the main button went down in this frame
    bool MouseHeld() const;
    Vec2 MousePosition() const;  // in pixels from the lower left corner
    bool KeyReleased(Key key) const;
    bool IsPointerOverUi(int finger = -1) const;

    // For the window and the pilot.
    void FeedTouch(int finger, TouchPhase phase, Vec2 position);
    void FeedMouse(Vec2 position, bool held);
    void FeedWheel(float steps);
    void FeedKey(Key key, bool held);
    void FeedText(std::string_view utf8);
    void BeginFrame();  // hands out what was fed since the last frame
    void EndFrame();
    void Reset();

  private:
    Input();
    ~Input();
    struct State;
    std::unique_ptr<State> mState;
};
