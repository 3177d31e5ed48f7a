#pragma once

#include "engine/motion/animation.h"
#include "engine/motion/pose_blend.h"
#include "engine/walk_list.h"

// Moves an object tree by the tracks of its clips. Animator and Skeleton play through one each, and the
// AnimationRunner goes on with those that run.
//
// When another clip starts, what the former one moved first goes back to where it was before; what the game
// itself has changed meanwhile stays as the game wants it.
class ClipPlayer {
  public:
    ~ClipPlayer();

    // Looks up all targets, once. With `blend` the joints take that many seconds from clip to clip.
    void Bind(Object& root, const AnimationSet& clips, float blend = 0);
    bool IsBound() const { return mIsBound; }

    void Play(const AnimationClip& clip, bool loop);  // its first frame shows at once
    void Stop() { mIsPlaying = false; }               // everything stays where it is
    void Restore();                                   // as before the clip
    void Advance(float seconds);                      // by zero: shows the present frame again

    void SetSpeed(float speed) { mSpeed = speed; }
    void SetRunning(bool running);  // whether time moves it: only shown figures run

    bool IsPlaying() const { return mIsPlaying; }

  private:
    friend class AnimationRunner;
    friend class WalkList<ClipPlayer>;

    // A track with what it moves.
    struct BoundTrack {
        const AnimationTrack* track = nullptr;
        Ref<Object> object;
        Ref<Component> part;     // the Drawable, or for the alpha of a whole tree its CanvasGroup
        bool isGroup = false;    // The part is a CanvasGroup.
        size_t key = 0;          // the last one passed
        bool isTouched = false;  // it has written since the clip began
        float written = 0;
        float before = 0;  // the value without the clip
        PictureRef pictureBefore;
    };
    struct BoundClip {
        const AnimationClip* clip;
        std::vector<BoundTrack> tracks;
    };

    static BoundTrack BindTrack(Object& root, const AnimationClip& clip, const AnimationTrack& track);
    static float ValueAt(BoundTrack& bound, float time);
    static float Read(const BoundTrack& bound);
    static void Write(const BoundTrack& bound, float value);
    static void Apply(BoundTrack& bound, float time);
    static void ApplyPicture(BoundTrack& bound, size_t index);
    static void Undo(BoundTrack& bound);
    void Rewind();
    void Show();

    std::vector<BoundClip> mClips;
    std::unique_ptr<PoseBlend> mBlend;
    BoundClip* mCurrent = nullptr;
    float mTime = 0, mSpeed = 1;
    uint64_t mStartFrame = 0;
    size_t mWalkIndex = kNotWalked;
    bool mLoop = false, mIsPlaying = false, mIsBound = false;
};

const AnimationClip* FindAnimation(const AnimationSet& clips, std::string_view name);  // none for a miss
