#pragma once

#include "engine/component.h"

// The music of the blackjack table. Whatever plays fades out when the next piece begins, and the background
// music follows each piece that ends.
class CBlackJackMusic : public Component {
  public:
    void PlayIntro();
    void StopIntro();
    void PlayBackground();  // goes on undisturbed when it plays already
    void PlayInsurance();
    void PlayOutcome(bool won);

  private:
    void PlayOnce(int soundId);
};
