#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "net/request_result.h"

inline namespace G_UTIL {
class CWSBuffer;
}  // namespace G_UTIL
struct CUserProfile;

inline namespace GAMEDATA {

// The signed-in player's balances and progress. The server decides them: the sign-in, the profile and every
// answer that changes them write here, and all screens read from here. It lives as long as the program.
struct CUserData {
    static CUserData& GetInstance();

    int64_t gameCredit = 0;  // the credit has two parts on the server; only their sum counts here
    int64_t webCredit = 0;

    int vaultType = 0;  // 0 normal, else gold
    int64_t vaultCredit = 0;

    int vipLevel = 0;  // as stored; see GetVipLevel
    int64_t vipExp = 0;

    int userLevel = 0;
    int64_t userExp = 0;
    int64_t startExp = 0;   // where the current level starts
    int64_t endExp = 0;     // where the next one does
    int rewardedLevel = 0;  // the last one whose coins have been asked for

    int64_t rubyCount = 0;

    int starter = 0;  // the starter pack on offer: 0 none, 1 or 2 its variant
    bool starterDirectOpen = false;
    bool starterMailOn = false;
    int superDealStatus = 0;

    // The player's big win that the server holds for the others to see.
    int64_t myBigwinIdx = -1;
    int64_t myBigwinTotalBet = 0;
    int64_t myBigwinTotalWin = 0;

    OnRequestResult7 levelUpCallback;  // with the new level; stays set
    bool lumoStop = false;             // the service is about to stop

    void Parse(const CJSONMng2& json);                                   // the sign-in answer
    static std::optional<int64_t> ReadWebCredit(const CJSONMng2& json);  // none when it can't be right
    void InitFromProfile(const CUserProfile& profile);

    int64_t GetTotalCredit() const;
    void AddWebCredit(int64_t credit);
    void SubWebCredit(int64_t credit) { AddWebCredit(-credit); }
    void AddRuby(int64_t count);

    bool IsVaultMax() const { return vaultCredit >= GetVaultCap(); }
    void CalcVaultCredit(int64_t totalBet);  // a spin's share for the vault

    // Values below 1 leave what was there.
    void UpdateLevel(int level, int64_t exp, int64_t newStartExp, int64_t newEndExp);
    void UpdateExp(const CWSBuffer& json);
    void ValidateExpInfo();
    float GetExpPer() const;

    void SetVipLevel(int level) { vipLevel = level; }
    int GetVipLevel() const { return vipLevel < 2 ? 1 : vipLevel; }
    float GetVipExpPer() const;
    static int GetVipStartExp(int level);
    std::string GetMaxBetInfo() const;

  private:
    int64_t GetVaultCap() const;
};

}  // namespace GAMEDATA
