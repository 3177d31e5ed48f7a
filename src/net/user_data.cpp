/*
 * Keeps the player's balances, levels and vault in step with the server's answers and derives what
 * the screens show from them. Parse takes the sign-in answer and InitFromProfile the profile;
 * after that, UpdateExp and the credit methods apply single changes. ValidateExpInfo reads
 * userLevel and the level table, so both must be filled before it runs. Credit sums go through
 * AddCapped, so they stop at the ends of the 64-bit range instead of overflowing.
 */
#include "net/user_data.h"

#include <algorithm>
#include <array>
#include <limits>

#include "base/number_util.h"
#include "net/ledger.h"
#include "net/struct_manager.h"
#include "net/user_profile.h"
#include "net/ws_buffer.h"

namespace {

constexpr int kMaxVipLevel = 8;
// Indexed by level: level 3 starts at 10 and level 4 at 50. Entry 0 is a filler, since GetVipLevel
// returns at least 1.
constexpr std::array<int, kMaxVipLevel + 1> kVipStartExp = {0, 0, 2, 10, 50, 100, 500, 1000, 5000};

// By VIP level; from level 6 on there is no limit.
constexpr std::array<int64_t, 6> kVipMaxBet = {0, 100'000, 300'000, 1'000'000, 10'000'000, 20'000'000};

struct LevelMaxBet {
    int belowLevel;
    int64_t bet;
};
// Rows must stay in rising order, because the first one whose belowLevel exceeds the level wins.
// Level 10 is not below 10, so it takes the row of 15 and gets 200,000; from level 70 on no row
// matches.
constexpr LevelMaxBet kLevelMaxBet[] = {{10, 100'000},   {15, 200'000},   {20, 400'000},   {30, 1'000'000},
                                        {40, 2'000'000}, {50, 5'000'000}, {70, 10'000'000}};
constexpr int64_t kHighestLevelMaxBet = 20'000'000;

int64_t GetLevelMaxBet(int level) {
    auto row =
        std::ranges::find_if(kLevelMaxBet, [=](const LevelMaxBet& row) { return level < row.belowLevel; });
    return row == std::end(kLevelMaxBet) ? kHighestLevelMaxBet : row->bet;
}

int64_t AddCapped(int64_t a, int64_t b) {
    int64_t sum;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    // A sum can overflow only when both numbers have the same sign, so the sign of a alone tells
    // which end was passed.
    return a > 0 ? std::numeric_limits<int64_t>::max() : std::numeric_limits<int64_t>::min();
}

}  // namespace

CUserData& CUserData::GetInstance() {
    static CUserData instance;
    return instance;
}

// It may be below 0 where the game credit makes up for it.
std::optional<int64_t> CUserData::ReadWebCredit(const CJSONMng2& json) {
    constexpr int64_t kMost = 1'000'000'000'000'000'000;
    const auto credit = json.GetNode("pd").ToInt();
    // The range is checked on the sum, not on "pd" alone: "pd" -50 with "cd" 200 makes 150 and
    // passes, and -50 is returned. An unreadable "pd" gives none whatever "cd" holds.
    const int64_t total = AddCapped(credit.value_or(-1), json.GetLong("cd", 0));
    return total >= 0 && total <= kMost ? credit : std::nullopt;
}

void CUserData::Parse(const CJSONMng2& json) {
    gameCredit = json.GetLong("cd", 0);
    const auto credit = ReadWebCredit(json);
    webCredit = credit.value_or(0);
    // With no believable credit, webCredit is set to 0 and the ledger is told that the balance is
    // in doubt.
    if (!credit) Ledger::Doubt();
    vaultCredit = json.GetLong("vc", 0);
    superDealStatus = json.GetInt("sdeal", 0);
    lumoStop = json.GetInt("mstop", 0) != 0;

    const int offer = json.GetInt("sp", 0);
    if (offer == 1 || offer == 2 || offer == 3) starter = 1;
    if (offer == 10 || offer == 20 || offer == 30) starter = 2;
    starterDirectOpen = json.GetInt("spd", 0) != 0;
    // Offer 20 means variant 2 with mail; offer 10 is the same variant, but has mail only when
    // "spd" is set.
    starterMailOn = offer == 2 || offer == 3 || offer == 20 || offer == 30 || starterDirectOpen;

    myBigwinIdx = json.GetLong("bwidx", -1);
    myBigwinTotalBet = json.GetLong("bwtb", 0);
    myBigwinTotalWin = json.GetLong("bwtw", 0);
}

void CUserData::InitFromProfile(const CUserProfile& profile) {
    vaultType = profile.vaulttype;
    vipLevel = profile.uvip_idx;
    vipExp = profile.uvip_exp;
    // Both start equal, so levels reached before this sign-in don't count as still unrewarded.
    userLevel = rewardedLevel = profile.ulevel;
    userExp = profile.uexp;
}

int64_t CUserData::GetTotalCredit() const {
    return AddCapped(gameCredit, webCredit);
}

void CUserData::AddWebCredit(int64_t credit) {
    webCredit = AddCapped(webCredit, credit);
}

void CUserData::AddRuby(int64_t count) {
    rubyCount = AddCapped(rubyCount, count);
}

int64_t CUserData::GetVaultCap() const {
    if (vaultType != 0) return 1'000'000;
    return vipLevel < 3 ? 100'000 : 200'000;
}

void CUserData::CalcVaultCredit(int64_t totalBet) {
    // Whole division: a bet below 10 adds nothing. In a normal vault at VIP level 2, 99,950 plus a
    // bet of 1,000 would make 100,050 and is cut to 100,000.
    const int64_t share = totalBet / 10;
    if (share < 1) return;
    vaultCredit = std::min(AddCapped(vaultCredit, share), GetVaultCap());
}

void CUserData::UpdateLevel(int level, int64_t exp, int64_t newStartExp, int64_t newEndExp) {
    // Compared before userLevel is overwritten. The callback runs last, so it already sees the new
    // experience values; a lower level is stored without calling it.
    const bool isHigher = level >= 1 && level > userLevel;
    if (level >= 1) userLevel = level;
    if (exp >= 1) userExp = exp;
    if (newStartExp >= 1) startExp = newStartExp;
    if (newEndExp >= 1) endExp = newEndExp;
    if (isHigher) levelUpCallback(userLevel);
}

void CUserData::UpdateExp(const CWSBuffer& json) {
    // Keys missing from the answer become -1, which UpdateLevel ignores.
    UpdateLevel(json.GetInt("nl", -1), json.GetLong("exp", -1), json.GetLong("sexp", -1),
                json.GetLong("nexp", -1));
}

void CUserData::ValidateExpInfo() {
    const CStructLevel* current = CStructManager::GetInstance().FindLevel(userLevel);
    const CStructLevel* next = CStructManager::GetInstance().FindLevel(userLevel + 1);
    startExp = current && next ? current->total_exp : 0;
    endExp = current && next ? next->total_exp : 0;
}

float CUserData::GetExpPer() const {
    return endExp == 0 ? 0 : static_cast<float>(userExp - startExp) / static_cast<float>(endExp);
}

float CUserData::GetVipExpPer() const {
    const int level = GetVipLevel();
    if (level == kMaxVipLevel) return 1;
    // Together with the line before, this keeps level + 1 inside the table.
    if (level > kMaxVipLevel) return 0;
    // The gauge measures against the next level's start, so it never begins at 0.
    const float progress = static_cast<float>(vipExp - kVipStartExp[level]) / kVipStartExp[level + 1];
    return std::clamp(progress, 0.0f, 1.0f);
}

int CUserData::GetVipStartExp(int level) {
    return level >= 1 && level <= kMaxVipLevel ? kVipStartExp[level] : 0;
}

std::string CUserData::GetMaxBetInfo() const {
    const int level = GetVipLevel();
    if (level >= 6 && level <= kMaxVipLevel) return "MAX";
    const int64_t vipMaxBet = level < 6 ? kVipMaxBet[level] : 0;
    // VIP level 2 allows 300,000 and player level 25 allows 1,000,000, so the text shows
    // 1,000,000. Above the highest VIP level the VIP part is 0 and the player's level decides.
    return CNumberUtil::GetFormattedCredit(std::max(vipMaxBet, GetLevelMaxBet(userLevel)));
}
