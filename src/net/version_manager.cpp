/*
 * Decides which version of a bundle to use by laying the server's list over the table built into
 * the app. LoadVersion fills the list from the table, then asks the server and applies its rows
 * one by one; the getters search the result by name. Pointers they return point into the vectors,
 * so don't keep them across another LoadVersion or Clear.
 */
#include "net/version_manager.h"

#include <algorithm>

#include "base/settings.h"
#include "base/text_table.h"
#include "net/url_info.h"

namespace {

constexpr CallSpec kLoadVersions{.path = CURLInfo::URL_MVER, .keys = SessionKeys::NoGameKey, .missingRet = 0};
constexpr TableMessages kVersionMessages{.notFound = "vinfo not found",
                                         .invalidHeader = "vinfo : invalid header",
                                         .invalidRow = "vinfo : invalid end mark at line {0} : {1}"};

}  // namespace

CVersionManager& CVersionManager::GetInstance() {
    static CVersionManager instance;
    return instance;
}

void CVersionManager::LoadVersion(OnRequestResult1 callback) {
    mVersionList.clear();
    // Without the built-in table the server is not asked, because Apply can only update rows that
    // already exist.
    if (!ReadTable("vinfo", kVersionMessages, mVersionList, CVersionInfo::ParseFrom)) return callback(false);
    const CallInfo info{{"mver", Settings().clientVersion}};
    mLoad.Call(kLoadVersions, info, std::move(callback), [this](ServerAnswer& answer) {
        auto result = answer.Map<CMobileVersionResult>();
        if (!result) return false;
        // Cleared only once the answer could be read, so a failed one leaves the earlier client
        // rows in place.
        mClientVersionInfo.clear();
        for (const CMobileVersionInfo& row : result->versionList)
            Apply(row);
        mReady = true;
        return true;
    });
}

void CVersionManager::Apply(const CMobileVersionInfo& row) {
    if (row.IsClientApp()) return mClientVersionInfo.push_back(row);
    auto known = std::ranges::find(mVersionList, row.name, &CVersionInfo::ver_filename);
    // A bundle that the table doesn't know is ignored. A known one keeps its name and takes the
    // row's version, and localFile becomes false.
    if (known != mVersionList.end()) known->UpdateVersion(row);
}

const CVersionInfo* CVersionManager::GetVersion(std::string_view name) const {
    if (name.empty()) return nullptr;
    auto row = std::ranges::find(mVersionList, name, &CVersionInfo::ver_filename);
    return row == mVersionList.end() ? nullptr : &*row;
}

std::string CVersionManager::GetVersionName(std::string_view name) const {
    const CVersionInfo* row = GetVersion(name);
    // An unknown name comes back unchanged, without the version or ".asb".
    return row ? row->GetVersionName() : std::string(name);
}

const CMobileVersionInfo* CVersionManager::GetAndroidClientVersion() const {
    auto row = std::ranges::find(mClientVersionInfo, "android", &CMobileVersionInfo::name);
    return row == mClientVersionInfo.end() ? nullptr : &*row;
}

void CVersionManager::Clear() {
    mVersionList.clear();
    mClientVersionInfo.clear();
    mReady = false;
}
