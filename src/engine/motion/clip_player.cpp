/*
 * Samples keyframe tracks over time and writes the values into an object tree, keeping what it
 * overwrote. Bind looks up the targets, Play undoes the former clip and shows the first frame,
 * Advance moves the time on and applies the tracks again, and Restore puts the old values back.
 * Each BoundTrack carries the state between these steps: the key reached, the value before and the
 * value written last. A PoseBlend, if there is one, lies on top of all this, so it comes off
 * before the tracks are applied and goes on afterwards.
 */
#include "engine/motion/clip_player.h"

#include <algorithm>
#include <cmath>

#include "base/log.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/motion/animation_runner.h"
#include "engine/world.h"

namespace {

bool SwitchesAtKeys(TrackKind kind) {
    return kind == TrackKind::Shown || kind == TrackKind::Picture || kind == TrackKind::Order;
}

// Null means either that the kind moves the object itself or that the part is missing; NeedsPart
// tells the two apart.
Component* PartFor(TrackKind kind, const Object& object) {
    switch (kind) {
        case TrackKind::Fill:
        case TrackKind::Picture:
            return object.Get<Image>();
        case TrackKind::Red:
        case TrackKind::Green:
        case TrackKind::Blue:
        case TrackKind::Order:
            return object.Get<Drawable>();
        case TrackKind::Alpha:
            // A Drawable wins over a CanvasGroup on the same object.
            if (auto* drawable = object.Get<Drawable>()) return drawable;
            return object.Get<CanvasGroup>();
        default:
            return nullptr;
    }
}

// Relies on the order of TrackKind: from Alpha on the kinds live in a part, except Shown, which
// belongs to the object. A new kind has to be placed in the enum accordingly.
bool NeedsPart(TrackKind kind) {
    return kind >= TrackKind::Alpha && kind != TrackKind::Shown;
}

float& Channel(Color& color, TrackKind kind) {
    if (kind == TrackKind::Red) return color.r;
    if (kind == TrackKind::Green) return color.g;
    if (kind == TrackKind::Blue) return color.b;
    return color.a;
}

}  // namespace

// The result points into `clips` and is good only as long as that set stays unchanged. Of two
// clips with one name the first is found.
const AnimationClip* FindAnimation(const AnimationSet& clips, std::string_view name) {
    const auto found = std::find_if(clips.begin(), clips.end(),
                                    [&](const AnimationClip& clip) { return clip.name == name; });
    return found == clips.end() ? nullptr : &*found;
}

// The runner is given a bare pointer, so the player has to leave its list before it goes.
ClipPlayer::~ClipPlayer() {
    SetRunning(false);
}

// The bound clips and tracks point into `clips`, so the set has to outlive the player. A track
// without a target is logged and left out, and the rest of its clip still plays.
void ClipPlayer::Bind(Object& root, const AnimationSet& clips, float blend) {
    mIsBound = true;
    if (blend > 0) mBlend = std::make_unique<PoseBlend>(root, clips, blend);
    mClips.reserve(clips.size());
    for (const AnimationClip& clip : clips) {
        BoundClip& bound = mClips.emplace_back(BoundClip{&clip, {}});
        for (const AnimationTrack& track : clip.tracks)
            if (BoundTrack found = BindTrack(root, clip, track); found.track) bound.tracks.push_back(found);
    }
}

ClipPlayer::BoundTrack ClipPlayer::BindTrack(Object& root, const AnimationClip& clip,
                                             const AnimationTrack& track) {
    BoundTrack bound;
    Object* object = track.target.empty() ? &root : root.Find(track.target);
    Component* part = object ? PartFor(track.kind, *object) : nullptr;
    // A track without keys is refused too, because ValueAt reads a key without looking at the
    // size.
    if (!object || track.keys.empty() || (NeedsPart(track.kind) && !part)) {
        LogWarn("animation \"" + clip.name + "\" of " + root.Name() + " finds nothing to move at \"" +
                track.target + "\"");
        return bound;
    }
    bound.track = &track;
    bound.object = object;
    bound.part = part;
    // Settled once here, so that Read and Write know in every frame which static_cast fits.
    bound.isGroup = part && !dynamic_cast<Drawable*>(part);
    return bound;
}

