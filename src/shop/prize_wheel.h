#pragma once

#include <array>
#include <span>
#include <string_view>
#include <vector>

#include "engine/draw/image.h"
#include "engine/motion/skeleton.h"
#include "gamedata/wheel_result.h"
#include "net/request_result.h"
#include "shell/bought_play.h"
#include "shell/panel.h"
#include "shell/panel_sounds.h"
#include "shell/play_requests.h"
#include "shop/wheel_board.h"

// A prize on the wheel, and how far the wheel is turned when it lies under the pointer.
struct WheelWedge {
    int value;
    float angle;
};

// What makes one wheel of the two.
struct WheelStyle {
    std::string_view title;
    std::span<const WheelWedge> prizes;
    std::span<const WheelWedge> multipliers;  // on a second ring that turns against the wheel; or none
    std::span<const int> greatPrizes;         // They get the larger celebration.
    bool preparesBehindSpinner = false;
    int soundBase;
    int freeLog;
    int wonItem;              // its spin as a prize of the dice board or the check-in
    std::string_view suffix;  // of the animations that differ
    float spinsPause;         // before bought spins are asked for again
};

// A prize wheel: free spins, and bought ones in a series of one, four or eight. The server has decided every
// spin beforehand and paid it; the wheel stops where it says, and the board adds it up.
class CPrizeWheel : public PanelWith<bool, int> {  // with a free spin that was won elsewhere; the VIP level
  public:
    void Open(bool bonusSpin, int vipLevel) override;
    void Close() override;
    void Delete() override;

  protected:
    static constexpr int kSeriesCount = 3;
    enum Series { ONE, FOUR, EIGHT, FREE };

    explicit CPrizeWheel(const WheelStyle& style);
    void OnWake() override;
    void OnUpdate(float seconds) override;

    // Where the wheels differ.
    virtual bool HasFreeSpin() const { return mBonusSpin; }
    virtual void OnFreeSpinUsed() {}
    virtual void OnClickBuy(Series series) = 0;
    virtual bool IsBuying() const { return false; }         // the wheel stays open meanwhile
    virtual std::string GetTimeText() const { return ""; }  // beside the offers, once a second

    static int GetItemCode(Series series);
    bool IsBonusSpin() const { return mBonusSpin; }
    bool CanBuy() const;                                    // a tap on an offer counts
    void WaitForServer();                                   // behind the spinner
    void SetIdleMode();                                     // until the player taps something
    void OnBought(Series series, std::string orderNumber);  // paid: the spins are asked for

    PlayRequests mRequests;

  private:
    enum WHEEL_MODE { INIT, IDLE, WAIT_SERVER_DATA, WAIT_SPIN, SPIN };

    void FindElements();
    void BuildBoard();
    void SetMode(WHEEL_MODE mode);
    void ShowCenter(int series);  // its button in the middle of the wheel; -1 none
    void ShowOffers(bool visible);
    void StartShow(Routine show);  // instead of the one before
    bool HasRing() const { return !mStyle.multipliers.empty(); }

    Routine Prepare();
    void GiveUp();

    void OnClickFreeSpin();
    void RequestFreeSpin();
    void RequestSpins();
    void OnSpins(std::vector<WheelSpin> spins);

    Routine AnnounceSpins();
    void SetWaitSpin();
    void OnClickSpin();
    Routine PlaySpin();
    void OnCollect();
    void CollectRest();

    const WheelStyle& mStyle;
    PanelSounds mSounds;
    WHEEL_MODE mWheelMode = INIT;
    BoughtPlay mWonSpin;
    bool mBonusSpin = false;
    bool mWonSpinGivenUp = false;  // This wheel then offers it only when it is opened for it.
    int mSeries = FREE;
    std::string mOrderNumber;         // of the bought series
    bool mClosedMeanwhile = false;    // since the spins were asked for
    std::vector<WheelSpin> mResults;  // that are left, the next one first
    Spinner mSpinner{UI_CODE_WHEEL};  // while it prepares
    RoutineId mShow = 0;
    float mLastAngle = 0, mLastAngleMulti = 0;
    float mTimeUpdate = 0;  // seconds until the time is written again

    std::array<Ref<Object>, 4> mCenter;  // by series
    std::array<Ref<Object>, kSeriesCount> mOffers;
    Ref<Object> mClickArrow, mTime, mCashBtn, mCashAniObject, mResultAniObject, mWheel, mWheelMulti;
    Ref<Text> mTimeText;
    Ref<Skeleton> mCashAni, mResultAni;
    Ref<Animator> mCashBtnAni, mTitle;
    Ref<WheelBoard> mBoard;
};
