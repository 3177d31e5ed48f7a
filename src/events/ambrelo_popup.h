#pragma once

#include <array>

#include "engine/text/text.h"
#include "slot/big_coin_control.h"

// What the lounge's bonus slot shows in numbers: the balance, the win, and above all the large number that
// counts up among showers of coins. Its pay table is a page over the reels.
class CAmbreloPopup : public Component {
  public:
    void RefreshBalance();
    void ClearWin();
    bool OnClickInfo();  // whether the page is shown now
    void ClosePaytable();

    void StartCreditAni(int64_t win);
    bool IsCounting() const { return mIsCounting; }
    void HideCoins();

  protected:
    void OnWake() override;

  private:
    enum Shower { BIG, SUPER, MEGA };
    void ShowCoins(Shower shower);
    void SetFieldOrder(int order);
    void Write(int64_t win);
    Routine CountUp(int64_t win);

    Ref<Object> mPaytable, mBigScore;
    Ref<Text> mBalance, mWinText, mBigText;
    std::array<Ref<CBigCoinControl>, 3> mCoins;
    int64_t mLastBalance = 0;  // before the win
    Vec2 mBigTextPlace;
    int mFieldOrder = 0;  // at rest, when people pass in front of them
    bool mIsCounting = false;
};
