/*
 * Hides the jump between two clips by adding the distance to the pose last seen and letting it
 * shrink to nothing. Remember takes that pose before the former clip is undone, and Begin measures
 * the distance once the next clip has set its first pose. After that each step has to run in the
 * order TakeOff, clip, PutOn, so that the clip works on its own values and not on blended ones.
 */
#include "engine/motion/pose_blend.h"

#include <algorithm>

#include "engine/world.h"

namespace {

bool MovesJoint(TrackKind kind) {
    return kind == TrackKind::X || kind == TrackKind::Y || kind == TrackKind::Angle ||
           kind == TrackKind::ScaleX || kind == TrackKind::ScaleY;
}

}  // namespace

// The figure's own place belongs to the game: only what lies below it is blended.
PoseBlend::PoseBlend(Object& root, const AnimationSet& clips, float seconds) : mSeconds(seconds) {
    for (const AnimationClip& clip : clips)
        for (const AnimationTrack& track : clip.tracks) {
            Object* object =
                track.target.empty() || !MovesJoint(track.kind) ? nullptr : root.Find(track.target);
            // Many tracks can move one joint, but it may be listed only once, or its distance
            // would be added twice.
            const bool isKnown = std::any_of(mJoints.begin(), mJoints.end(), [&](const Joint& joint) {
                return joint.object.Get() == object;
            });
            if (object && !isKnown) mJoints.push_back({object, {}, {}, {}, {}});
        }
}

void PoseBlend::Remember() {
    const uint64_t frame = World::Get().Frame();
    if (mSeenFrame == frame) return;
    mSeenFrame = frame;
    for (Joint& joint : mJoints)
        if (joint.object) joint.seen = PoseOf(*joint.object);
}

void PoseBlend::Begin() {
    // A pose from an earlier frame is out of date; then the clip starts without a blend.
    mLeft = mSeenFrame == World::Get().Frame() ? mSeconds : 0;
    if (mLeft <= 0) return;
    for (Joint& joint : mJoints) {
        if (!joint.object) continue;
        const Pose now = PoseOf(*joint.object), &seen = joint.seen;
        // Example: an angle last seen at 30 and now at 10 lies 20 behind. With half of the time
        // left the joint gets its own angle plus 10.
        joint.behind = {seen.at - now.at, seen.angle - now.angle, seen.scale - now.scale};
    }
    // No time has passed, so the share is 1 and the joints stand exactly where they were last
    // seen.
    PutOn(0);
}

// What the game has moved meanwhile stays as the game wants it.
void PoseBlend::TakeOff() {
    if (!std::exchange(mIsOn, false)) return;
    for (Joint& joint : mJoints)
        if (joint.object && PoseOf(*joint.object) == joint.put) Give(*joint.object, joint.own);
}

void PoseBlend::PutOn(float seconds) {
    mLeft -= seconds;
    // When the time is used up nothing is put on, and the joints keep the clip's own pose.
    if (mLeft <= 0) return;
    mIsOn = true;
    const float share = mLeft / mSeconds;
    for (Joint& joint : mJoints) {
        if (!joint.object) continue;
        const Pose &own = joint.own = PoseOf(*joint.object), &behind = joint.behind;
        Give(*joint.object, {own.at + behind.at * share, own.angle + behind.angle * share,
                             own.scale + behind.scale * share});
        // Read back rather than taken from the sum, because TakeOff compares it with what the
        // object returns.
        joint.put = PoseOf(*joint.object);
    }
}

void PoseBlend::End() {
    TakeOff();
    mLeft = 0;
}

PoseBlend::Pose PoseBlend::PoseOf(const Object& object) {
    const Vec3 at = object.Position();
    return {{at.x, at.y}, object.Rotation().z, object.Scale()};
}

void PoseBlend::Give(Object& object, const Pose& pose) {
    const Vec3 turned = object.Rotation();
    object.SetPosition(pose.at);
    object.SetRotation({turned.x, turned.y, pose.angle});
    object.SetScale(pose.scale);
}
