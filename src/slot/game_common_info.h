#pragma once

#include <cstdint>
#include <string>

// Panels that can cover a running game, each with its bit. Both wheels share one.
enum POPUPMASK {
    POPUPMASK_ACHIEVEMENT = 1,
    POPUPMASK_CHECKIN = 2,
    POPUPMASK_BIGWIN = 4,
    POPUPMASK_FRIEND = 16,
    POPUPMASK_LEVELUP = 32,
    POPUPMASK_MAIL = 64,
    POPUPMASK_MSGBOX = 128,
    POPUPMASK_SHOP = 256,
    POPUPMASK_SUPPORT = 512,
    POPUPMASK_TMRESULT = 1024,
    POPUPMASK_VAULT = 2048,
    POPUPMASK_VAULT_UPGRADE = 4096,
    POPUPMASK_VIP = 8192,
    POPUPMASK_WHEEL = 16384,
    POPUPMASK_SETTING = 32768,
    POPUPMASK_RANKING = 65536,
    POPUPMASK_STARTER = 131072,
    POPUPMASK_TASK = 262144,
    POPUPMASK_HOTTIME = 524288,
    POPUPMASK_SUPER_DEAL = 1048576,
    POPUPMASK_OTHER = 2097152,  // shared by all that have none of their own
};

inline namespace GAME {

// The record of the game that is running. The main scene starts it anew for each game, the pay-table download
// completes it, and machines and panels read it. While a bit of its popup mask is set, no spin starts by
// itself.
class CGameCommonInfo {
  public:
    static CGameCommonInfo& GetInstance();

    int gameCode = 0;
    std::string gameName;  // of its entry in the server's game table

    // What the next spin asks for.
    int64_t gameSerial = 0;
    int spinSerial = 0;
    int reelCode = 0;   // the reel set
    int reelCount = 0;  // how many sets the title has
    int reelMode = 0;   // why another set than the first is asked for: 1 a new game, 2 little credit
    bool newGame = false;
    bool fromVip = false;   // plays with the limits of the VIP lounge
    int freeGameCount = 0;  // tickets left that pay a spin

    bool payTableOpen = false;  // it covers the machine, which plays on

    // Watching another player's game.
    bool observerMode = false;
    bool observerSpinReady = false;  // received, not yet played
    int64_t obGameKey = -1;
    int64_t obGameSerial = -1;
    int obSpinSerial = -1;

    // Endless automatic play. Popups then close by themselves after `autoCloseTime` seconds.
    bool autoSpin = false;
    float autoCloseTime = 2;

    void InitNewGame(int newGameCode, std::string newGameName, bool observer, int64_t newObGameKey, bool vip,
                     int freeGames);
    void OnGameDataReady();               // draws the reel set for this game
    int64_t GetReelCodeCeiling() const;   // the credit from which a player counts as rich
    int GetReelCodeForSpin(bool isRich);  // a rich player goes back to the first set for good
    void IncSpinSerial() { spinSerial++; }
    int DecFreeGameCount();

    void SetPopupMask(int mask) { mPopupMask |= mask; }
    void ClearPopupMask(int mask) { mPopupMask &= ~mask; }
    bool CheckPopupMask() const { return mPopupMask != 0; }
    bool CheckPopupMask(int mask) const { return (mPopupMask & mask) != 0; }

    void StartAutoSpin() { SetAutoSpin(true); }
    void StopAutoSpin() { SetAutoSpin(false); }
    void ClearAutoSpinInfo() { autoSpin = false; }
    // Each frame of a game: a player who touches the screen gets more time to look at popups.
    void UpdateAutoSpin(bool touched, float seconds);

  private:
    void DrawReelMode(int mode, float percent);
    void SetAutoSpin(bool on);
    void ResetAutoClose();

    int mPopupMask = 0;
    bool mTouched = false;
    float mUntouchedTime = 0;
};

}  // namespace GAME
