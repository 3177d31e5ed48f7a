#pragma once

#include "engine/animation.h"
#include "engine/text.h"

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
    enum class Face { None, Brimsel, Times2, Times3 };
    static Face FindFace();
    void ShowTip(bool visible);  // of the present face

    Ref<Object> mWatch;
    Ref<Animator> mAni;
    Ref<Text> mTime;
    Face mFace = Face::Brimsel;
};
