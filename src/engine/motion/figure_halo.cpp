/*
 * Draws an edge of light by laying eight shifted, tinted copies of each shown slot's picture
 * behind the figure. The slots are asked anew at each draw, so a changed attachment or a hidden
 * slot shows in the halo too.
 */
#include "engine/motion/figure_halo.h"

#include "engine/draw/image.h"
#include "engine/motion/skeleton_slot.h"

namespace {

constexpr int kBehindAll = -10000;
constexpr float kWidth = 5;        // units
constexpr float kStrength = 0.8f;  // of each copy: several lie over each other at the edge

}  // namespace

FigureHalo::FigureHalo(std::vector<Ref<SkeletonSlot>> slots) : mSlots(std::move(slots)) {
    SetSorting(SortingLayer::Default, kBehindAll);
    SetGlow(true);
    SetCatchesPointer(false);
}

void FigureHalo::Draw(DrawList& list) {
    // The diagonals use 0.7, about 1 / sqrt(2), so that all copies lie about equally far out.
    constexpr Vec2 kWays[] = {{1, 0},  {0.7f, 0.7f},   {0, 1},  {-0.7f, 0.7f},
                              {-1, 0}, {-0.7f, -0.7f}, {0, -1}, {0.7f, -0.7f}};
    // Follows the scale of the figure without its sign: a `d` of -0.5 gives a width of 2.5.
    const float width = kWidth * std::abs(Owner()->World().d);
    const Color color = GetColor().WithAlpha(Alpha() * kStrength);
    for (const Ref<SkeletonSlot>& slot : mSlots)
        if (slot && slot->Owner()->IsShown())
            for (Vec2 way : kWays)
                slot->Picture()->DrawCopy(list, way * width, color);
}
