#pragma once

#include "engine/component.h"

// The vault in the top bar: lit under the pointer, and its door opens and shuts with it. A door that moves
// finishes its way first.
class TopVaultIcon : public Behaviour {
  public:
    void SetOver(bool over);

  protected:
    void OnUpdate(float seconds) override;

  private:
    enum State { VS_CLOSED, VS_OPENNING, VS_OPENED, VS_CLOSING };
    void Move(State state, const char* animation);

    State mState = VS_CLOSED;
    bool mOnVaultOver = false;
    float mVaultActionTime = 0, mVaultCheckTime = 0;
};
