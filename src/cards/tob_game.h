#pragma once

#include <memory>

#include "cards/tob_table.h"
#include "engine/text/text.h"
#include "slot/game_background.h"
#include "slot/game_instance.h"
#include "titles/kit/title_celebration.h"
#include "titles/kit/win_count_host.h"

class CTOBBetting;
class CTOBPopup;

// The machine of the video poker. The server deals five cards; the player holds some; the server draws the
// others for every hand at once, and the hands are shown one after the other. A great total may be doubled
// up.
class CTOBGame : public CGameInstance, public WinCountHost {
  public:
    CTOBGame();
    void SetBettingUI(CTOBBetting* ui);
    void SetPopupUI(CTOBPopup* popup);

    void Delete() override;
    void OnScreenSizeChanged() override { mGameBg.FitScreen(); }

    // For the panel and the popup.
    CTOBApi& GetApi() { return *mApi; }
    CTitleSounds& Sounds() { return mSounds; }
    const CardPictures& GetPictures() const { return mTable->GetPictures(); }
    CTOBPopup* GetPopup() const;
    void PlayButton();
    void ShowSalon(bool visible);  // ground and panel need not be painted behind the double-up
    void OnDeal();
    void OnDraw();
    void OnEnableFast(bool enabled) { mTable->SetFast(enabled); }
    void OnSelectCardOver(int cardIndex, bool over);
    void OnSelectCard(int cardIndex);
    void OnTotalWinCollect(int64_t credit, bool onShare);  // the play is over, and pays this

    // For the count-ups.
    CTitleCelebration& Celebration() override { return mCelebration; }
    WinCount PlanWin(int64_t win, bool inSeries) const override;
    WinCount PlanTotal(int64_t total) const override;
    bool IsHotTimeResult() const override { return mNextHandResult.hotTime; }
    void OnBigWinStart(WinStage stage, WinStage finalStage) override;
    void OnWinCreditShowEnd(WinStage finalStage, int64_t win) override;

  protected:
    void Init() override;
    void UpdateGame(float seconds) override;
    void OnDestroy() override;

  private:
    void OnDataReady(bool success);
    void PlayOut();
    void SetReady();
    bool TakeBet();

    // One play.
    Routine Play();
    Routine ShowHands();
    void ShowHand(const CTOBCardSet& hand);
    void PlayWinAni(int handKind);
    void FinishHand(const CTOBCardSet& hand);
    Routine ShowTotal();
    void StopTotalResult(int64_t totalWin);

    // A request is repeated for as long as the player wants.
    void SendDeal();
    void Deal();
    void SendNextHand();
    void OnAnswer(bool success, void (CTOBGame::*again)());

    bool IsHotTimeWin(const CTOBCardSet& hand) const;  // great enough for the reward of a hot time
    int64_t GetTotalBet() const { return mLastBet.lineBet * mLastBet.hands; }

    std::shared_ptr<CTOBApi> mApi = std::make_shared<CTOBApi>();  // outlives it while a deal is on its way
    CTitleSounds mSounds;
    CTitleCelebration mCelebration;
    CGameBackground mGameBg;
    Ref<CTOBBetting> mBetting;
    Ref<CTOBPopup> mPopup;
    Ref<CTOBTable> mTable;
    Ref<Object> mWinAni, mLoading;
    Ref<Text> mWinText;

    PokerBet mLastBet;  // of the present play
    CTOBDealResult mDealResult;
    CTOBNextHandResult mNextHandResult;
    bool mAnswered = false;
    bool mIsDealt = false;   // and nothing drawn yet
    int mHoldMask = 0;       // of the cards dealt
    bool mChoosing = false;  // the player holds cards
    bool mCreditShowEnd = false;
};
