#pragma once

#include "titles/kit/points/points_game.h"
#include "titles/vossel/vossel_popup.h"
#include "titles/vossel/vossel_title.h"

// The machine of Vossel. Its instruments play when they win a jackpot, and it has popups of its own for
// great wins.
class CVosselGame : public CPointsGame {
  public:
    explicit CVosselGame(std::unique_ptr<CPointsApi> api = nullptr)
        : CPointsGame(vossel::kTitle, std::move(api)) {}
    void SetPopupUI(CVosselPopup* popup);

  protected:
    void BeforeSpin() override;
    void PlayJackpotSymbolSound() override;
    void PlayFeature() override;
    void PresentResult() override;
    CellAni GetWinAni(int cell) const override;
    void OpenWinPopup(WinStage stage, int64_t win) override;
    void OpenTotalPopup(int64_t total) override;

  private:
    Ref<CVosselPopup> mVosselPopup;
    int mJackpotSndIndex = 0;  // So many reels have greeted an instrument in this spin.
};
