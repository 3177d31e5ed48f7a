#pragma once

#include <vector>

#include "engine/motion/animation.h"

// Carries a figure from the pose in which it was last seen over to its next animation, so that no limb jumps.
// ClipPlayer has one when its figure asks for it.
class PoseBlend {
  public:
    PoseBlend(Object& root, const AnimationSet& clips, float seconds);

    void Remember();  // before a clip is taken away; the first call of a frame counts
    void Begin();     // when the next clip shows its first picture
    void TakeOff();   // leaves the clip's own pose, from which it goes on
    void PutOn(float seconds);
    void End();

  private:
    struct Pose {
        Vec2 at;
        float angle = 0;
        Vec2 scale;
        bool operator==(const Pose&) const = default;
    };
    struct Joint {
        Ref<Object> object;
        Pose seen;    // at the end of the former clip
        Pose behind;  // how far that pose lies from the first one of this clip
        Pose own, put;
    };
    static Pose PoseOf(const Object& object);
    static void Give(Object& object, const Pose& pose);

    std::vector<Joint> mJoints;
    float mSeconds, mLeft = 0;
    uint64_t mSeenFrame = UINT64_MAX;
    bool mIsOn = false;
};
