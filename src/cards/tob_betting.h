#pragma once

#include <array>

#include "cards/tob_api.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "foundation/pointer_handlers.h"
#include "slot/game_ui_common.h"
#include "titles/kit/jackpot_meters.h"
#include "titles/kit/win_counter.h"

class CTOBGame;

// The video poker's panel: the bet and the number of hands, deal and draw, the buttons over the cards, what
// each kind of hand pays and how often it came, the jackpot, and the count-ups.
class CTOBBetting : public CGameUICommon, public WinCountPanel {
  public:
    void SetGameInstance(CTOBGame* instance);
    void InitBetting();
    void DeleteUI();

    PokerBet GetBet() const;

    void SetReady();     // bets can be made
    void SetDealMode();  // the cards come
    void SetDrawMode();  // and can be held
    void ShowCardBtn(bool visible);

    void SetBalanceCreditText(int64_t credit) override;
    void SetWinCreditText(int64_t credit) override;
    void UpdateFreespinCount(int count, int maxCount);  // of the hands; -1 for none
    void ClearWin();
    void OnWin(int handKind);
    CWinCounter& Counter() { return mCounter; }

  protected:
    void OnUpdate(float seconds) override;

  private:
    static constexpr int kChoices = 7, kCards = 5, kPays = 8;
    struct CWinInfo {
        Ref<Object> winBox, winTitleBox;
        Ref<Text> winCountText, winCoinText;
        int winCount = 0;
        void Show();
    };

    void PrepareBetting();
    void PreparePays();
    void PrepareCards();
    bool ClosePayTable();
    void OnClickBet(int index);
    void OnClickHand(int index);
    void OnClickDeal();
    void OnClickDraw();
    void OnClickFast(bool on);
    void OnClickPayTable();
    void ProcessCardSelect(int index, CButtonHandler::MYBTN_ACTION action);
    void ShowBet();
    void EnableBet(bool enabled);
    void EnableDeal(bool deal);

    Ref<CTOBGame> mGameInstance;
    int mBetIndex = 0, mHandIndex = 0;
    bool mBetEnabled = false;
    Ref<Text> mTotalBet, mWin, mBalance, mHands;
    Ref<Object> mDeal, mDraw, mFast, mFastDis;
    std::array<Ref<Button>, kChoices> mBetButtons, mHandButtons;
    std::array<Ref<Object>, kChoices> mBetImages, mHandImages;
    std::array<Ref<Object>, kCards> mCardBtn;
    std::array<CWinInfo, kPays> mWinInfoList;
    CWinCounter mCounter{*this};
    CJackpotMeters mMeters;
};
