#pragma once

#include <vector>

#include "engine/callback.h"
#include "engine/routine.h"
#include "slot/auto_close_timer.h"
#include "titles/kit/slot_title_popup.h"

// The popups of a free-spin series with a bonus symbol: an intro that reveals the symbol and then waits for
// the player, and a short notice when more spins are won inside. Each title reveals it in its own way.
class CExpandingPopup : public CSlotTitlePopup {
  public:
    // Each calls back once, when it closes.
    void OpenFreespin(int bonusSymbol, Callback<> onClosed);
    void OpenFreespinMore(Callback<> onClosed);
    virtual void Close() {}  // the player skips

  protected:
    CExpandingPopup(const char* intro, const char* more) : mIntroName(intro), mMoreName(more) {}
    void OnWake() override;
    void OnUpdate(float seconds) override;

    virtual Routine Reveal(int bonusSymbol) = 0;  // ends with CloseFreespin
    void CloseFreespin();
    void FinishFreespin() { mOnClosed.Fire(); }  // in its place, when something of it stays

    // Shows `count` symbols from `first` on in turns, in an order of chance, until the time is up.
    void StartShuffle(int first, int count, float seconds);
    bool IsShuffling() const { return mShuffleTime > 0; }
    virtual void ShowSymbol(int /*symbol*/) {}

    // Closes by itself after some seconds.
    void OpenNotice(Ref<Object> panel, float seconds, Callback<> onClosed);
    void CloseNotice();
    Object* GetIntro() const { return mIntro.Get(); }
    float GetNoticeTime() const { return mNoticeTime; }  // that is left; 0 or less when it doesn't show

    // A button or an element that the intro waits for. In endless automatic play it goes on by itself.
    void AwaitPress();
    void Press();  // nothing when it isn't awaited
    bool IsPressed() const { return !mAwaitsPress; }

  private:
    void UpdateShuffle(float seconds);

    const char *mIntroName, *mMoreName;
    Ref<Object> mIntro, mMore, mNotice;
    Callback<> mOnClosed;
    AutoCloseTimer mAutoClose;
    bool mAwaitsPress = false;
    float mNoticeTime = 0;

    std::vector<int> mShuffled;                // The first one shows next.
    float mShuffleTime = 0, mPictureTime = 0;  // So many seconds are left of the whole, and of its picture.
};
