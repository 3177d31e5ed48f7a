#pragma once

#include "engine/motion/skeleton.h"

// A new player's choice of the avatar, in the boot scene. It reports to the boot scene's controller once the
// server has stored it.
class CAvatarSelect : public Behaviour {
  public:
    void Open();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    struct Choice {
        Ref<Object> figure, hand;
        Ref<Skeleton> animation;
    };
    void Select(bool man);
    void ShowChoice(const Choice& choice, bool visible);
    void OnConfirm();
    void UpdateAvatar();
    void OnAvatarUpdated(bool success);
    Routine RetryNextFrame();

    Choice mMan, mWoman;
    enum class Selected { None, Man, Woman };
    Selected mSelected = Selected::None;
    bool mClicked = false;  // the short greeting runs; the standing loop follows
    float mPassedTime = 0;
    int mRetryCount = 0;
};
