#pragma once

#include "slot/reel_control.h"
#include "titles/kit/slot_title_game.h"
#include "titles/ulmara/light_run.h"
#include "titles/ulmara/ulmara_popup.h"
#include "titles/ulmara/ulmara_title.h"

// The machine of Ulmara. After a win a run of lit arrows goes round the reels: where it covers the last one
// the win is paid again, sometimes multiplied, and the run goes on. What comes is known from the answer; only
// the places where the lights stop are drawn here.
class CUlmaraGame : public CSlotTitleGame {
  public:
    CUlmaraGame();
    explicit CUlmaraGame(std::unique_ptr<CSlotTitleApi> api);

    void SetPopupUI(CUlmaraPopup* popup);
    void DoSkip() override;

  protected:
    void InitReel() override;
    void OnSpinDone(int reelIndex) override;
    void PresentResult() override;
    bool AfterResult() override;

  private:
    static constexpr int kArrows = 12, kMultiArrows = 14;

    // The repeats, in the order of play. Each step starts the next.
    Routine OpenRepeats();
    Routine LengthenRun();
    void NextRepeat();
    Routine TurnArrows();
    Routine TurnMultiplers();
    Routine CountRepeat();
    Routine CloseRepeats();
    Routine PayRepeats();

    void ShowArrows(int first, int count);
    void ShowRun() { ShowArrows(mRun.Before(mTail), mTail + 1); }
    void ShowMultipler(int place);  // -1 none
    void ShowBoards(bool multiplers);
    void HideRepeats();
    int DrawRunTarget(bool wins) const;
    int DrawMultiplerTarget() const;

    Ref<CUlmaraPopup> mGoPopup;
    Ref<Object> mRepeatBoard, mMultiBoard, mMultiStart;
    std::array<Ref<Object>, 2> mPlus;
    std::array<Ref<Object>, kArrows> mArrows;
    std::array<Ref<Object>, kMultiArrows> mMultiArrows;

    CLightRun mRun, mWheel;
    int mTail = 0;    // lit arrows behind the first
    int mRepeat = 0;  // that is played
    bool mGone = false;
};
