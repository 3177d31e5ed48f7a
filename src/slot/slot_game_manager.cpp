/*
 * Sends spin requests through two call slots, one for the player's own spins and one for observed
 * ones, and turns each answer into what its callback takes. Either slot being busy holds back both
 * kinds.
 */
#include "slot/slot_game_manager.h"

#include "net/url_info.h"

void CSlotGameManager::Spin(const CallInfo& data, OnSlotSpinResult callback) {
    static constexpr CallSpec kSpin{
        .path = CURLInfo::URL_SPIN, .whileBusy = WhileBusy::Refuse, .seesFailures = true, .isSpin = true};
    // Returns without using the callback, so a caller that must hear back has to check IsWait
    // first.
    if (IsWait()) return;
    mSpin.Call(kSpin, data, std::move(callback), [](ServerAnswer& answer) -> CallResult<CWSBuffer> {
        if (answer.IsSucceeded()) return CWSBuffer(answer.json);
        // A refusal still fails the call but keeps the server's json for the callback to read;
        // other failures end as kFailed without it.
        if (answer.state == ServerAnswer::Refused)
            return CallResult<CWSBuffer>::Failed(CWSBuffer(answer.json));
        return kFailed;
    });
}

void CSlotGameManager::ObserverSpin(int64_t gameKey, int64_t gameSerial, int spinSerial, int gameCode,
                                    OnRequestResult8 callback) {
    static constexpr CallSpec kObserverSpin{.path = CURLInfo::URL_OBSERVER_SPIN,
                                            .keys = SessionKeys::None,
                                            .sessionErrors = false,
                                            .whileBusy = WhileBusy::Refuse};
    if (IsWait()) return;
    mObserverSpin.Call(kObserverSpin,
                       {{"gk", gameKey}, {"gs", gameSerial}, {"ss", spinSerial}, {"gc", gameCode}},
                       std::move(callback), [](ServerAnswer& answer) { return answer.json; });
}

void CSlotGameManager::Clear() {
    mSpin.Clear();
    mObserverSpin.Clear();
}
