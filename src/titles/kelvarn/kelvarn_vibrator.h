#pragma once

inline namespace GAME {

// An angle that goes round and round. Its sine shakes a block of Kelvarn.
class CKelvarnVibrator {
  public:
    explicit CKelvarnVibrator(float rotateSpeed) : mRotateSpeed(rotateSpeed) {}  // in degrees a second
    void Reset();
    // Turns on, and gives the sine of the new angle.
    float Update(float passedTime);
    int GetRotateCount() const { return mRotateCount; }

  private:
    float mRotateSpeed;
    float mAngle = 0;
    int mRotateCount = 0;  // of full turns
};

}  // namespace GAME
