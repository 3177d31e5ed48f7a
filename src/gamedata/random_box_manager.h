#pragma once

#include <optional>

#include "base/server_time_check.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// The gift boxes in the lobby: when the player got the last one, and what is in the next.
class CRandomBoxManager : public SessionData {
  public:
    static CRandomBoxManager& GetInstance();

    void LoadPreviousDataFromServer();  // The answer shows in GetLastGiftTime.
    float GetLastGiftTime() const;      // seconds ago; very many before the answer

    void RequestRandomBoxResult(bool isSilverBox, OnRequestResult2 callback);  // the result's code, else -1
    bool IsWatingOpen() const { return mOpen.IsWait(); }

    void LoadRewardCount(OnRequestResult1 callback);
    bool IsRewardCountReady() const { return mRewardCount != -1; }
    void IncRewardCount() { mRewardCount = mRewardCount == -1 ? 1 : mRewardCount + 1; }

    void Clear() override;

  private:
    bool TakeTimes(const CJSONMng2& json);

    std::optional<CServerTimeCheck> mLastGift, mNow;
    int mRewardCount = -1;
    CallSlot<> mLoadTime, mLoadCount;
    CallSlot<int> mOpen;
};

}  // namespace GAMEDATA
