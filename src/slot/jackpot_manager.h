#pragma once

#include <array>
#include <span>
#include <vector>

#include "net/request_result.h"
#include "net/server_call.h"

// The jackpots of one bet step. A title with fewer meters leaves the others at 0.
struct CJackpotCreditInfo {
    int betIndex = 0;
    std::array<int64_t, 5> jackpots{};
};

inline namespace GAME {

// The jackpot amounts of the running game, by bet step. Spin answers bring those of the bet that was played;
// the betting panels ask here for the others.
class CJackpotManager {
  public:
    static CJackpotManager& GetInstance();

    const CJackpotCreditInfo* Find(int betIndex) const;            // none when nothing is known yet
    void Update(int betIndex, std::span<const int64_t> jackpots);  // amounts not given stay
    void ParseFromJson(const CJSONMng2& json, int jackpotCount);

    void QueryJackpot(int gameCode, int betIndex, OnRequestResult8 callback);
    bool IsWaitJackpot() const { return mQuery.IsWait(); }
    void Clear();

  private:
    std::vector<CJackpotCreditInfo> mListJackpot;
    CallSlot<CJSONMng2> mQuery;
};

}  // namespace GAME
