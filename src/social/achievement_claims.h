#pragma once

#include "shell/panel_types.h"
#include "social/panel_request.h"

// What the achievements' popup and the short list beside a game share. A level that is reached is claimed in
// its row; then a medal flies from there up to the player's count.
class AchievementClaims : public AchievementPanel {
  public:
    void OnAchievementUpdated(int code) override;

  protected:
    AchievementClaims(PanelStyle style, int medalSound, const char* medalCount);
    void OnWake() override;
    void OnDestroy() override;

    virtual void RefreshRows() = 0;
    void ShowMedalCount();
    void Claim(int code, const Object* button);

  private:
    void OnGetReward(int code, Reward reward, const Object* button);
    Routine FlyMedal(Vec2 from);
    void MoveMedal(Vec2 to, float scale);
    void PlayEffect(const char* state);

    PanelRequest mRequest;
    int mMedalSound;
    const char* mMedalCountName;
    Ref<Text> mMedalCount;
    Ref<Object> mMedalAni, mEffect;
    bool mOnMedalAni = false;
};
