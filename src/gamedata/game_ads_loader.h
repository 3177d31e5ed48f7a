#pragma once

#include <string>
#include <vector>

#include "base/record.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

// A promotion's banner.
struct CGameAdsInfo {
    static constexpr int SIDE_LEFT = 1, SIDE_RIGHT = 2;

    std::string event_name;
    std::string event_url;
    std::string send_url;
    int left_right = 0;
    std::string reg_date;  // its start and its end
    std::string expire_date;

    static const RecordType kRecord;
};

struct CLoadAdsResult {
    std::vector<CGameAdsInfo> ceplist;

    static const RecordType kRecord;
};

inline namespace GAMEDATA {

// The banners on both sides of the lobby. By the server's clock, each side shows the one that began first.
class CGameAdsLoader : public SessionData {
  public:
    static CGameAdsLoader& GetInstance();

    void LoadPromotion(OnRequestResult1 callback);  // dropped while one is on its way
    const CGameAdsInfo* FindLeftAds() const { return Find(CGameAdsInfo::SIDE_LEFT); }
    const CGameAdsInfo* FindRightAds() const { return Find(CGameAdsInfo::SIDE_RIGHT); }

    void Clear() override { mAds.clear(); }

  private:
    const CGameAdsInfo* Find(int side) const;

    std::vector<CGameAdsInfo> mAds;
    CallSlot<> mLoad;
};

}  // namespace GAMEDATA
