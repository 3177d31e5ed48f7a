/*
 * Gathers log codes as bits and sends them in batches at least ten seconds apart. A code set
 * repeatedly in between goes out once.
 */
#include "net/log_manager.h"

#include <string>
#include <utility>

#include "net/url_info.h"

namespace {

constexpr CallSpec kSaveLog{
    .path = CURLInfo::URL_STACK_LOG, .keys = SessionKeys::None, .succeeds = IsAnyRet, .sessionErrors = false};
constexpr float kPause = 10;

}  // namespace

CLogManager& CLogManager::GetInstance() {
    static CLogManager instance;
    return instance;
}

void CLogManager::SetLog(int logCode) {
    if (logCode < 0 || logCode > SC_MAX_LOG_CODE) return;
    // Code 37 sets bit 5 of mLog[1], which SaveLog sends as sc2 with the value 32.
    mLog[logCode / 32] |= 1u << logCode % 32;
    mLogOn = true;
}

void CLogManager::Update() {
    if (!mLogOn) return;
    if (!mTime) mTime.emplace();
    if (mTime->GetSecond() < kPause) return;
    mTime->Catch();
    // While the last save is under way, the bits and mLogOn stay, and the next try follows after
    // another pause.
    if (mSave.IsWait()) return;
    mLogOn = false;
    SaveLog();
}

void CLogManager::SaveLog() {
    CallInfo info;
    const auto log = std::exchange(mLog, {});
    for (size_t i = 0; i < log.size(); ++i) {
        if (log[i] != 0) info.Add("sc" + std::to_string(i + 1), static_cast<int32_t>(log[i]));
    }
    mSave.Call(kSaveLog, info, {});
}

void CLogManager::Clear() {
    mLog = {};
    mLogOn = false;
    mTime.reset();
}
