/*
 * Fills the floor with other players from the coin ranking. The constructor makes a fixed set of
 * hidden figures and asks for the ranking; when it arrives, the first entries are scheduled, and a
 * figure that hides reports back so that another may follow. Figures are reused: a visible one is
 * taken, a hidden one is free. All delayed actions share one group, so that they can be cancelled
 * together.
 */
#include "lobby/lobby_visitors.h"

#include <algorithm>

#include "base/log.h"
#include "base/random_util.h"
#include "gamedata/player_list_manager.h"
#include "lobby/lobby_scene_control.h"
#include "net/account_info.h"
#include "net/log_manager.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

namespace {

// There are more figures than wanted visitors, so a free one is at hand even with three on the
// floor.
constexpr int kSlots = 5, kWanted = 3;
constexpr int kDraws = 10;  // from the ranking, before nobody comes
constexpr int kActionGroup = 101;
constexpr float kRepeatPause = 3;
constexpr CLobbyAPlayer::Floor kFloor = {-763, 4911}, kVipFloor = {-793, 5094};

}  // namespace

CLobbyVisitors::CLobbyVisitors(CLobbySceneControl& scene)
    : mScene(scene), mGuestIcons(LoadGuestIcons(scene.GetUIAsset(), "bgatlas", "gicau")) {
    const CLobbyAniInfo* info = scene.GetAniInfo(CWalker::kPlayerCode);
    TemplateRef shape = scene.GetUIAsset() ? scene.GetUIAsset()->LoadTemplate("Player") : nullptr;
    Object* floor = scene.Owner()->Find(scene.IsVipLobby() ? "Layer1" : "Layer1/Spine");
    if (!info || !shape || !floor) {
        // Without the avatar's animations, the template or the floor there are no figures, and the
        // ranking is not even asked for. The lobby goes on without visitors.
        LogError("player prefab not found");
        return;
    }
    for (int i = 0; i < kSlots; ++i) {
        Object* figure = shape->Instantiate(floor);
        mPlayers.push_back(figure->Add<CLobbyAPlayer>(*info, scene.IsVipLobby() ? kVipFloor : kFloor,
                                                      mGuestIcons,
                                                      Callback<>(&scene, [this] { OnLobbyPlayerHide(); })));
        figure->SetActive(false);
    }
    LoadCoinRanker();
}

CLobbyVisitors::~CLobbyVisitors() {
    // The waiting actions call back into this object, so they must not outlive it. The game
    // manager may be gone by now, hence the test.
    if (CGameManager* scene = CGameManager::GetInstance()) scene->CancelActionGroup(kActionGroup);
}

bool CLobbyVisitors::OnClick(Vec2 point, float center) {
    for (Ref<CLobbyAPlayer>& player : mPlayers) {
        // Hidden figures cannot be hit, and the first visible one under the point takes the click.
        if (!player || !player->IsVisible() || !player->CheckArea(center, point)) continue;
        // A visitor with key 0 has no card to open, yet the tap still counts as used and is
        // logged.
        if (player->GetGameKey() != 0) CUIManager::GetInstance().OpenPlayerVip(player->GetGameKey());
        CLogManager::GetInstance().SetLog(CLogManager::SC_CLICK_PLAYER);
        return true;
    }
    return false;
}

void CLobbyVisitors::LoadCoinRanker() {
    CPlayerListManager::GetInstance().LoadCoinRanker(
        {&mScene, [this](bool success) { OnLoadCoinRanker(success); }});
}

// They come in one after the other; after that everybody who leaves is followed by somebody else.
void CLobbyVisitors::OnLoadCoinRanker(bool success) {
    CGameManager* scene = CGameManager::GetInstance();
    if (!success) {
        LogWarn("coin ranker load failed");
        // The ranking is asked for again after each failure, with no limit on the tries.
        return scene->AddDelayedActon(CDelayedAction::Create().Set(kActionGroup, kRepeatPause,
                                                                   {&mScene, [this] { LoadCoinRanker(); }}));
    }
    int count = std::min(kWanted, int(CPlayerListManager::GetInstance().GetCoinRankList().size()));
    for (int i = 0; i < count; ++i) {
        CDelayedAction entry = CDelayedAction::Create();
        // The delay is the entry's number plus 1 plus a random part: draws of 0.4 and 0.2 give the
        // first two 1.4 and 2.2. Only the first entry is taken from the top of the ranking.
        entry.Set(kActionGroup, CRandomUtil::GetValue() + float(i) + 1,
                  {&mScene, [this, i] { GenerateLobbyPlayer(i == 0); }});
        scene->AddDelayedActon(std::move(entry));
    }
}

void CLobbyVisitors::OnLobbyPlayerHide() {
    auto isVisible = [](const Ref<CLobbyAPlayer>& player) { return player && player->IsVisible(); };
    // With two still visible one more is sent in; with three nobody is.
    if (std::count_if(mPlayers.begin(), mPlayers.end(), isVisible) < kWanted) GenerateLobbyPlayer(false);
}

void CLobbyVisitors::GenerateLobbyPlayer(bool fromTop) {
    auto free = std::find_if(mPlayers.begin(), mPlayers.end(),
                             [](const Ref<CLobbyAPlayer>& player) { return player && !player->IsVisible(); });
    if (free == mPlayers.end()) return LogWarn("another player slot not found");
    CPlayerListManager& lists = CPlayerListManager::GetInstance();
    const std::vector<CCoinRank>& ranking = lists.GetCoinRankList();
    if (fromTop && !ranking.empty()) {
        // Picks among the first three, or among fewer if the ranking is shorter. If that is the
        // player or somebody already here, the random draws below decide.
        const CCoinRank& who = ranking[size_t(CRandomUtil::Get(std::min(kWanted, int(ranking.size()))))];
        if (!IsOwn(who) && !IsHere(who)) return (*free)->Enter(who);
    }
    // When nobody else is found, it may be the player's own double.
    const CCoinRank* who = nullptr;
    // Draws again while there is nobody, or it is the player, or somebody already on the floor,
    // ten times at most.
    for (int i = 0; i < kDraws && (!who || IsOwn(*who) || IsHere(*who)); ++i)
        who = lists.GetRandomCoinRanker();
    // After the last draw the player's own entry is accepted, but never a second figure of
    // somebody visible. In that case nobody comes this time.
    if (who && !IsHere(*who)) (*free)->Enter(*who);
}

bool CLobbyVisitors::IsOwn(const CCoinRank& who) {
    return who.gameKey == CAccountInfo::GetInstance().gameKey;
}

bool CLobbyVisitors::IsHere(const CCoinRank& who) const {
    // Only visible figures count, so somebody who has left may come again.
    return std::any_of(mPlayers.begin(), mPlayers.end(), [&who](const Ref<CLobbyAPlayer>& player) {
        return player && player->IsVisible() && player->GetGameKey() == who.gameKey;
    });
}
