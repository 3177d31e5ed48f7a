#pragma once

#include <functional>
#include <random>
#include <string>
#include <vector>

#include "engine/math.h"

class Object;

// Uses the running game without sense: any button, any place, taps and drags, the back key, days that end,
// while the server misbehaves now and then. The same seed always does the same, and the game's log tells
// what that was.
class Monkey {
  public:
    using Pass = std::function<void(float seconds)>;  // lets game time pass
    // After a restart it goes on with the touches that it has done so far.
    Monkey(unsigned seed, int touchesDone, std::string server, Pass pass);

    void Touch();  // once, and waits a while
    bool WantsRestart() { return OneIn(kRestartEvery); }

    // Does one thing that a sensible player would do with what is open. False when nothing asks for it.
    bool AnswerBox();
    bool AnswerPanel();

  private:
    static constexpr unsigned kRestartEvery = 90;

    bool OneIn(unsigned times) { return mRandom() % times == 0; }
    float UpTo(float most) { return most * float(mRandom() % 1000) / 1000; }
    void TouchAnything();
    Vec2 AnyPlace();
    Vec2 AnyButton();  // in the middle of one
    void PressBack();
    void EndDay();
    void Stall();  // one long frame, as on a busy phone
    void SteerAnyhow(const std::vector<std::vector<std::string>>& choices);
    void Press(const Object& button);

    std::mt19937 mRandom;
    std::string mServer;
    Pass mPass;
};
