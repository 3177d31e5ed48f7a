#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/component.h"
#include "engine/draw/picture.h"
#include "engine/motion/tween.h"

// What a track moves. Pictures and flags switch at their keys, the rest runs between them.
enum class TrackKind : uint8_t {
    X,
    Y,
    Z,
    Angle,
    TurnX,
    TurnY,
    ScaleX,
    ScaleY,
    Alpha,
    Red,
    Green,
    Blue,
    Fill,
    Shown,
    Picture,
    Order
};

struct AnimationKey {
    float time = 0;
    float value = 0;  // for pictures: an index into the track's list
};

struct AnimationTrack {
    std::string target;  // path below the animated object; empty is the object itself
    TrackKind kind = TrackKind::X;
    Ease ease = Ease::Linear;
    bool relative = false;  // added to the value that the layout gives
    std::vector<AnimationKey> keys;
    std::vector<std::string> pictures;
    std::vector<PictureRef> resolved;
};

struct AnimationClip {
    std::string name;
    float length = 0;
    bool loop = false;
    std::vector<AnimationTrack> tracks;
};
using AnimationSet = std::vector<AnimationClip>;

// Plays the named states of an object tree. Showing the object restarts its default state (the first one);
// playing on a hidden object is lost. There are no completion events: the game times itself.
class Animator : public Component {
  public:
    explicit Animator(std::shared_ptr<const AnimationSet> clips, std::string defaultState = "");
    ~Animator() override;

    // From its first frame, which shows at once. An unknown name is logged.
    void Play(std::string_view state);
    const std::string& CurrentState() const;

  protected:
    void OnWake() override;
    void OnShow() override;
    void OnHide() override;

  private:
    struct State;
    std::unique_ptr<State> mState;
};
