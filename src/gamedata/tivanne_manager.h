#pragma once

#include <optional>

#include "gamedata/cocktail_service.h"
#include "gamedata/live_notice.h"
#include "gamedata/small_rewards.h"
#include "net/request_result.h"
#include "net/session_scope.h"

// The mascot's presents: drinks, bonuses, the lottery, the dice board, notices and inquiries. Each has its
// own service; this is the one place by which the screens reach them.
class CTivanneManager : public SessionData {
  public:
    static CTivanneManager& GetInstance();

    // Time bonus.
    void LoadShopBonus(OnRequestResult1 callback) { callback.Fire(false); }
    bool IsShopBonusReady() const { return false; }
    float GetShopBonusRemainedTime() const { return 0; }
    bool IsWaitShopBonusResult() const { return false; }

    // The drink.
    void LoadCocktailInfo(OnRequestResult1 callback) { mCocktail.LoadCocktailInfo(std::move(callback)); }
    void BuyCocktail(bool vip, int type, OnRequestResult9 callback) {
        mCocktail.BuyCocktail(vip, type, std::move(callback));
    }
    bool IsCocktailInfoReady() const { return mCocktail.IsCocktailInfoReady(); }
    bool IsCocktailInfoLoading() const { return mCocktail.IsCocktailInfoLoading(); }
    bool IsCocktailEnabled() const { return mCocktail.IsCocktailEnabled(); }
    int GetCocktailType() const { return mCocktail.GetCocktailType(); }
    bool CheckCocktailTime() const { return mCocktail.CheckCocktailTime(); }

    // Small rewards.
    void GetWelcomeReward(OnRequestResult5 callback) { mRewards.GetWelcomeReward(std::move(callback)); }
    void GetLevelUpCoin(OnRequestResult2 callback) { mRewards.GetLevelUpCoin(std::move(callback)); }
    bool IsWatingLevelupCoin() const { return mRewards.IsWatingLevelupCoin(); }
    void RequestSDCDReward(const std::string& code, OnRequestResult3 callback) {
        mRewards.RequestSDCDReward(code, std::move(callback));
    }
    void UpdateStarterPack(int status, OnRequestResult1 callback) {
        mRewards.UpdateStarterPack(status, std::move(callback));
    }

    // The daily lottery.
    void LoadLottoInfo(OnRequestResult1 callback) { callback.Fire(false); }
    bool IsLottoReady() const { return false; }
    bool IsLottoWating() const { return false; }
    bool CheckDailyLotto() const { return false; }  // the free ticket is there
    void ClearLottoInfo() {}

    // The dice board.
    void CheckBoardGame(OnRequestResult1 callback) { callback.Fire(false); }
    bool IsBoardGameDataReady() const { return false; }
    bool IsWaitBoardGameApi() const { return false; }
    bool CheckFreeBoardGameOn() const { return false; }
    void ClearBoardGameInfo() {}

    // Live notices.
    void SetNoticeCallback(Callback<> /*listener*/) {}
    void LoadLiveNotice() {}
    std::optional<CLiveNotice> PopNoticeOne() { return {}; }

    // Inquiries.
    void SendSupportMsg(const std::string& email, const std::string& message, OnRequestResult1 callback) {
        mRewards.SendSupportMsg(email, message, std::move(callback));
    }
    bool IsWatingSupport() const { return mRewards.IsWatingSupport(); }

    void Clear() override { mCocktail.Clear(); }

  private:
    CocktailService mCocktail;
    SmallRewards mRewards;
};
