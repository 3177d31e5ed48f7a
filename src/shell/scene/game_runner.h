#pragma once

#include <string>

#include "foundation/asset_info.h"
#include "slot/game_instance.h"

struct GameRoots {
    Ref<Object> slotGameRoot;             // the machine
    Ref<Object> gameUIRoot, gameUIRoot2;  // moved with the screen's height
    Ref<Object> uiAniRoot, uiAniRoot2;    // below them: the title's panels, zoomed with the machine
};

// The road from the choice of a game to its running machine, and back to the lobby. The main scene's
// controller owns one.
class GameRunner {
  public:
    void Init(const Referable* owner, GameRoots roots) { mOwner = owner, mRoots = roots; }

    // `freeGameCount` tickets pay the first spins. An observer watches the game of the player with that key.
    void StartGame(bool fromVip, int gameCode, const std::string& gameName, int freeGameCount = 0,
                   bool observer = false, int64_t observerTargetGameKey = 0);
    void StopGame();
    void StartGameDelayed(int gameCode);  // from inside another game: stops that one first
    void StartRandomGame();
    void OnLobbyReady();  // starts a game that waits

    // The machine's reports.
    void OnGameStarted(bool error);
    void OnGameDone();

    bool IsPlaying() const { return mIsPlaying; }  // from the start on, while it loads too
    bool IsPreparing() const { return mIsPreparing; }
    CGameInstance* GetInstance() const { return mGameInstance.Get(); }
    int GetCode() const { return mLastGameCode; }
    const std::string& GetName() const { return mLastGameName; }
    bool IsFromVipLobby() const { return mFromVipLobby; }
    void SetFromVipLobby(bool fromVip);

    // Behind titles that have no background of their own.
    void ShowDefaultBg(bool isVip);
    void DeleteDefaultBg();
    void OnScreenSizeChanged(float gameY);

  private:
    bool FetchAsset(const std::string& bundle);
    void OnAssetReady(bool isReady);
    void OnGameResourceReady(CGameInstance* instance);
    void OnGameStarting();
    void OpenStartError(Callback<> callback);
    void StartByCode(int gameCode);
    void OfferDeals();
    void ScaleDefaultBg();

    const Referable* mOwner = nullptr;
    GameRoots mRoots;
    Ref<CGameInstance> mGameInstance;
    CAssetInfo* mGameAsset = nullptr;
    Ref<Object> mDefaultBg;
    std::string mLastGameName;
    int mLastGameCode = 0;
    int mReservedGameCode = -1;
    bool mIsPlaying = false, mIsPreparing = false, mIsStopping = false;
    bool mFromVipLobby = false;
    bool mDefaultBgIsVip = false;
    bool mNeedSuperDealOnce = true;
};
