#pragma once

#include <array>
#include <deque>
#include <vector>

#include "engine/motion/tween.h"

// Moves all tweens once a frame, in the order of their start. The functions of engine/motion/tween.h start
// them, World steps them; a steady frame allocates nothing.
class TweenRunner {
  public:
    using Values = std::array<float, 4>;

    // How a kind of tween gets at its target.
    struct Access {
        Values (*read)(const Referable& target, const Values& to);  // the start value
        void (*write)(Referable& target, const Values& values);
    };

    struct Running {
        Ref<Referable> target;
        Access access{};
        std::function<void(float)> step;  // in place of `access`, with `from` given
        Values from{}, to{};
        double startTime = 0;
        float seconds = 0;
        Ease ease = Ease::OutQuad;
        bool begun = false;
        bool alive = false;
        uint32_t generation = 0;
        Callback<> done;
    };

    static TweenRunner& Get();

    Tween Start(Referable* target, Access access, Values to, float seconds);
    Tween Start(const Referable* owner, float from, float to, float seconds, std::function<void(float)> step);
    Running* Find(const Tween& tween);  // none once it ended
    void Kill(const Object* target);
    void Step();

  private:
    Running& Begin(const Referable* target, Values to, float seconds);
    void Advance(Running& tween, double time);
    void Write(Running& tween, float share);
    void Release();

    std::deque<Running> mSlots;    // stay in place while callbacks start new ones
    std::vector<uint32_t> mOrder;  // the used slots, in the order of their start
    std::vector<uint32_t> mFree;
};
