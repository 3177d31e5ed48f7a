#pragma once

// What shapes a reel's speed and its stop. A reel keeps one of each and starts them again for every spin.

// Goes from one speed factor to another and stays there.
class CSpeedControl {
  public:
    CSpeedControl(float targetTime, float startSpeed, float endSpeed)
        : mTotalTime(targetTime), mStartSpeed(startSpeed), mEndSpeed(endSpeed), mLastSpeed(startSpeed) {}
    void Reset();
    void SetStartSpeed(float startSpeed) { mStartSpeed = startSpeed; }
    void Update(float passedTime);
    float GetLastSpeed() const { return mLastSpeed; }
    bool IsCompleted() const { return mPassedTime >= mTotalTime; }

  private:
    float mTotalTime, mStartSpeed, mEndSpeed;
    float mPassedTime = 0;
    float mLastSpeed;
};

// The start of a spin: from standing to full speed along a quarter of a sine.
class CAccelator {
  public:
    void Start(float targetTime);
    float Update(float passedTime);  // the speed factor
    bool IsCompleted() const { return mPassedTime >= mTotalTime; }

  private:
    float mTotalTime = 0;
    float mPassedTime = 0;
};

// A damped spring: how far the cells stand from their place after a hard stop.
class CBouncyControl {
  public:
    static constexpr int kNoSwing = 100;  // rises to rest without passing it

    void SetBound(float bouncyForce, float bouncyDuration, float rotate, int bouncyMode);
    float GetCurrentBouncyDelta(float passedTime);
    bool IsCompleted() const { return mPassedTime >= mBouncyDuration; }

  private:
    float mBouncyForce = 0;
    float mBouncyDuration = 0;
    float mRotate = 0;
    float mPassedTime = 0;
    int mBouncyMode = 0;
};
