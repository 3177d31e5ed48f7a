#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/drawable.h"
#include "engine/motion/animation.h"

// A figure of bones: an object tree with slots, whose pictures are chosen by attachment name, and animations
// over it. Setting a name plays it; an unknown name is a logged no.
//
// The usual way to start one so that its first frame shows at once:
//     skeleton->Clear(); skeleton->Play("walk", true); skeleton->Advance(0);
class Skeleton : public Component {
  public:
    // `blend`: the seconds that its limbs take from one animation to the next.
    explicit Skeleton(std::shared_ptr<const AnimationSet> animations, float blend = 0);
    ~Skeleton() override;

    void Play(std::string_view animation, bool loop, float timeScale = 1);  // an empty name plays nothing
    void Clear();  // no animation, every bone and slot as set up
    void Advance(float seconds);
    const std::string& CurrentAnimation() const;

    bool SetAttachment(std::string_view slot, std::string_view attachment);  // an empty name empties the slot
    void SetAlpha(float alpha);
    void SetOutline(Color color);  // a soft edge of light around the whole figure; alpha 0 is none
    void SetSorting(SortingLayer layer, int order);

  protected:
    void OnWake() override;
    void OnShow() override;
    void OnHide() override;

  private:
    void Prepare();
    struct State;
    std::unique_ptr<State> mState;
};
