#pragma once

#include <functional>
#include <random>
#include <string>
#include <vector>

#include "engine/math.h"

// Touches the running game without sense: any button, any place, taps and drags, while the server misbehaves
// now and then. The same seed always does the same.
class Monkey {
  public:
    using Pass = std::function<void(float seconds)>;  // lets game time pass
    Monkey(unsigned seed, std::string server, Pass pass)
        : mRandom(seed), mServer(std::move(server)), mPass(std::move(pass)) {}

    void Touch();  // once, and waits a while

  private:
    bool OneIn(unsigned times) { return mRandom() % times == 0; }
    float UpTo(float most) { return most * float(mRandom() % 1000) / 1000; }
    Vec2 AnyPlace();
    Vec2 AnyButton();  // in the middle of one
    void DisturbServer();

    std::mt19937 mRandom;
    std::string mServer;
    Pass mPass;
};
