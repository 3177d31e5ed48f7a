#pragma once

#include <vector>

class Object;

// How often a frame paints each pixel of the screen, on average, and who paints. A phone pays for every pixel
// of a rectangle, whether it is clear or hidden behind another. The pilot and the bench both measure so.
struct Layers {
    struct Painter {
        const Object* object;
        double layers;
    };
    double all = 0;
    std::vector<Painter> painters;  // the largest first

    static Layers OfNow();
};
