#pragma once

#include "engine/motion/skeleton.h"
#include "engine/motion/skeleton_slot.h"

// The soft edge of light around a whole figure, behind all its parts. Skeleton makes one when it is asked for
// an outline.
class FigureHalo : public Drawable {
  public:
    explicit FigureHalo(std::vector<Ref<SkeletonSlot>> slots);

  protected:
    void Draw(DrawList& list) override;

  private:
    std::vector<Ref<SkeletonSlot>> mSlots;
};