void ClipPlayer::Play(const AnimationClip& clip, bool loop) {
    // The former clip has to be undone first, or the new tracks would take its values for those
    // without a clip.
    Restore();
    // Compared by address, not by name: the clip has to come from the very set that was given to
    // Bind.
    for (BoundClip& bound : mClips)
        if (bound.clip == &clip) mCurrent = &bound;
    mTime = 0;
    mLoop = loop;
    mIsPlaying = true;
    mStartFrame = World::Get().Frame();
    Rewind();
    Show();
    if (mBlend) mBlend->Begin();
}

void ClipPlayer::Restore() {
    mIsPlaying = false;
    if (!mCurrent) return;
    // Remember comes before End, which takes the blend off: the next blend has to start from the
    // pose as it was seen, with the present blend still in it.
    if (mBlend && mWalkIndex != kNotWalked) mBlend->Remember();
    if (mBlend) mBlend->End();
    for (BoundTrack& bound : std::exchange(mCurrent, nullptr)->tracks)
        Undo(bound);
}

// Doesn't ask mIsPlaying, so a call by hand also works on a clip that has ended. A loop keeps what
// runs over: with length 2 and speed 1, a step of 0.3 from 1.9 gives 2.2 and goes on at 0.2. Other
// clips stop exactly at their length, so their last values stay. A loop of length zero ends as
// well, which keeps fmod from a zero divisor.
void ClipPlayer::Advance(float seconds) {
    if (!mCurrent) return;
    // With the blend still on, Apply would find values that it hasn't written and take them for
    // moves by the game.
    if (mBlend) mBlend->TakeOff();
    const float length = mCurrent->clip->length;
    mTime += seconds * mSpeed;
    if (mTime >= length && mLoop && length > 0) {
        mTime = std::fmod(mTime, length);
        Rewind();
    } else if (mTime >= length) {
        mTime = length;
        mIsPlaying = false;
    }
    Show();
    if (mBlend && mIsPlaying) mBlend->PutOn(seconds);
}

void ClipPlayer::SetRunning(bool running) {
    if (running)
        AnimationRunner::Get().Add(this);
    else
        AnimationRunner::Get().Remove(this);
}

void ClipPlayer::Rewind() {
    for (BoundTrack& bound : mCurrent->tracks)
        bound.key = 0;
}

void ClipPlayer::Show() {
    for (BoundTrack& bound : mCurrent->tracks)
        Apply(bound, mTime);
}

// The key only walks forward, so the time may not go back without Rewind, and the keys have to be
// in order of time. With keys 10 at 1 s and 30 at 3 s, time 2 gives a share of 0.5 and, if linear,
// the value 20. Before the first key and after the last one their own values hold. Keys at the
// same time are passed together, so the division below never meets a zero span.
float ClipPlayer::ValueAt(BoundTrack& bound, float time) {
    const auto& keys = bound.track->keys;
    while (bound.key + 1 < keys.size() && keys[bound.key + 1].time <= time)
        ++bound.key;
    const AnimationKey& from = keys[bound.key];
    if (SwitchesAtKeys(bound.track->kind)) return std::trunc(from.value);
    if (bound.key + 1 == keys.size() || time <= from.time) return from.value;
    const AnimationKey& to = keys[bound.key + 1];
    const float share = (time - from.time) / (to.time - from.time);
    return from.value + (to.value - from.value) * EaseAt(bound.track->ease, share);
}

// Example for a relative track: the layout gives 100 and the key 5, so 105 is written. In the next
// frame 105 is read back, `before` stays 100, and a key value of 8 gives 108 instead of 113. If
// the game has set 50 meanwhile, that becomes the new `before` and 58 is written.
void ClipPlayer::Apply(BoundTrack& bound, float time) {
    if (!bound.object) return;
    const float value = ValueAt(bound, time);
    if (bound.track->kind == TrackKind::Picture) return ApplyPicture(bound, static_cast<size_t>(value));
    const float now = Read(bound);
    if (!bound.isTouched || now != bound.written) bound.before = now;  // moved by the game: starts from there
    bound.isTouched = true;
    bound.written = bound.track->relative ? bound.before + value : value;
    if (now != bound.written) Write(bound, bound.written);
}

