/*
 * Fetches live notices and queues them for PopNoticeOne, oldest first. Two serials steer this:
 * mNoticeSerial tells whether a load is due, and mMaxNoticeSerial, sent as "ns", is the highest
 * one received so far.
 */
#include "gamedata/notice_service.h"

#include <algorithm>

#include "base/byte_util.h"
#include "net/url_info.h"

namespace {

constexpr CallSpec kLoadNotice{.path = CURLInfo::URL_LIVE_NOTICE, .sessionErrors = false, .missingRet = 0};
constexpr CallSpec kSend{.path = CURLInfo::URL_SEND_NOTICE, .sessionErrors = false};

}  // namespace

void NoticeService::LoadLiveNotice() {
    mLoad.Call(kLoadNotice, {{"ns", mMaxNoticeSerial}}, {}, [this](ServerAnswer& answer) {
        if (auto result = answer.Map<CLiveNoticeResult>()) Take(*result);
        return true;
    });
}

void NoticeService::Take(CLiveNoticeResult& result) {
    // Stored even when no notices came, or the same serial from the feed would start a load each
    // time.
    mNoticeSerial = result.serial;
    if (result.notices.empty()) return;
    for (CLiveNotice& notice : result.notices) {
        // Only these two kinds have their desc decoded; the others are queued as they came.
        if (notice.ntp == 0 || notice.ntp == 1) notice.desc = CByteUtil::FromBase64UTF8(notice.desc);
        mMaxNoticeSerial = std::max(mMaxNoticeSerial, notice.serial);
        mNotices.push_back(std::move(notice));
    }
    mListener();
}

// Without a listener the serial isn't recorded, so the same one still starts a load once a
// listener is set.
void NoticeService::OnNewSerialArrived(int newSerial) {
    if (mListener && newSerial != mNoticeSerial) LoadLiveNotice();
}

std::optional<CLiveNotice> NoticeService::PopNoticeOne() {
    if (mNotices.empty()) return std::nullopt;
    CLiveNotice notice = std::move(mNotices.front());
    mNotices.pop_front();
    return notice;
}

void NoticeService::SendNotice(const std::string& message) {
    if (!mSend.IsWait()) mSend.Call(kSend, {{"msg", CByteUtil::ToBase64UTF8(message)}}, {});
}

void NoticeService::Clear() {
    mNotices.clear();
    mNoticeSerial = mMaxNoticeSerial = 0;
    mListener = {};
}
