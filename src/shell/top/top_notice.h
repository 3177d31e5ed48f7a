#pragma once

#include "engine/draw/canvas.h"
#include "engine/text/text.h"

// The plate under the top bar on which live notices of the server come and go, one at a time.
class TopNotice {
  public:
    void Init(const Referable* bar, Object* elements);  // on the first map; later calls do nothing
    void Update(float seconds);

  private:
    enum class Step { Idle, Enter, Hold, Fade };
    void ShowNext();
    void Advance(float length, Step next);

    Ref<Object> mPlate;
    Ref<CanvasGroup> mGroup;
    Ref<Text> mText;
    Step mStep = Step::Idle;
    float mTime = 0;
    bool mInitialized = false;
};
