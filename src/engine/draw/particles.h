#pragma once

#include "engine/draw/drawable.h"
#include "engine/draw/picture.h"

struct ParticleStyle {
    std::vector<PictureRef> pictures;  // one drawn at random for each
    int count = 40;                    // alive at most
    float rate = 30;                   // born a second; 0: all at once, when shown
    float life = 1.5f;
    Vec2 area;                      // born within this rectangle around the object
    float angle = 90, spread = 30;  // of the start, degrees
    float speed = 600, speedSpread = 200;
    float gravity = -1200;
    float spin = 180;  // degrees a second, either way; coins also turn about their own axis
    bool tumble = false;
    float size = 1, sizeEnd = 1;
    float fadeIn = 0, fadeOut = 0.3f;  // seconds
    bool loop = true;                  // else stops giving birth after `duration`
    float duration = 0;
    float warm = 0;     // seconds that it has already run when it is shown
    unsigned seed = 1;  // the same shower every time
};

// Many small pictures in flight: coins, sparks, confetti. One drawable, no objects of its own.
class Particles : public Drawable {
  public:
    explicit Particles(ParticleStyle style);
    void Restart();

  protected:
    void OnShow() override;
    void Draw(DrawList& list) override;

  private:
    struct Grain {
        Vec2 at, velocity;
        float age, angle, spin, phase;
        uint16_t picture;
        bool alive;
    };
    void Advance(float seconds);
    void Move(float seconds);
    void GiveBirth(Grain& grain);
    void DrawGrain(DrawList& list, const Grain& grain) const;
    float AlphaAt(float age) const;
    float Random();
    ParticleStyle mStyle;
    std::vector<Grain> mGrains;
    double mLastTime = 0;
    float mOwed = 0, mRun = 0;
    unsigned mRandom = 1;
    bool mBirths = true;
};
