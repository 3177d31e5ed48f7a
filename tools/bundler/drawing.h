#pragma once

#include <cstdint>
#include <string>
#include <vector>

// One picture, drawn: straight RGBA, and what the engine needs to know about it.
struct Drawing {
    std::string name, atlas;
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;
    double density = 1;           // pixels a unit
    double sizeX = 0, sizeY = 0;  // in units, as layouts count it
    double left = 0, bottom = 0;  // where the pixels begin, from the lower left corner of that size
    std::string slice, pivot;

    const uint8_t* At(int x, int y) const { return &pixels[(size_t(y) * size_t(width) + size_t(x)) * 4]; }
    uint8_t* At(int x, int y) { return &pixels[(size_t(y) * size_t(width) + size_t(x)) * 4]; }
};

// In units, from the lower left corner of a picture's size.
struct Bounds {
    double left = 0, bottom = 0, width = 0, height = 0;
};

Bounds SolidBounds(const Drawing& drawing);  // of the thing itself, without its shadow and glow
void Trim(Drawing& drawing);                 // cuts off what is empty
bool IsHollow(const Drawing& drawing);       // it is sliced, and nothing is drawn between its borders
std::string EncodePng(const uint8_t* rgba, int width, int height);
