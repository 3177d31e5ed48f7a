#pragma once

#include <cmath>
#include <cstdint>

// Plain values of the layer under the game. One space serves everything: 1 unit is 1 pixel, the origin is
// the screen's centre and y goes up.

struct Vec2 {
    float x = 0, y = 0;
    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator*(float f) const { return {x * f, y * f}; }
    bool operator==(const Vec2&) const = default;
    float Length() const { return std::sqrt(x * x + y * y); }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;
    Vec2 XY() const { return {x, y}; }
    bool operator==(const Vec3&) const = default;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // 0xRRGGBB
    static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
    }
};

// Lower left corner and size.
struct Rect {
    float x = 0, y = 0, w = 0, h = 0;
    bool Contains(Vec2 p) const { return p.x >= x && p.x < x + w && p.y >= y && p.y < y + h; }
    bool operator==(const Rect&) const = default;
};

// From an object's own space to the world's: x' = a*x + c*y + tx, y' = b*x + d*y + ty.
struct Affine {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
    Vec2 Apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // The transform that applies `inner` first.
    Affine operator*(const Affine& inner) const;
    float Determinant() const { return a * d - b * c; }  // 0: no size is left
    Affine Inverse() const;                              // all zero when it has none
};
