#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"
#include "net/version_info.h"

inline namespace GAMEDATA {

// Which version of each bundle to use, and which client the server expects. It starts from the table that
// ships with the app; what the server names is newer and is downloaded.
class CVersionManager : public SessionData {
  public:
    static CVersionManager& GetInstance();

    void LoadVersion(OnRequestResult1 callback);
    bool IsReady() const { return mReady; }
    bool IsWait() const { return mLoad.IsWait(); }

    const CVersionInfo* GetVersion(std::string_view name) const;
    std::string GetVersionName(std::string_view name) const;  // the name itself when there is no such row

    const CMobileVersionInfo* GetAndroidClientVersion() const;

    void Clear() override;

  private:
    void Apply(const CMobileVersionInfo& row);

    std::vector<CVersionInfo> mVersionList;
    std::vector<CMobileVersionInfo> mClientVersionInfo;
    bool mReady = false;
    CallSlot<> mLoad;
};

}  // namespace GAMEDATA
