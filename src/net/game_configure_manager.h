#pragma once

#include <optional>

#include "net/game_configure.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// The player's settings, which the server keeps for each account, and a few marks that last for a stay in the
// main scene: hints that were followed, where the avatar stood, which menu page was open.
class CGameConfigureManager : public SessionData {
  public:
    static CGameConfigureManager& GetInstance();

    void LoadConfigure(OnRequestResult1 callback);
    void SaveGameConfig(OnRequestResult1 callback = {});
    void SetDefaultInfo();  // ready without the server
    bool IsReady() const { return mIsReady; }

    // Before the settings are there, everything is on but the like mark, and nothing can be changed.
    bool IsSoundOn() const { return !mConfigure || mConfigure->sound != 0; }
    bool IsMusicOn() const { return !mConfigure || mConfigure->music != 0; }
    bool IsShareOn() const { return !mConfigure || mConfigure->share != 0; }
    bool IsCongOn() const { return !mConfigure || mConfigure->cong != 0; }
    void EnableSound(bool on) { Set(&CGameConfigure::sound, on); }
    void EnableMusic(bool on) { Set(&CGameConfigure::music, on); }
    void EnableShare(bool on) { Set(&CGameConfigure::share, on); }
    void EnableCong(bool on) { Set(&CGameConfigure::cong, on); }

    // Hands that point the way. Once disabled, they stay away until the app starts again.
    bool IsToVipHandEnabled() const { return mToVipHandEnabled; }
    bool IsToCasinoHandEnabled() const { return mToCasinoHandEnabled; }
    bool IsSlotMenuHandEnabled() const { return mSlotMenuHandEnabled; }
    void DisableToVipHand() { mToVipHandEnabled = false; }
    void DisableToCasinoHand() { mToCasinoHandEnabled = false; }
    void DisableSlotMenuHand() { mSlotMenuHandEnabled = false; }

    void SetNewSlotTop(bool isOn) { mStay.newSlotTop = isOn; }
    bool GetNewSlotTop() const { return mStay.newSlotTop; }
    void SetGameMenuPage(int page) { mStay.gameMenuPage = page; }
    int GetGameMenuPage() const { return mStay.gameMenuPage; }
    bool CheckGameListOpenning() const { return mStay.needGameListOpenning; }
    void SetGameListOpenning(bool isDue) { mStay.needGameListOpenning = isDue; }

    // Where the avatar went into a game: 0 nowhere, 1 in the lobby, 2 in the VIP lounge.
    void SetPlayerPos(int posType, float pos);
    void ClearPlayerPos() { mStay.playerPosSet = 0; }
    int GetPlayerPosType() const { return mStay.playerPosSet; }
    float GetPlayerPos() const { return mStay.playerPos; }

    void Clear() override;

  private:
    void Set(int CGameConfigure::*setting, bool on);

    struct Stay {
        bool newSlotTop = false;
        int gameMenuPage = 0;
        int playerPosSet = 0;
        float playerPos = 0;
        bool needGameListOpenning = true;
    };

    std::optional<CGameConfigure> mConfigure;
    bool mIsReady = false;
    bool mToVipHandEnabled = true;
    bool mToCasinoHandEnabled = true;
    bool mSlotMenuHandEnabled = true;
    Stay mStay;
    CallSlot<> mLoad, mSave;
};

}  // namespace GAMEDATA
