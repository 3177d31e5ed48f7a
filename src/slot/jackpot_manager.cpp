/*
 * Caches the jackpot amounts in a list with one entry per bet step. Update and ParseFromJson fill
 * it, creating an entry when a step is first seen. QueryJackpot only hands the server's answer to
 * its callback and stores nothing itself.
 */
#include "slot/jackpot_manager.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "net/url_info.h"

CJackpotManager& CJackpotManager::GetInstance() {
    static CJackpotManager manager;
    return manager;
}

const CJackpotCreditInfo* CJackpotManager::Find(int betIndex) const {
    auto found = std::ranges::find(mListJackpot, betIndex, &CJackpotCreditInfo::betIndex);
    // Valid only until an Update adds a step or Clear empties the list.
    return found == mListJackpot.end() ? nullptr : &*found;
}

void CJackpotManager::Update(int betIndex, std::span<const int64_t> jackpots) {
    auto entry = std::ranges::find(mListJackpot, betIndex, &CJackpotCreditInfo::betIndex);
    if (entry == mListJackpot.end()) entry = mListJackpot.insert(entry, {.betIndex = betIndex});
    // Copies no more than both sides hold: three given amounts replace the first three and leave
    // the last two as they were.
    std::ranges::copy(jackpots.first(std::min(jackpots.size(), entry->jackpots.size())),
                      entry->jackpots.begin());
}

void CJackpotManager::ParseFromJson(const CJSONMng2& json, int jackpotCount) {
    int betIndex = json.GetInt("bi", -1);
    if (betIndex < 0) {
        LogError("invalid jackpot bet index");
        return;
    }
    // All five amounts are passed on, so meters beyond `jackpotCount` are set to 0 rather than
    // kept. A count of 3 reads jp1 to jp3 and zeroes the other two.
    std::array<int64_t, 5> jackpots{};
    for (int i = 0; i < std::min(jackpotCount, 5); i++)
        jackpots[size_t(i)] = json.GetLong(Format("jp{0}", i + 1), 0);
    Update(betIndex, jackpots);
}

void CJackpotManager::QueryJackpot(int gameCode, int betIndex, OnRequestResult8 callback) {
    static constexpr CallSpec kJackpot{
        .path = CURLInfo::URL_JACKPOT, .keys = SessionKeys::NoGameKey, .whileBusy = WhileBusy::Refuse};
    CallInfo info{{"gc", gameCode}, {"bi", betIndex}};
    info.AddGameKey();
    mQuery.Call(kJackpot, info, std::move(callback), [](ServerAnswer& answer) { return answer.json; });
}

void CJackpotManager::Clear() {
    mListJackpot.clear();
    mQuery.Clear();
}
