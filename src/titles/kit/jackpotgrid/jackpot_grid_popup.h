#pragma once

#include <span>

#include "engine/callback.h"
#include "engine/ui/toggle.h"
#include "net/request_result.h"
#include "rules/stated.h"
#include "slot/auto_close_timer.h"
#include "titles/kit/slot_title_popup.h"

// Whether the wish to share is forgotten with each jackpot.
enum class ShareToggle { Reset, Kept };

// Which of the jackpot popup's controls play the button sound.
enum class JackpotSounds { None, Claim, ClaimAndShare };

// How a title's jackpot popup behaves, and the names of its elements. An empty name means none.
struct JackpotPopupStyle {
    Stated<ShareToggle> share;
    Stated<JackpotSounds> sounds;
    const char* panel = "PanelJackpot";
    const char* claim = "ButtonClaim";
    const char* close = "";  // This button closes it without sharing.
    const char* credit = "Text";
    const char* count = "jackpotCount";  // This text says how many symbols won.
    const char* headline = "";           // Or one of these shows it; {0} is their number, from 5.
    int mostSymbols = 9;                 // The last headline is for so many.
    const char* start = "ButtonStart";   // This button starts the free spins.
    const char* freespins = "";          // This panel announces free spins and waits for the player.
    const char* more = "";               // This one announces more of them within a series.
    float moreTime = 2.5f;               // It closes by itself after so many seconds.
};

// The popups of the titles whose jackpots have one of their own: what a jackpot won and, where the title has
// them, the panels that announce free spins.
class CJackpotGridPopup : public CSlotTitlePopup {
  public:
    void OpenJackpot(int symbols, int64_t credit, OnRequestResult5 onClosed);  // called with (share, credit)
    bool OpenFreespin(bool more, int count, Callback<> onClosed);              // false: it has none

  protected:
    explicit CJackpotGridPopup(const JackpotPopupStyle& style) : mStyle(style) {}
    void OnWake() override;
    void OnUpdate(float seconds) override;

    // Is called once the jackpot's panel shows.
    virtual void OnJackpotOpened() {}
    // Is called when automatic play closes that panel, which shares nothing.
    virtual void ClaimAutomatically() { CloseJackpot(false); }
    // Says on the panel of an award, or on the notice of more, how many free spins were won.
    virtual void ShowFreespinCount(Object* panel, bool more, int count);

    void CloseJackpot(bool share);
    // Of the panel's children by these names only that of the pool shows; pools count from 1.
    void ShowJackpotName(std::span<const char* const> names, int pool);

  private:
    void InitJackpot();
    void ShowSymbolCount(int symbols);
    void OnClickClaim();
    void CloseFreespin();

    const JackpotPopupStyle mStyle;
    Ref<Object> mJackpot, mFreespin, mMore;
    Ref<Toggle> mShare;

    Ref<Object> mOpen;  // one of the three
    AutoCloseTimer mAutoClose;
    float mNoticeTime = 0;
    int64_t mLastCredit = 0;
    OnRequestResult5 mOnJackpotClosed;
    Callback<> mOnFreespinClosed;
};