// Here `written` holds the index and the image isn't read back, so a picture set from elsewhere
// stays until a key brings another index. An index past the list counts as written but leaves the
// picture alone.
void ClipPlayer::ApplyPicture(BoundTrack& bound, size_t index) {
    auto& image = static_cast<Image&>(*bound.part);
    if (!bound.isTouched) bound.pictureBefore = image.GetPicture();
    if (bound.isTouched && bound.written == static_cast<float>(index)) return;
    bound.isTouched = true;
    bound.written = static_cast<float>(index);
    if (index < bound.track->resolved.size()) image.SetPicture(bound.track->resolved[index]);
}

// A track that hasn't written since its clip began has nothing to give back. A number returns only
// if it still reads as it was written; otherwise somebody else has moved it since.
void ClipPlayer::Undo(BoundTrack& bound) {
    if (!std::exchange(bound.isTouched, false) || !bound.object) return;
    if (bound.track->kind == TrackKind::Picture)
        static_cast<Image&>(*bound.part).SetPicture(std::move(bound.pictureBefore));
    else if (Read(bound) == bound.written)
        Write(bound, bound.before);
}

float ClipPlayer::Read(const BoundTrack& bound) {
    const Object& object = *bound.object;
    switch (bound.track->kind) {
        case TrackKind::X:
            return object.Position().x;
        case TrackKind::Y:
            return object.Position().y;
        case TrackKind::Z:
            return object.Position().z;
        case TrackKind::Angle:
            return object.Rotation().z;
        case TrackKind::TurnX:
            return object.Rotation().x;
        case TrackKind::TurnY:
            return object.Rotation().y;
        case TrackKind::ScaleX:
            return object.Scale().x;
        case TrackKind::ScaleY:
            return object.Scale().y;
        case TrackKind::Shown:
            return object.IsActive();
        case TrackKind::Fill:
            return static_cast<const Image&>(*bound.part).FillAmount();
        case TrackKind::Order:
            return static_cast<float>(static_cast<const Drawable&>(*bound.part).Order());
        default:
            break;
    }
    if (bound.isGroup) return static_cast<const CanvasGroup&>(*bound.part).Alpha();
    Color color = static_cast<const Drawable&>(*bound.part).GetColor();
    return Channel(color, bound.track->kind);
}

// Rotation, scale and colour are set as a whole, so the neighbouring components are read now and
// handed back unchanged. Several tracks can thus move one object without undoing each other.
void ClipPlayer::Write(const BoundTrack& bound, float value) {
    Object& object = *bound.object;
    const Vec3 at = object.Position(), turned = object.Rotation();
    switch (bound.track->kind) {
        case TrackKind::X:
            return object.SetX(value);
        case TrackKind::Y:
            return object.SetY(value);
        case TrackKind::Z:
            return object.SetPosition(Vec3{at.x, at.y, value});
        case TrackKind::Angle:
            return object.SetRotation({turned.x, turned.y, value});
        case TrackKind::TurnX:
            return object.SetRotation({value, turned.y, turned.z});
        case TrackKind::TurnY:
            return object.SetRotation({turned.x, value, turned.z});
        case TrackKind::ScaleX:
            return object.SetScale(Vec2{value, object.Scale().y});
        case TrackKind::ScaleY:
            return object.SetScale(Vec2{object.Scale().x, value});
        case TrackKind::Shown:
            return object.SetActive(value != 0);
        case TrackKind::Fill:
            return static_cast<Image&>(*bound.part).SetFillAmount(value);
        case TrackKind::Order:
            return static_cast<Drawable&>(*bound.part).SetOrder(static_cast<int>(value));
        default:
            break;
    }
    if (bound.isGroup) return static_cast<CanvasGroup&>(*bound.part).SetAlpha(value);
    auto& drawable = static_cast<Drawable&>(*bound.part);
    Color color = drawable.GetColor();
    Channel(color, bound.track->kind) = value;
    drawable.SetColor(color);
}
