/*
 * Fills the lobby with its characters and later gives the guests the pictures of real players.
 * Staff and the avatar are objects that already stand in the scene and get a CLobbyUnit added; the
 * guests are made from templates and placed at drawn machines. Each unit is registered through the
 * scene's AddUnit, which makes it reachable for events. The scene must have loaded its animation
 * table first, because GetAniInfo is asked for the avatar's and the guests' rows.
 */
#include "lobby/lobby_population.h"

#include <set>
#include <span>
#include <utility>

#include "base/format.h"
#include "base/log.h"
#include "base/random_util.h"
#include "foundation/sprite_loader.h"
#include "gamedata/player_list_manager.h"
#include "lobby/lobby_machine_control.h"
#include "lobby/lobby_scene_control.h"
#include "net/profile_loader.h"
#include "net/url_info.h"

namespace {

// The guests at the machines: the codes of their animations, and their templates. The first four play, the
// others watch.
struct CLobbyNpc {
    int code;
    const char* shape;
};
// The order counts: indexes 0 to 3 are drawn as players, the rest as watchers. The last row must
// keep the highest code, since InitStaff uses it as the limit for quiet units.
constexpr CLobbyNpc kGuests[] = {{2, "npc1"}, {3, "npc2"}, {4, "npc3"}, {5, "npc6"},
                                 {6, "npc4"}, {7, "npc5"}, {8, "npc7"}, {9, "npc8"}};
constexpr CLobbyNpc kVipGuests[] = {{300, "npc1"}, {301, "npc2"}, {302, "npc5"},
                                    {303, "npc6"}, {304, "npc3"}, {305, "npc4"}};
constexpr int kPlayers = 4;
constexpr int kLastStaff = 299;    // of the VIP lobby; the guests' rows follow
// Added to the unit code only, not to the animation code: guest 3 answers to 103, so an event for
// staff unit 3 doesn't reach the guest.
constexpr int kGuestOffset = 100;  // the casino's guests look like some of its staff
constexpr int kFirstPlaces = 3;    // one pair stands at one of these machines, the other at one after them
constexpr int kIconWidth = 84, kIconHeight = 73;

std::span<const CLobbyNpc> Guests(bool vip) {
    return vip ? std::span<const CLobbyNpc>(kVipGuests) : std::span<const CLobbyNpc>(kGuests);
}

// Two different numbers below `count`, which is at least 2.
std::pair<int, int> DrawTwo(int count) {
    // The second number is the first moved on by 1 to count - 1 places, so it can't land on the
    // first again. With count 4, first 3 and a draw of 2, it is (3 + 1 + 2) % 4 = 2.
    int first = CRandomUtil::Get(count);
    return {first, (first + 1 + CRandomUtil::Get(count - 1)) % count};
}

}  // namespace

CLobbyPopulation::CLobbyPopulation(CLobbySceneControl& scene, const std::vector<CLobbyAniInfo>& characters)
    : mScene(scene) {
    InitStaff(characters);
    InitPlayer();
    InitRandomNpcPlayer();
}

void CLobbyPopulation::InitStaff(const std::vector<CLobbyAniInfo>& characters) {
    for (const CLobbyAniInfo& info : characters) {
        // The avatar is left to InitPlayer, and the VIP guests, from code 300 on, to the random
        // draw.
        if (info.code == CWalker::kPlayerCode || (mScene.IsVipLobby() && info.code > kLastStaff)) continue;
        Object* element = mScene.Owner()->Find(info.name);
        if (!element) {
            LogWarn(Format("lobby unit not found : {0}", info.name));
            continue;
        }
        CLobbyUnit* unit = mScene.AddUnit(element->Add<CLobbyUnit>(mScene, info, info.code));
        unit->EnableSound(info.code > kGuests[7].code);  // the guests among them stay quiet
    }
}

void CLobbyPopulation::InitPlayer() {
    const CLobbyAniInfo* info = mScene.GetAniInfo(CWalker::kPlayerCode);
    if (!info) return LogError("player ani info not found");
    Object* element = mScene.Owner()->Find(mScene.IsVipLobby() ? "Layer1/Player" : "Layer1/Spine/Player");
    if (!element) return LogError("lobby player not found");
    CLobbyUnit* player = element->Add<CLobbyUnit>(mScene, *info, info->code);
    // Without a loaded profile the unit is still added, just with no avatar set.
    if (const CUserProfile* profile = CProfileLoader::GetInstance().GetProfile())
        player->SetAvatar(profile->GetAvatar());
    mScene.AddUnit(player);
}

