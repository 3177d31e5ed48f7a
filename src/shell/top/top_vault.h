#pragma once

#include "engine/text/text.h"
#include "shell/panel.h"

// The small panel that drops from the top bar's vault: how much is in it, and the way there. It closes by
// itself when the pointer has left it for a while.
class CTopVault : public CPanel {
  public:
    void Open();                          // the pointer came to the bar's vault
    void MouseOut() { mOnOver = false; }  // and left it
    void RepositionBelow(float barY);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void UpdateInfo();
    void OnOverListener(bool over);
    void OnClickUnlock();

    Ref<Text> mCoinText;
    float mPassedTime = 0;  // since the pointer came or went
    bool mOnOver = false, mThisOver = false;
    bool mClosing = false;
};
