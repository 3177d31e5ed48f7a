/*
 * Loads the player's credit through one shared slot and hands the web and game credit to the
 * callback.
 */
#include "net/credit_updater.h"

#include "net/url_info.h"
#include "net/user_data.h"

namespace {

constexpr CallSpec kLoad{.path = CURLInfo::URL_LOAD_CREDIT};

}  // namespace

CCreditUpdater& CCreditUpdater::GetInstance() {
    static CCreditUpdater instance;
    return instance;
}

void CCreditUpdater::LoadUserCredit(OnLoadCreditCallback callback) {
    using Credit = CallResult<int64_t, int64_t>;
    mLoad.Call(kLoad, {}, std::move(callback), [](ServerAnswer& answer) -> Credit {
        const auto credit = ReadCredit(answer);
        // An answer that succeeds but names no credit is still reported as a failure; a missing
        // "cd" merely gives a game credit of -1.
        if (!credit) return kFailed;
        return {*credit, answer.json.GetLong("cd", -1)};
    });
}

std::optional<int64_t> CCreditUpdater::ReadCredit(const ServerAnswer& answer) {
    return CUserData::ReadWebCredit(answer.json);
}
