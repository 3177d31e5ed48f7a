/*
 * Keeps the week's five symbols as the server reports them and works out the coins from them. A
 * check-in first restores the whole week from the answer, then reads its reward from that state
 * through the same getters that the screens use. A symbol of -1 marks a day without a spin, and
 * all sums and checks rest on that.
 */
#include "gamedata/quorrin_service.h"

#include <algorithm>

#include "base/format.h"
#include "net/url_info.h"

namespace {

constexpr int kCoinsPerStep = 100'000;
constexpr int kCoinDays = 4;

constexpr CallSpec kNormal{.path = CURLInfo::URL_QUORRIN_CHECK, .sessionErrors = false, .carriesValue = true};
constexpr CallSpec kDouble{
    .path = CURLInfo::URL_TQUORRIN_CHECK, .sessionErrors = false, .carriesValue = true};

}  // namespace

void QuorrinService::RestoreQuorrinData(const CJSONMng2& json) {
    mCurrentDay = json.GetInt("cd", 0);
    // The server counts from w1 to w5, the array from 0 to 4. A missing key reads as a day not
    // spun.
    for (size_t i = 0; i < mWeek.size(); ++i)
        mWeek[i] = json.GetInt(Format("w{0}", i + 1), -1);
}

void QuorrinService::DoQuorrinCheckin(int64_t serial, bool normalWeek, int day, OnReward callback) {
    mSpin.Call(normalWeek ? kNormal : kDouble, {{"sd", day}, {"sr", serial}}, std::move(callback),
               [this, day](ServerAnswer& answer) -> CallResult<Reward> {
                   RestoreQuorrinData(answer.json);
                   constexpr int kCoinSymbols = 10, kMultipliers = 5;
                   const bool isLast = day == kCoinDays;
                   const int symbol = GetQuorrinSymbol(day);
                   // The last reel has five symbols, the others ten. A day outside the week gives
                   // -1 and fails here too, though the restored week stays.
                   if (symbol < 0 || symbol >= (isLast ? kMultipliers : kCoinSymbols)) return kFailed;
                   // The last day pays the whole week: symbols 0, 1, 2, 3 make 1,000,000 coins,
                   // and a fifth symbol of 1 multiplies them by 4.
                   return Reward(isLast ? GetQuorrinTotalSum() : GetQuorrinDayReward(day));
               });
}

int QuorrinService::GetQuorrinSymbol(int index) const {
    return index >= 0 && index < int(mWeek.size()) ? mWeek[size_t(index)] : -1;
}

int QuorrinService::GetQuorrinDayReward(int day) const {
    // The fifth symbol is a multiplier, so it must never be read as coins.
    int symbol = day < kCoinDays ? GetQuorrinSymbol(day) : -1;
    return symbol >= 0 && symbol <= 9 ? (symbol + 1) * kCoinsPerStep : 0;
}

int QuorrinService::GetQuorrinSubTotal(int targetDay) const {
    int sum = 0;
    for (int day = 0; day <= std::min(targetDay, kCoinDays - 1); ++day)
        sum += GetQuorrinDayReward(day);
    return sum;
}

int QuorrinService::GetQuorrinMultipler() const {
    int symbol = mWeek[kCoinDays];
    // Symbols 0 to 4 mean 2, 4, 6, 8 and 10. Before the last spin the factor is 1, so the total
    // equals the plain sum.
    return symbol >= 0 && symbol <= 4 ? 2 * symbol + 2 : 1;
}

bool QuorrinService::CheckNewQuorrin() const {
    return std::ranges::count(mWeek, -1) == int(mWeek.size());
}

bool QuorrinService::IsQuorrinCompleted() const {
    return std::ranges::count(mWeek, -1) == 0;
}

void QuorrinService::Clear() {
    mWeek.fill(-1);
    mCurrentDay = 0;
}
