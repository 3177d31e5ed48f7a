#pragma once

#include "engine/draw/image.h"
#include "engine/ui/button.h"

// Shows for some seconds that higher bets are for VIPs, with the way to them.
class CVipOnlyTip {
  public:
    void Init(Image* tip, Button* goVip);
    void Show(bool canGoVip);
    void Hide();  // at once
    void Update(float seconds);

  private:
    void SetAlpha(float alpha);

    Ref<Image> mTip;
    Ref<Button> mGoVip;
    float mTime = -1;  // since it was shown; below 0 it is hidden
};
