/*
 * Keeps the mailbox as a filtered copy of the server's list. A load replaces the copy, and reading
 * mails removes them from it only after the server has confirmed. mPossibleMailUpdate tells that
 * the copy may be out of date: a load clears it, and a failed load or a read with unknown outcome
 * sets it again.
 */
#include "gamedata/mail_manager.h"

#include <algorithm>

#include "net/url_info.h"

namespace {

constexpr CallSpec kLoadMails{.path = CURLInfo::URL_MAIL_LIST, .succeeds = IsAnyRet, .seesFailures = true};
constexpr CallSpec kRead{.path = CURLInfo::URL_MAIL_READ, .seesFailures = true, .carriesValue = true};
constexpr CallSpec kReadMany{
    .path = CURLInfo::URL_MAIL_READ_MANY, .seesFailures = true, .carriesValue = true};

}  // namespace

CMailManager& CMailManager::GetInstance() {
    static CMailManager instance;
    return instance;
}

void CMailManager::LoadMailList(OnRequestResult1 callback) {
    // Cleared before the call and not in its answer, so that a SetMailUpdated during the load is
    // kept.
    ClearMailUpdate();
    mLoad.Call(kLoadMails, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto result = answer.Map<CMailListResult>();
        mPossibleMailUpdate |= !result;
        if (!result) return false;
        // Any other msg keeps the former mails, yet the mailbox still counts as ready and the load
        // as done.
        if (result->msg == "SUCCESS") Take(*result);
        return mMailReady = true;
    });
}

void CMailManager::Take(CMailListResult& result) {
    mMailList = std::move(result.mailboxlist);
    // Hidden mails go first, so GetMailCount counts only what can be shown.
    std::erase_if(mMailList, [](const CMailData& mail) { return !mail.IsShown(); });
    for (CMailData& mail : mMailList)
        if (mail.IsHelpMail() || mail.IsGift()) mail.ValidateName();
    mMailRecvTime.Catch();
}

void CMailManager::ReadMail(int64_t readIdx, OnReward callback) {
    mRead.Call(kRead, {{"gb", 0}, {"mail_idx", readIdx}}, std::move(callback),
               [this, readIdx](ServerAnswer& answer) {
                   // The answer may name the mail that was read; otherwise the requested idx is
                   // removed.
                   return TakeRead(answer, {answer.json.GetLong("idx", readIdx)});
               });
}

void CMailManager::ReadMailMany(const std::vector<int64_t>& idxList, OnReward callback) {
    Json ids = Json::Array();
    for (int64_t idx : idxList)
        ids.Push(idx);
    // The handler holds its own copy of idxList, because the caller's vector may be gone when the
    // answer comes.
    mReadMany.Call(kReadMany, CallInfo::Record(Json::Object().Set("gb", "0").Set("mailids", ids)),
                   std::move(callback),
                   [this, idxList](ServerAnswer& answer) { return TakeRead(answer, idxList); });
}

CallResult<Reward> CMailManager::TakeRead(const ServerAnswer& answer, const std::vector<int64_t>& idxList) {
    // With an unknown outcome the server may have handed out the contents already. The mails stay
    // listed, and the flag asks for a new load to settle it.
    if (answer.IsUnknown()) SetMailUpdated();
    if (!answer.IsSucceeded()) return kFailed;
    for (int64_t idx : idxList)
        RemoveMailByIdx(idx);
    return Reward(answer.json.GetAmount("rc"), answer.json.GetAmount("lp"));
}

// The pointer leads into mMailList, so don't keep it over a load or a removal.
const CMailData* CMailManager::FindMailByIdx(int64_t idx) const {
    auto found = std::ranges::find(mMailList, idx, &CMailData::idx);
    return found == mMailList.end() ? nullptr : &*found;
}

bool CMailManager::RemoveMailByIdx(int64_t idx) {
    return std::erase_if(mMailList, [idx](const CMailData& mail) { return mail.idx == idx; }) > 0;
}

void CMailManager::Clear() {
    mMailList.clear();
    mMailReady = mPossibleMailUpdate = false;
}
