#pragma once

#include "lobby/scripted_unit.h"

class CVipLoungeControl;

// A character of the lounge: the player's avatar, or one of the guests who entertain it.
class CVipLoungeUnit : public CScriptedUnit {
  public:
    enum ReservedAction { RA_NONE = 0, RA_VIP = 1, RA_CASINO = 2, RA_UPSTAIRS = 3 };
    enum UnitCode { UNIT_STROLLER = 25, UNIT_SLOT_HOST = 26 };

    CVipLoungeUnit(CVipLoungeControl& control, const CVipLoungeAniInfo& info);

    void PlayerEnterVip(bool standing);  // the VIP door: lets the player in, or tells why not
    void StartAmbreloGoodLuck();         // the host of the bonus slot steps forward
    void StartEnterVip();                // the guard has opened: the avatar walks in

  protected:
    const UnitScript* FindUnitScript() const override;
    void Init() override;
    void Behave(float seconds) override;
    void Tell(int unitCode) override;
    void Call(UnitCall call) override;
    float GetPlayerDistance() const override;
    bool MaySound() const override;
    void PlayReservedAction() override;

  private:
    enum GoodLuckStep { GL_NONE, GL_COME, GL_WISH, GL_GO, GL_GONE };
    void Stroll(float seconds);
    void UpdateGoodLuck(float seconds);
    void Glide(float share, Vec2 from, Vec2 to, float scale, float alpha);
    void StartGoodLuckStep(GoodLuckStep step);

    Ref<CVipLoungeControl> mControl;
    GoodLuckStep mGoodLuck = GL_NONE;
    float mGoodLuckTime = 0;
    bool mStrollsRight = false;
    bool mOnEnterVip = false;
};
