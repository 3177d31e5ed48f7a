#pragma once

// Shakes something along three axes until the shake has died away. Its owner calls Update once a frame and
// then takes the offsets, each once.
class CNVibrator {
  public:
    void Clear();
    // Of each axis: the amplitude, the seconds of one swing, the seconds of the whole shake.
    void SetData(float xForce, float yForce, float zForce, float xSwing, float ySwing, float zSwing,
                 float xTime, float yTime, float zTime);
    void SetVibrateType1();
    void SetVibrateType2(float xForce, float yForce, float zForce, float seconds);
    void SetVibrateType3();
    void SetVibrateType4();
    void SetVibrateType5();
    void SetVibrateType6();

    bool Update();  // true while it shakes
    float GetDeltaX() { return Delta(mX); }
    float GetDeltaY() { return Delta(mY); }
    float GetDeltaZ() { return Delta(mZ); }

    bool m_bDisableAtt = false;  // true keeps the force to the end, instead of letting it die away

  private:
    struct Axis {
        float force = 0, swing = 0, length = 0;
        float time = 0, phase = 0;
    };
    void SetAll(float force, float length, float swing, float swingSpread);
    float Delta(Axis& axis) const;

    Axis mX, mY, mZ;
};
