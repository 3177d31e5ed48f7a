#pragma once

#include "engine/motion/animation.h"
#include "shell/top/hot_time_badge.h"

// The watch in the top bar that runs down while a hot time lasts. Resting the pointer on it explains the
// bonus.
class CTopHotTime {
  public:
    void Init(const Referable* bar, Object* watch);
    void Show(bool visible);
    void UpdateTime();

    void PlayIdle() { Play("widle"); }
    void PlayBig() { Play("wbig"); }
    void PlaySmall() { Play("wsmall"); }

  private:
    void Play(const char* state);

    HotTimeBadge mWatch;
    Ref<Animator> mAni;
};
