#pragma once

#include <array>

#include "slot/abrov_reel_control.h"
#include "titles/abrenta/abrenta_title.h"
#include "titles/kit/slot_title_game.h"

// The machine of Abrenta. Its own are the special symbol, which grows over its reel, free spins on a second
// set of reels that comes up like the back of a card, and a box around each winning cell of the line shown.
class CAbrentaGame : public CSlotTitleGame {
  public:
    CAbrentaGame();
    explicit CAbrentaGame(std::unique_ptr<CSlotTitleApi> api);

  protected:
    void InitReel() override;
    int FindFirstSuspenseReel() const override;
    void OnSpinDone(int reelIndex) override;
    void PlayFeature() override;
    void PresentResult() override;
    void ShowLine(int win) override;
    bool AwardsFreeSpins() const override;
    void ShowFreespinAward() override;
    void EnterFreespins(bool more) override;
    void LeaveFreespins() override;
    void OnTitleDelete() override;

  private:
    // What the 15 cells of the reel set that is not seen show.
    struct CSymbolBackupInfo {
        int symbolIndex = 0;
        int fullBg = 0;
    };
    using ReelBackup = std::array<CSymbolBackupInfo, 15>;

    void TurnAway(float seconds, bool toFreespin);
    void TurnBack(bool toFreespin);
    void SwapReelSet(bool toFreespin);
    CAbrovSymbolObject* GetAbrovCell(int cell) const {
        return static_cast<CAbrovSymbolObject*>(GetCell(cell));
    }

    Ref<Object> mGameBgParent;  // reels, backgrounds and animations, turned by the free spins
    Ref<Object> mNormalBg, mFreeBg;
    std::array<Ref<Object>, 5> mPaylineBox;
    ReelBackup mNormalReelBackup, mFreeReelBackup;
};
