#pragma once

#include "titles/istrada/istrada_popup.h"
#include "titles/istrada/istrada_title.h"
#include "titles/kit/expanding/expanding_game.h"

// The machine of Istrada, the plainest of its family: each symbol has a sound of its own for its lines.
class CIstradaGame : public CExpandingGame {
  public:
    CIstradaGame();
    explicit CIstradaGame(std::unique_ptr<CSlotTitleApi> api);

  protected:
    void InitReel() override;
    void PlayLineSound(const LineWin& win) override;
    void EnterFreespins(bool more) override;
    bool FadesTotalMusicOnClaim() const override { return false; }
};
