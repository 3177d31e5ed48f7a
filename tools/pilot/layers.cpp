/*
 * Measures how much each painter covers, in multiples of the screen's area. OfNow takes each
 * painter's batches four corners at a time, and AreaOnScreen cuts every quad to the screen before
 * it measures it.
 */
#include "layers.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/draw_list.h"
#include "engine/draw/renderer.h"

namespace {

constexpr int kCorners = 4;

// By the quad's true shape, however it is turned, without what lies outside the screen.
double AreaOnScreen(const DrawCorner* quad, const Rect& screen) {
    // Each of the screen's four edges can add at most one corner to a convex quad, so eight are
    // enough.
    DrawCorner cut[2 * kCorners];
    const int count = CutShape(quad, kCorners, screen, cut);
    double twice = 0;
    for (int i = 0; i < count; ++i) {
        const Vec2 from = cut[i].at, to = cut[(i + 1) % count].at;
        twice += double(from.x) * to.y - double(to.x) * from.y;
    }
    // The sum is twice the area, with a sign that depends on which way the corners run.
    return std::abs(twice) / 2;
}

}  // namespace

Layers Layers::OfNow() {
    Renderer& renderer = Renderer::Get();
    const Rect screen{0, 0, float(renderer.Width()), float(renderer.Height())};
    Layers layers;
    renderer.ForEachPainter([&](const Object& object, const DrawList& list) {
        double area = 0;
        for (const DrawList::Batch& batch : list)
            for (size_t i = 0; i < batch.corners.size(); i += kCorners)
                area += AreaOnScreen(&batch.corners[i], screen);
        // Two quads that each fill the screen give 2.0, even if one hides the other.
        layers.painters.push_back({&object, area / (double(screen.w) * screen.h)});
        layers.all += layers.painters.back().layers;
    });
    // Painters with equal shares stay in the order in which the renderer named them.
    std::ranges::stable_sort(layers.painters, std::greater(), &Painter::layers);
    return layers;
}
