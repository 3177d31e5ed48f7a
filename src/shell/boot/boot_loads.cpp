/*
 * Brings in seven kinds of data through a table that holds, for each kind, how to test, start and
 * finish its load. Start runs the rows, Run skips what is in or under way, and OnAnswer either
 * ends a load or has Retry run it again after a pause. AreAllIn asks the managers themselves, and
 * two static methods judge whether the client needs an update.
 */
#include "shell/boot/boot_loads.h"

#include <algorithm>

#include "base/settings.h"
#include "foundation/sound_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/account_info.h"
#include "net/game_configure_manager.h"
#include "net/new_vip_system.h"
#include "net/profile_loader.h"
#include "net/server_time_manager.h"
#include "net/struct_manager.h"
#include "net/user_data.h"
#include "net/version_manager.h"

namespace {

constexpr float kRetryTime = 1.5f;

// One row of the table. onSuccess does nothing by default, so OnAnswer can call it without a test.
struct Load {
    bool (*isIn)();
    bool (*isOnItsWay)();
    void (*start)(OnRequestResult1 done);
    void (*onSuccess)() = [] {};
};

// Used for loads whose managers aren't asked about a request under way; a second Start before the
// answer sends another.
bool Never() {
    return false;
}

// Adapts the VIP answer, which carries a card, to the plain success callback. The card is handed
// over before done runs, so the owner hears of the success after that.
void StartVip(OnRequestResult1 done) {
    CNewVipSystem& system = CNewVipSystem::GetInstance();
    auto keep = [done](bool success, CLoadVipResult card) {
        if (success) CNewVipSystem::GetInstance().SetPlayerVipInfo(std::move(card));
        done(success);
    };
    system.LoadUserVipInfo(CAccountInfo::GetInstance().gameKey, CNewVipSystem::OnLoadVip::Process(keep));
}

void ApplySoundSettings() {
    CSoundManager* sounds = CSoundManager::GetInstance();
    const CGameConfigureManager& settings = CGameConfigureManager::GetInstance();
    if (!sounds) return;
    sounds->MuteSound(!settings.IsSoundOn());
    sounds->MuteMusic(!settings.IsMusicOn());
}

template <class Manager>
bool IsReady() {
    return Manager::GetInstance().IsReady();
}

// In the order of BootLoads::Kind.
const Load kLoads[] = {
    {IsReady<CVersionManager>, [] { return CVersionManager::GetInstance().IsWait(); },
     [](OnRequestResult1 done) { CVersionManager::GetInstance().LoadVersion(std::move(done)); }},
    {[] { return CProfileLoader::GetInstance().IsProfileValid(); }, Never,
     [](OnRequestResult1 done) { CProfileLoader::GetInstance().LoadUserProfile(std::move(done)); },
     [] { CUserData::GetInstance().InitFromProfile(*CProfileLoader::GetInstance().GetProfile()); }},
    {[] { return CServerTimeManager::GetInstance().IsValid(); }, Never,
     [](OnRequestResult1 done) { CServerTimeManager::GetInstance().RequestServerTime(std::move(done)); }},
    {IsReady<CStructManager>, Never,
     [](OnRequestResult1 done) { CStructManager::GetInstance().LoadStruct(std::move(done)); }},
    {IsReady<CNewVipSystem>, Never, StartVip},
    {IsReady<CGameConfigureManager>, Never,
     [](OnRequestResult1 done) { CGameConfigureManager::GetInstance().LoadConfigure(std::move(done)); },
     ApplySoundSettings},
    {[] { return CTivanneManager::GetInstance().IsCocktailInfoReady(); },
     [] { return CTivanneManager::GetInstance().IsCocktailInfoLoading(); },
     [](OnRequestResult1 done) { CTivanneManager::GetInstance().LoadCocktailInfo(std::move(done)); }},
};

}  // namespace

// No limit is given, so mostRequests stays 0 and a failed load is repeated after 1.5 seconds until
// it succeeds.
void BootLoads::Start(Component* owner) {
    mOwner = owner;
    for (int kind = 0; kind < int(std::size(kLoads)); kind++)
        Run({Kind(kind), kRetryTime}, 1);
}

void BootLoads::Start(Component* owner, std::span<const Plan> plans, OnEnded ended) {
    mOwner = owner;
    mEnded = std::move(ended);
    for (const Plan& plan : plans)
        Run(plan, 1);
}

void BootLoads::Run(Plan plan, int request) {
    const Load& load = kLoads[plan.kind];
    // Nothing is reported for a load skipped here. The test also ends a retry whose data has come
    // in meanwhile.
    if (load.isIn() || load.isOnItsWay()) return;
    load.start({mOwner, [this, plan, request](bool success) { OnAnswer(plan, request, success); }});
}

void BootLoads::OnAnswer(Plan plan, int request, bool success) {
    if (success) kLoads[plan.kind].onSuccess();
    // Requests count from 1, so a limit of 0 never matches. With a limit of 3, the third failure
    // ends the load and reports false.
    if (success || request == plan.mostRequests)
        mEnded(plan.kind, success);
    else
        mOwner->StartRoutine(Retry(plan, request + 1));
}

// The plan is taken by value, since the caller's copy is gone when the wait ends.
Routine BootLoads::Retry(Plan plan, int request) {
    co_await Seconds(plan.retryTime);
    Run(plan, request);
}

bool BootLoads::AreAllIn() const {
    return std::ranges::all_of(kLoads, [](const Load& load) { return load.isIn(); });
}

BootLoads::Update BootLoads::CheckClientVersion() {
    const CMobileVersionInfo* client = CVersionManager::GetInstance().GetAndroidClientVersion();
    return client ? FindUpdate(*client) : Update::None;
}

BootLoads::Update BootLoads::FindUpdate(const CMobileVersionInfo& client) {
    // An equal or lower version number needs no update; for a higher one the text "1" in year
    // makes it forced.
    if (client.GetVerNumber() <= Settings().clientVersion) return Update::None;
    return client.year == "1" ? Update::Forced : Update::Offered;
}
