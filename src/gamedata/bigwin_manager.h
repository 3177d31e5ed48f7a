#pragma once

#include <deque>
#include <string>

#include "base/my_time.h"
#include "gamedata/bigwin_list.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

// The feed of other players' big wins, and the congratulations for them.
class CBigwinManager : public SessionData {
  public:
    using OnBigwinListCallback = Callback<bool, CBigwinList>;
    using OnLoadCongCallback = Callback<bool, CBigwinCongList>;

    static constexpr int CONG_BIGWIN = 0, CONG_PLAYER = 1;

    static CBigwinManager& GetInstance();
    void Update();  // each frame: sends the congratulations one by one

    void SendBigwin(int gameCode, int64_t totalBet, int64_t totalWin, OnRequestResult1 callback = {});
    bool CheckBigwinSend() const { return mSendBigwin.IsWait(); }

    void LoadBigwinList(int bigwinType, OnBigwinListCallback callback);  // what is new since the last time
    bool IsBigwinListLoading() const { return mLoadList.IsWait(); }
    void ClearLastBigwinId() { mLastBigwinId = -1; }  // the next load starts over

    void RequestSendCong(int congType, const std::string& userId, int64_t bigwinId);
    void SetSendCongCallback(OnReward listener) { mSendCongCallback = std::move(listener); }
    void LoadCongList(OnLoadCongCallback callback);  // who has congratulated the player

    void Clear() override;

  private:
    struct Cong {
        int type;
        std::string userId;
        int64_t bigwinId;
    };
    void Send(const Cong& cong);

    int64_t mLastBigwinId = -1;
    std::deque<Cong> mCongs;
    CMyTime mTime;
    OnReward mSendCongCallback;
    CallSlot<> mSendBigwin, mSendCong;
    CallSlot<CBigwinList> mLoadList;
    CallSlot<CBigwinCongList> mLoadCongs;
};
