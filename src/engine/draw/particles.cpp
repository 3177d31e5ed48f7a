/*
 * Keeps a fixed pool of grains and moves them on when they are drawn, by the world time that has
 * passed since the last drawing. Restart empties the pool and runs the warm-up; Advance cuts the
 * time into short steps, and Move ages the living before it fills free places with new ones. Every
 * chance value comes from one seeded row, so the order of the calls to Random is part of how a
 * shower looks.
 */
#include "engine/draw/particles.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/draw_list.h"
#include "engine/world.h"

namespace {

constexpr float kRadians = 3.14159265f / 180;
constexpr float kEdge = 0.12f;             // how thick a coin is
constexpr float kLongestStep = 1.0f / 30;  // seconds

}  // namespace

Particles::Particles(ParticleStyle style) : mStyle(std::move(style)) {
    mGrains.resize(size_t(std::max(0, mStyle.count)));
    mRandom = mStyle.seed;
}

void Particles::OnShow() {
    Restart();
}

void Particles::Restart() {
    for (Grain& grain : mGrains)
        grain.alive = false;
    mRandom = mStyle.seed;
    // A burst owes all its grains at once; a steady stream starts with none owed.
    mOwed = mStyle.rate > 0 ? 0 : float(mStyle.count);
    mRun = 0;
    mBirths = true;
    Advance(mStyle.warm);
    // Set after the warm-up, so that the first Draw counts from now.
    mLastTime = World::Get().Time();
}

// 0..1, the same row of numbers for each shower.
float Particles::Random() {
    // Overflow just wraps. The upper 24 bits fit a float exactly, so the result stays below 1.
    mRandom = mRandom * 1664525u + 1013904223u;
    return float(mRandom >> 8) / float(1 << 24);
}

void Particles::Advance(float seconds) {
    // 0.08 seconds become two steps of 1/30 and a rest of about 0.013; zero or less does nothing.
    for (; seconds > 0; seconds -= kLongestStep)
        Move(std::min(seconds, kLongestStep));
}

void Particles::Move(float seconds) {
    mRun += seconds;
    for (Grain& grain : mGrains) {
        if (!grain.alive) continue;
        grain.age += seconds;
        grain.alive = grain.age < mStyle.life;
        // Speed changes before place, so the path depends a little on the step's length.
        grain.velocity.y += mStyle.gravity * seconds;
        grain.at = grain.at + grain.velocity * seconds;
        grain.angle += grain.spin * seconds;
    }
    if (!mStyle.loop && mStyle.rate > 0 && mRun > mStyle.duration) mBirths = false;
    if (!mBirths) return;
    // Fractions are carried over: at 30 a second, steps of 0.02 owe 0.6, then 1.2, which gives one
    // birth and leaves 0.2.
    mOwed += mStyle.rate * seconds;
    for (Grain& grain : mGrains) {
        if (mOwed < 1) break;
        if (grain.alive) continue;
        GiveBirth(grain);
        mOwed -= 1;
    }
    // While the pool is full the debt can't pile up and burst out later.
    mOwed = std::min(mOwed, mStyle.rate > 0 ? 1.f : float(mStyle.count));
    if (mStyle.rate <= 0) mBirths = false;
}

void Particles::GiveBirth(Grain& grain) {
    // With an angle of 90 and a spread of 30, this lies between 60 and 120 degrees.
    float angle = (mStyle.angle + (Random() - 0.5f) * 2 * mStyle.spread) * kRadians;
    float speed = mStyle.speed + (Random() - 0.5f) * 2 * mStyle.speedSpread;
    grain.at = {(Random() - 0.5f) * mStyle.area.x, (Random() - 0.5f) * mStyle.area.y};
    grain.velocity = {std::cos(angle) * speed, std::sin(angle) * speed};
    grain.age = 0;
    grain.angle = mStyle.spin != 0 ? Random() * 360 : 0;
    grain.spin = (Random() - 0.5f) * 2 * mStyle.spin;
    grain.phase = Random();
    // The limit keeps the index in range even if the product rounds up to the number of pictures.
    grain.picture =
        uint16_t(std::min(Random() * float(mStyle.pictures.size()), float(mStyle.pictures.size() - 1)));
    grain.alive = true;
}

float Particles::AlphaAt(float age) const {
    float alpha = 1;
    if (mStyle.fadeIn > 0) alpha = std::min(alpha, age / mStyle.fadeIn);
    // The lower ramp wins: with a life of 1.5 and a fadeOut of 0.3, an age of 1.35 gives 0.5.
    if (mStyle.fadeOut > 0) alpha = std::min(alpha, (mStyle.life - age) / mStyle.fadeOut);
    return std::max(0.f, alpha);
}

void Particles::Draw(DrawList& list) {
    if (mStyle.pictures.empty()) return;
    double now = World::Get().Time();
    // What was born before it was last drawn may be over by now; nothing older is to be seen.
    Advance(std::min(float(now - mLastTime), mStyle.duration + mStyle.life));
    mLastTime = now;
    for (const Grain& grain : mGrains)
        if (grain.alive) DrawGrain(list, grain);
}

void Particles::DrawGrain(DrawList& list, const Grain& grain) const {
    const PictureRef& picture = mStyle.pictures[grain.picture];
    if (!picture) return;
    float size = mStyle.size + (mStyle.sizeEnd - mStyle.size) * grain.age / mStyle.life;
    float sine = std::sin(grain.angle * kRadians), cosine = std::cos(grain.angle * kRadians);
    // A coin that turns about its own axis is seen from the side now and then.
    float wide = size;
    if (mStyle.tumble) {
        float face = std::cos((grain.phase + grain.age * 1.5f) * 360 * kRadians);
        // Keeps the sign, so the far side is mirrored, but never lets the width reach zero.
        wide *= std::copysign(std::max(std::abs(face), kEdge), face);
    }
    Affine turned{cosine * wide, sine * wide, -sine * size, cosine * size, grain.at.x, grain.at.y};
    Rect area = picture->trimmed;
    // Puts the picture's pivot on the grain's place.
    area.x -= picture->size.x * picture->pivot.x;
    area.y -= picture->size.y * picture->pivot.y;
    Color color = GetColor();
    color.a *= AlphaAt(grain.age);
    // The owner's present place is used, so grains in flight move along with it.
    list.AddRect(picture->texture.get(), Owner()->World() * turned, area, picture->uv, list.Shade(color));
}
