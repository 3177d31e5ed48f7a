#pragma once

#include "base/my_time.h"
#include "slot/reel_control.h"

// A developer's scene for tuning a reel: a button spins it, and the log tells how long the spin took.
class CTestReel : public Behaviour {
  public:
    void OnClickMove();

  protected:
    void OnStart() override;
    void OnUpdate(float seconds) override;

  private:
    bool AddCells();  // false when the layout lacks one

    CReelControl mReel;
    CMyTime mTime;      // since the last step
    CMyTime mTimeTest;  // since the press
    bool mOnMove = false;
};
