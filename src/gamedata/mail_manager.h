#pragma once

#include <vector>

#include "base/my_time.h"
#include "gamedata/mail_data.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

// The player's mailbox. Reading a mail brings what it holds, and removes it.
class CMailManager : public SessionData {
  public:
    static CMailManager& GetInstance();

    void LoadMailList(OnRequestResult1 callback);
    bool IsMailReady() const { return mMailReady; }
    bool IsWaitList() const { return mLoad.IsWait(); }
    int GetMailCount() const { return int(mMailList.size()); }
    const std::vector<CMailData>& GetMails() const { return mMailList; }
    const CMailData* FindMailByIdx(int64_t idx) const;
    bool RemoveMailByIdx(int64_t idx);
    float GetPassedRecvTime() const { return mMailRecvTime.GetSecond(); }  // seconds since the last load

    // Something may have come: it is loaded again when next shown, or on a floor.
    void SetMailUpdated() { mPossibleMailUpdate = true; }
    bool CheckMailUpdate() const { return mPossibleMailUpdate; }
    void ClearMailUpdate() { mPossibleMailUpdate = false; }

    void ReadMail(int64_t readIdx, OnReward callback);
    void ReadMailMany(const std::vector<int64_t>& idxList, OnReward callback);
    bool IsReading() const { return mReading.IsWait(); }

    void Clear() override;

  private:
    void Take(CMailListResult& result);
    CallResult<Reward> TakeRead(const ServerAnswer& answer, const std::vector<int64_t>& idxList);

    std::vector<CMailData> mMailList;
    bool mMailReady = false;
    bool mPossibleMailUpdate = false;
    CMyTime mMailRecvTime;
    CallSlot<> mLoad;
    CallGroup mReading;
    CallSlot<Reward> mRead{&mReading}, mReadMany{&mReading};
};
