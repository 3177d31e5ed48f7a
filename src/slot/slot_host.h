#pragma once

#include <string_view>

#include "engine/math.h"
#include "net/request_result.h"
#include "slot/bigwin_mode.h"

// What a running game asks of the scene around it: reports, shared boxes and overlays. The main scene fills
// it in. Without one every operation does nothing, and whoever waits for an answer gets it at once.
class SlotHost {
  public:
    SlotHost() = default;
    virtual ~SlotHost();
    SlotHost(const SlotHost&) = delete;
    SlotHost& operator=(const SlotHost&) = delete;

    static SlotHost& Get();
    static void Set(SlotHost* host);

    // The game's life.
    virtual void OnGameStarted(bool /*error*/) {}  // the loading screen may go
    virtual void StopGame() {}                     // the player leaves; the machine is then deleted
    virtual void OnGameDone() {}                   // the machine is gone
    virtual void ChangeSleepStatus(bool /*neverSleep*/) {}

    // What happens in it.
    virtual void OnSpin(int /*gameCode*/, int64_t /*totalBet*/, bool /*freeSpin*/) {}
    virtual void OnWin(int /*gameCode*/, int64_t /*win*/, int64_t /*totalBet*/) {}
    virtual void OnNotEnoughCredit() {}
    virtual void OnAllin(int /*gameCode*/) {}
    virtual void OnFreeGame(int /*gameCode*/) {}
    virtual void OnBigwinStart(bool /*hotTime*/, int64_t /*credit*/) {}
    virtual void OnBigwinEnd(bool /*hotTime*/, int /*gameCode*/, int64_t /*totalBet*/, int64_t /*credit*/) {}
    virtual void OnShare(int /*gameCode*/, int64_t /*credit*/) {}
    // A win of 30 times the total bet and more, or a jackpot.
    virtual void SaveJackpot(int /*gameCode*/, int /*betIndex*/, int64_t /*win*/, int64_t /*totalBet*/) {}

    // Hot times: bonuses on wins for some minutes.
    virtual bool CheckBigwinHotTime() { return false; }
    virtual float GetUserBrimselBonusPer() { return -1; }  // percent; -1 when none runs
    virtual void OnHotTimeFlameStart() {}
    virtual void OnHotTimeFlameEnd() {}

    // Coins fly from a point of the world to the credit in the top bar.
    virtual void ShowCoinGet(Vec2 /*from*/) {}

    // The overlay of big wins answers with (share, credit), that of free spins with (more, 0).
    virtual void OpenBigwin(BIGWIN_MODE mode, int64_t credit, bool showPellomar, OnRequestResult5 callback);
    virtual void OpenFreespin(bool more, int count, OnRequestResult5 callback);
    // The shared box with two buttons; true for the first one. It comes back when another box has replaced
    // it.
    virtual void OpenMessageBox2(int64_t code, Callback<bool> callback, std::string_view title,
                                 std::string_view text, std::string_view yes, std::string_view no);
    // Those of the top bar, which would lie over the pay table.
    virtual void CloseMenus() {}

    // Playing with the limits of the VIP lounge.
    virtual void OpenVipPlan() {}
    virtual void SetFromVip(bool /*fromVip*/) {}
};
