/*
 * Plays named animations on a figure and dresses its slots. Prepare collects the slots and binds
 * the player once; the methods that need either call it first, so they also work before the figure
 * wakes. While the figure is shown the AnimationRunner moves the time on, and Advance does so by
 * hand. Alpha and sorting go to components of the owner that are added on first use, the outline
 * to a child object.
 */
#include "engine/motion/skeleton.h"

#include "base/log.h"
#include "engine/draw/canvas.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/figure_halo.h"
#include "engine/motion/skeleton_slot.h"

struct Skeleton::State {
    std::shared_ptr<const AnimationSet> animations;
    std::vector<Ref<SkeletonSlot>> slots;
    std::string current;
    float blend = 0;
    Ref<FigureHalo> halo;
    ClipPlayer player;
};

namespace {

template <class T>
T* GetOrAdd(Object& object) {
    T* found = object.Get<T>();
    return found ? found : object.Add<T>();
}

}  // namespace

Skeleton::Skeleton(std::shared_ptr<const AnimationSet> animations, float blend)
    : mState(std::make_unique<State>()) {
    mState->animations = std::move(animations);
    mState->blend = blend;
}

Skeleton::~Skeleton() = default;

// What is already playing goes on: a walk that is asked for again and again doesn't stumble.
void Skeleton::Play(std::string_view animation, bool loop, float timeScale) {
    ClipPlayer& player = mState->player;
    const AnimationClip* clip = FindAnimation(*mState->animations, animation);
    // An empty name isn't a miss: it gets as far as Stop, which leaves the figure in its present
    // pose, while Clear would put it back.
    if (!clip && !animation.empty())
        return LogWarn("there is no animation \"" + std::string(animation) + "\" of " + Owner()->Name());
    // Set before the early return, so asking again for a running loop can still change its pace.
    player.SetSpeed(timeScale);
    // Only a loop goes on undisturbed. A clip asked for without `loop`, or one that has ended,
    // starts from its beginning.
    if (clip && clip->name == mState->current && loop && player.IsPlaying()) return;
    mState->current = animation;
    if (!clip) return player.Stop();
    Prepare();
    player.Play(*clip, loop);
}

void Skeleton::Clear() {
    // Has to come before the slots are reset: it puts back pictures and colours from before the
    // clip, which would otherwise replace those that the slots choose.
    mState->player.Restore();
    mState->current.clear();
    Prepare();
    for (const Ref<SkeletonSlot>& slot : mState->slots)
        if (slot) slot->Reset();
}

void Skeleton::Advance(float seconds) {
    mState->player.Advance(seconds);
}

const std::string& Skeleton::CurrentAnimation() const {
    return mState->current;
}

bool Skeleton::SetAttachment(std::string_view slot, std::string_view attachment) {
    Prepare();
    // A slot of the right name without this attachment doesn't end the search, as another one may
    // have the same name.
    for (const Ref<SkeletonSlot>& known : mState->slots)
        if (known && known->Owner()->Name() == slot && known->Choose(attachment)) return true;
    LogWarn(Owner()->Name() + " has no attachment \"" + std::string(attachment) + "\" for a slot \"" +
            std::string(slot) + "\"");
    return false;
}

void Skeleton::SetAlpha(float alpha) {
    auto* group = GetOrAdd<CanvasGroup>(*Owner());
    group->FadeAsOne();
    group->SetAlpha(alpha);
}

// The halo gets its slots when it is made, so Prepare has to have collected them. Alpha 0 never
// makes a halo and only hides one that is there; a later colour shows the same one again.
void Skeleton::SetOutline(Color color) {
    Prepare();
    if (!mState->halo && color.a > 0)
        mState->halo = Object::Create("Outline", Owner())->Add<FigureHalo>(mState->slots);
    if (!mState->halo) return;
    mState->halo->SetColor(color);
    mState->halo->Owner()->SetActive(color.a > 0);
}

void Skeleton::SetSorting(SortingLayer layer, int order) {
    GetOrAdd<SortingGroup>(*Owner())->SetSorting(layer, order);
}

void Skeleton::OnWake() {
    Prepare();
}

// Starts no animation by itself: one that was playing when the figure was hidden goes on from
// where it stood.
void Skeleton::OnShow() {
    mState->player.SetRunning(true);
}

void Skeleton::OnHide() {
    mState->player.SetRunning(false);
}

// Once, at the latest when it wakes: a figure may be dressed before it is first shown.
void Skeleton::Prepare() {
    if (mState->player.IsBound()) return;
    // Slots that join the tree after this are unknown to Clear, SetAttachment and the outline.
    Owner()->ForEach<SkeletonSlot>([this](SkeletonSlot& slot) { mState->slots.emplace_back(&slot); });
    mState->player.Bind(*Owner(), *mState->animations, mState->blend);
}
