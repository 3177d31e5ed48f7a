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

struct Load {
    bool (*isIn)();
    bool (*isOnItsWay)();
    void (*start)(OnRequestResult1 done);
    void (*onSuccess)() = [] {};
};

bool Never() {
    return false;
}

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

void BootLoads::Start(Component* owner) {
    mOwner = owner;
    for (int i = 0; i < int(std::size(kLoads)); i++)
        Run(i);
}

void BootLoads::Run(int index) {
    const Load& load = kLoads[index];
    if (load.isIn() || load.isOnItsWay()) return;
    load.start({mOwner, [this, index](bool success) {
                    if (success)
                        kLoads[index].onSuccess();
                    else
                        mOwner->StartRoutine(Retry(index));
                }});
}

Routine BootLoads::Retry(int index) {
    co_await Seconds(kRetryTime);
    Run(index);
}

bool BootLoads::AreAllIn() const {
    return std::ranges::all_of(kLoads, [](const Load& load) { return load.isIn(); });
}

BootLoads::Update BootLoads::CheckClientVersion() {
    const CMobileVersionInfo* client = CVersionManager::GetInstance().GetAndroidClientVersion();
    return client ? FindUpdate(*client) : Update::None;
}

BootLoads::Update BootLoads::FindUpdate(const CMobileVersionInfo& client) {
    if (client.GetVerNumber() <= Settings().clientVersion) return Update::None;
    return client.year == "1" ? Update::Forced : Update::Offered;
}
