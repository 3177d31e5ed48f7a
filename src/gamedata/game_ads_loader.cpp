/*
 * Fetches the promotion banners and picks the one to show on a side of the lobby. LoadPromotion()
 * replaces the whole list, and Find() searches it anew at each call, so banners come and go with
 * the server's clock without another load.
 */
#include "gamedata/game_ads_loader.h"

#include "base/my_time_info.h"
#include "net/server_time_manager.h"
#include "net/url_info.h"

const RecordType CGameAdsInfo::kRecord{"CGameAdsInfo",
                                       {{"event_name", &CGameAdsInfo::event_name},
                                        {"event_url", &CGameAdsInfo::event_url},
                                        {"send_url", &CGameAdsInfo::send_url},
                                        {"left_right", &CGameAdsInfo::left_right},
                                        {"reg_date", &CGameAdsInfo::reg_date},
                                        {"expire_date", &CGameAdsInfo::expire_date}}};

const RecordType CLoadAdsResult::kRecord{"CLoadAdsResult", {{"ceplist", &CLoadAdsResult::ceplist}}};

CGameAdsLoader& CGameAdsLoader::GetInstance() {
    static CGameAdsLoader instance;
    return instance;
}

void CGameAdsLoader::LoadPromotion(OnRequestResult1 callback) {
    static constexpr CallSpec kLoad{
        .path = CURLInfo::URL_ADS_PORMOTION, .missingRet = 0, .whileBusy = WhileBusy::Refuse};
    mLoad.Call(kLoad, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto result = answer.Map<CLoadAdsResult>();
        // A bad answer keeps the earlier banners. A good one replaces them, and pointers that
        // Find() gave out before are then invalid.
        if (result) mAds = std::move(result->ceplist);
        return result.has_value();
    });
}

const CGameAdsInfo* CGameAdsLoader::Find(int side) const {
    const DateTime now = CServerTimeManager::GetInstance().GetCurrentServerTime();
    const CGameAdsInfo* first = nullptr;
    // Starting from now, each match lowers the limit, so the earliest start wins whatever the
    // order: of banners begun on the 3rd and the 5th, the one of the 3rd. Equal starts keep the
    // first in the list.
    DateTime firstStart = now;
    for (const CGameAdsInfo& ad : mAds) {
        CMyTimeInfo start, end;
        // A banner with an unreadable start or end is passed over.
        if (ad.left_right != side || !start.Parse(ad.reg_date) || !end.Parse(ad.expire_date)) continue;
        if (start.IsGreat(now) || !end.IsGreat(now) || start.GetDateTime() >= firstStart) continue;
        first = &ad;
        firstStart = start.GetDateTime();
    }
    return first;
}
