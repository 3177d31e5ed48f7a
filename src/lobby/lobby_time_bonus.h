#pragma once

#include "engine/text/text.h"
#include "lobby/floor_feature.h"

class CLobbySceneControl;

// The machine on the casino's floor that pays a few coins whenever its time has run down.
class CLobbyTimeBonus : public FloorFeature {
  public:
    explicit CLobbyTimeBonus(CLobbySceneControl& scene);
    void Update(float seconds) override;
    void OnButtonClick(int buttonId) override;

  private:
    void PrepareShopBonus();
    void Refresh();
    void EnableShopBonus(bool enabled);

    CLobbySceneControl& mScene;
    Ref<Text> mAtmCoin, mAtmTime;
    Ref<Object> mAtmBtn;
    float mSecond = 0, mSinceLoad = 0;
    bool mTimeBonusEnabled = false;
};
