#pragma once

#include <string>
#include <vector>

#include "engine/draw/canvas.h"
#include "events/planet_joystick.h"
#include "shell/panel_sounds.h"

// The claw machine's play field. The player steers a rocket over the planets; it grabs the nearest one and
// brings it down the chute. When ten are paid for, it jumps on to nine more by itself.
class CPlanetField : public Behaviour {
  public:
    CPlanetField(const PanelSounds& sounds, Callback<> onCaught)
        : mSounds(sounds), mOnCaught(std::move(onCaught)) {}

    void Reset();                                // all at rest
    void Start(int catches);                     // the rocket takes off
    std::vector<std::string> GetCaught() const;  // their names, none when there was nothing to catch

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    struct Planet {
        std::string name;
        Vec2 gamePlace, restPlace;
        Ref<Object> object;
    };
    void ReadLayout();
    void ShowDisplay(const char* state);
    void OnClickGo();

    Routine PlayRound(int catches);
    void StartSteering();
    float DipTo(Vec2 place);  // It answers how many seconds that takes.
    void EndMusic();
    void TakeOff();
    void Grab();
    void JumpToNext();
    bool IsCaught(const Planet& planet) const;
    float FlyTo(Vec2 place);  // the seconds that it takes
    void EndRound();

    const PanelSounds& mSounds;
    Callback<> mOnCaught;
    std::vector<Planet> mPlanets;
    std::vector<const Planet*> mCaught;
    Ref<Object> mRocket, mPlanetRoot;
    Ref<CanvasGroup> mRocketAlpha;
    Ref<CPlanetJoystick> mStick;
    bool mIsSteering = false;
    bool mHasMoved = false;  // in this round
};
