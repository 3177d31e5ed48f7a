#pragma once

#include <deque>
#include <optional>
#include <string>

#include "gamedata/live_notice.h"
#include "net/server_call.h"

// Live notices: loaded when the server has new ones, and taken one by one by the top bar.
class NoticeService {
  public:
    void SetNoticeCallback(Callback<> listener) { mListener = std::move(listener); }  // new ones have come
    void LoadLiveNotice();
    void OnNewSerialArrived(int newSerial);  // the feed of big wins carries it
    std::optional<CLiveNotice> PopNoticeOne();

    void SendNotice(const std::string& message);  // dropped while one is on its way

    void Clear();

  private:
    void Take(CLiveNoticeResult& result);

    std::deque<CLiveNotice> mNotices;
    int mNoticeSerial = 0;
    int mMaxNoticeSerial = 0;
    Callback<> mListener;
    CallSlot<> mLoad, mSend;
};
