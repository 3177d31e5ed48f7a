#pragma once

// A light that runs round a ring of places, at least once, and slows down to stop on a chosen one.
class CLightRun {
  public:
    CLightRun(int places, float stepTime) : mPlaces(places), mStepTime(stepTime) {}

    void Start(int target);  // from where it stands
    bool Step();             // false: it has arrived
    void Put(int place) { mPlace = place; }

    int Place() const { return mPlace; }
    int Before(int steps) const { return (mPlace + mPlaces - steps % mPlaces) % mPlaces; }
    float Delay() const { return mDelay; }  // seconds until the next step

  private:
    int Left() const { return (mTarget - mPlace + mPlaces) % mPlaces; }

    int mPlaces;
    float mStepTime;
    int mPlace = 0, mTarget = 0;
    int mSteps = 0;        // since it started
    bool mPasses = false;  // too near after the first lap to slow down: it goes past the target once more
    float mDelay = 0;
};
