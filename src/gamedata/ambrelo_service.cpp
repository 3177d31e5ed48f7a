#include "gamedata/ambrelo_service.h"

#include "net/url_info.h"

void AmbreloService::AmbreloSpin(int64_t serial, OnAmbreloCallback callback) {
    static constexpr CallSpec kSpin{.path = CURLInfo::URL_AMBRELO_SPIN, .sessionErrors = false};
    if (serial != -1) mSerial = serial;
    mSpin.Call(
        kSpin, {{"sr", mSerial}}, std::move(callback),
        [](ServerAnswer& answer) -> CallResult<int64_t, int, int, int> {
            const CJSONMng2& json = answer.json;
            return {json.GetLong("rc", 0), json.GetInt("r1", 0), json.GetInt("r2", 0), json.GetInt("r3", 0)};
        });
}
