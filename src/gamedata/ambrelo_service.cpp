/*
 * Sends a spin to the server and hands its coins and three symbols to the callback.
 */
#include "gamedata/ambrelo_service.h"

#include "net/url_info.h"

void AmbreloService::AmbreloSpin(int64_t serial, OnAmbreloCallback callback) {
    static constexpr CallSpec kSpin{
        .path = CURLInfo::URL_AMBRELO_SPIN, .sessionErrors = false, .carriesValue = true};
    if (serial != -1) mSerial = serial;
    mSpin.Call(kSpin, {{"sr", mSerial}}, std::move(callback),
               [](ServerAnswer& answer) -> CallResult<Reward, int, int, int> {
                   const CJSONMng2& json = answer.json;
                   const int symbols[] = {json.GetInt("r1", 0), json.GetInt("r2", 0), json.GetInt("r3", 0)};
                   // One symbol out of range fails the whole spin. GOLD is 0 and SILVER 1, so 2 is
                   // already too high.
                   for (int symbol : symbols)
                       if (symbol < 0 || symbol >= SYMBOLS) return kFailed;
                   return {Reward(json.GetAmount("rc")), symbols[0], symbols[1], symbols[2]};
               });
}
