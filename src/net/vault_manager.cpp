#include "net/vault_manager.h"

#include "net/url_info.h"

namespace {

constexpr CallSpec kPayout{.path = CURLInfo::URL_VAULT, .whileBusy = WhileBusy::Refuse};

}  // namespace

CVaultManager& CVaultManager::GetInstance() {
    static CVaultManager instance;
    return instance;
}

void CVaultManager::GetVaultCredit(OnRequestResult5 callback) {
    mPayout.Call(kPayout, {}, std::move(callback),
                 [](ServerAnswer& answer) { return answer.json.GetLong("rc", 0); });
}
