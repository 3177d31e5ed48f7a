#pragma once

#include "engine/canvas.h"
#include "engine/text.h"

// The plate under the top bar on which live notices of the server come and go, one at a time.
class TopNotice {
  public:
    void Init(const Referable* bar, Object* elements);  // on the first map; later calls do nothing
    void Update(float seconds);

  private:
    void ShowNext();

    Ref<Object> mPlate;
    Ref<CanvasGroup> mGroup;
    Ref<Text> mText;
    enum class Step { Idle, Enter, Hold, Fade };
    Step mStep = Step::Idle;
    float mTime = 0;
    bool mInitialized = false;
};