void CLobbyPopulation::InitRandomNpcPlayer() {
    bool vip = mScene.IsVipLobby();
    std::span<const CLobbyNpc> guests = Guests(vip);
    std::vector<CLobbyGamePos> places = LobbyTables::LoadGamePos(vip);
    int count = int(places.size());
    // DrawTwo needs two places, and the casino needs at least one beyond the first three for its
    // second pair.
    if (count < 2 || (!vip && count <= kFirstPlaces)) return;

    auto [place, otherPlace] =
        vip ? DrawTwo(count)
            : std::pair(CRandomUtil::Get(kFirstPlaces), CRandomUtil::GetValue(kFirstPlaces, count));
    auto [player, otherPlayer] = DrawTwo(kPlayers);
    // Watchers are counted from index 4: in the casino a draw of 1 means guests[5], code 7. The
    // VIP lobby has just two watchers, so both appear and only their places vary.
    auto [watcher, otherWatcher] = DrawTwo(int(guests.size()) - kPlayers);
    PlacePair(places[size_t(place)], guests[size_t(player)].code, guests[size_t(kPlayers + watcher)].code);
    PlacePair(places[size_t(otherPlace)], guests[size_t(otherPlayer)].code,
              guests[size_t(kPlayers + otherWatcher)].code);
}

void CLobbyPopulation::PlacePair(const CLobbyGamePos& place, int playerCode, int watcherCode) {
    bool vip = mScene.IsVipLobby();
    CLobbyUnit* player = PlaceGuest(place, playerCode, place.player);
    CLobbyUnit* watcher = PlaceGuest(place, watcherCode, place.watcher);
    // If one guest is missing, the other stays on the floor but gets no partner and no machine.
    if (!player || !watcher) return;
    // The unit code is needed here, not watcherCode: in the casino they differ by kGuestOffset.
    player->SetEventTargetCode(watcher->GetUnitCode());
    // These two casino players are mirrored by a negative x scale, replacing the even scale set by
    // PlaceGuest.
    if (!vip && (playerCode == 3 || playerCode == 5))
        player->Owner()->SetScale(Vec2{-place.scale, place.scale});

    Object* machine = mScene.Owner()->Find(place.name);
    if (!machine)
        return LogWarn(Format("{0} machine not found : {1}", vip ? "vip lobby" : "lobby", place.name));
    player->SetMachineControl(
        machine->Add<CLobbyMachineControl>(mScene.GetUIAsset(), place.gameCode, place.slotType, vip));
}

CLobbyUnit* CLobbyPopulation::PlaceGuest(const CLobbyGamePos& place, int code, Vec3 position) {
    bool vip = mScene.IsVipLobby();
    const CLobbyAniInfo* info = mScene.GetAniInfo(code);
    TemplateRef shape;
    for (const CLobbyNpc& guest : Guests(vip))
        if (guest.code == code && mScene.GetUIAsset()) shape = mScene.GetUIAsset()->LoadTemplate(guest.shape);
    Object* layer = mScene.Owner()->Find(place.layer == 1 ? "Layer1" : "Layer2");
    // All three are checked before anything is made, so a failure leaves no half-built guest in
    // the layer.
    if (!info || !shape || !layer) return nullptr;
    Object* guest = shape->Instantiate(layer);
    guest->SetPosition(position);
    guest->SetScale(place.scale);
    CLobbyUnit* unit = guest->Add<CLobbyUnit>(mScene, *info, vip ? code : code + kGuestOffset);
    mNpcPlayers.push_back(unit);
    return mScene.AddUnit(unit);
}

void CLobbyPopulation::LoadPlayerIcons() {
    std::set<std::string> asked;
    for (const CPlayerListInfo& player : CPlayerListManager::GetInstance().GetPlayerList()) {
        // The number of distinct ids so far is also the index of the next guest. For ids A, A, B,
        // the first A goes to guest 0, the second is skipped, and B goes to guest 1. With no
        // guests the loop ends at once.
        size_t index = asked.size();
        if (index == mNpcPlayers.size()) return;
        if (!asked.insert(player.userId).second) continue;
        // The guest is held by a Ref and checked, as it may be gone when the picture arrives. The
        // info is invalidated after a failed load too.
        auto onUserSpriteLoaded = [guest = mNpcPlayers[index]](bool success, int, CSpriteLoadInfo* info) {
            if (success && guest) guest->ChangeIconSprite(info->sprite);
            info->Invalidate();
        };
        CSpriteLoader::GetInstance().LoadSprite(
            CURLInfo::GetUserImageUrl(player.userId, kIconWidth, kIconHeight), int(index), player.userId,
            {&mScene, onUserSpriteLoaded});
    }
}
