#pragma once

#include <array>

#include "titles/kelvarn/kelvarn_popup.h"
#include "titles/kelvarn/kelvarn_reel_control.h"
#include "titles/kelvarn/kelvarn_title.h"
#include "titles/kit/expanding/expanding_game.h"

// The machine of Kelvarn. Its reels are columns of falling blocks. For free spins the blocks break, night
// falls over the temple, and the bonus symbol stands in the sky until they end.
class CKelvarnGame : public CExpandingGame {
  public:
    CKelvarnGame();
    explicit CKelvarnGame(std::unique_ptr<CSlotTitleApi> api);
    void SetPopupUI(CKelvarnPopup* popup);

  protected:
    void InitReel() override;
    void StartReels() override;
    void LayResult() override;
    void EnableReelTimeLimit() override;
    bool UpdateReels(float seconds) override;
    void SkipReels() override {}
    SymbolCell* GetCell(int cell) const override;

    void ShowBonusOnReels(int symbol) override;
    void PlayWin(int64_t win, int cells, bool isBonus) override;
    void ShowFreespinAward() override;
    void EnterFreespins(bool more) override;
    void LeaveFreespins() override;
    void PlayTune(int music) override;

  private:
    void OnShakeDone(int reelIndex);
    void ShowLight(bool visible);
    Routine PlayJingle(int sound);
    Routine BreakBlocks();
    void KeepSunsShining();
    Routine RaiseBlocks();
    Routine EndNight();
    void FadeBlocks(float alpha, float seconds);

    std::array<CKelvarnReelControl, 5> mBlockReels;
    Ref<CKelvarnPopup> mSkyPopup;
    Ref<Object> mSky;  // behind the temple, by day and by night
    Ref<Object> mTempleTitle, mLight;
};
