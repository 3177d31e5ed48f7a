#pragma once

#include "engine/component.h"
#include "engine/motion/skeleton.h"

// A shower of coins over a machine: one short burst for ordinary wins, three growing ones for big wins. A
// machine holds one object of each kind; the kind is told by the name of its template. The big ones run until
// stopped, and then end with an animation of their own.
class CBigCoinControl : public Behaviour {
  public:
    enum PLAY_MODE { PM_SHORT, PM_BIG, PM_SUPER, PM_MEGA };
    explicit CBigCoinControl(PLAY_MODE mode) : mMode(mode) {}

    void PlayShort(bool hotTimeEnabled);  // In a hot time the coins burn.
    void Play();                          // a big one, from its start
    void Stop();
    bool IsPlaying() const { return mIsPlaying; }
    void SetSortingOrder(SortingLayer layer, int order);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    // A mega shower has two pairs.
    struct Pair {
        Ref<Object> start, loop;
    };
    void ShowLoop(bool loop);
    void PlayAll(Ref<Object> Pair::*half, const char* animation, bool looping);
    void Hide();

    PLAY_MODE mMode;
    Pair mPairs[2];
    Ref<Object> mHotTimeFire;
    enum { Starting, Looping, Ending } mStep = Starting;
    float mPassedTime = 0;
    bool mIsPlaying = false;
};
