/*
 * Takes one game at a time from its choice back to the lobby. StartGame fetches the bundle,
 * OnAssetReady has the instance built from it, and the game then reports through OnGameStarted.
 * StopGame only begins the deletion; OnGameDone clears up and opens the lobby again. As the
 * answers come later, mIsPreparing, mIsPlaying and mIsStopping tell the entry points what they may
 * do. A game wanted next waits in mReservedGameCode, -1 for none, until OnLobbyReady starts it.
 */
#include "shell/scene/game_runner.h"

#include "base/format.h"
#include "base/log.h"
#include "base/random_util.h"
#include "base/string_id.h"
#include "engine/bundles/resources.h"
#include "engine/draw/renderer.h"
#include "engine/screen.h"
#include "engine/text/glyph_cache.h"
#include "foundation/asset_bundle_manager.h"
#include "foundation/sound_manager.h"
#include "gamedata/bigwin_manager.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/player_list_manager.h"
#include "gamedata/tivanne_manager.h"
#include "gamedata/tournament_manager.h"
#include "net/struct_manager.h"
#include "net/url_info.h"
#include "net/user_data.h"
#include "net/version_manager.h"
#include "rules/game_codes.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"
#include "slot/game_instance_manager.h"
#include "slot/jackpot_manager.h"

namespace {

constexpr int kGameCacheVersion = 23;
constexpr float kBackgroundHeight = 473;

// Takes the code of each title in the list, so a new title joins the random choice by itself.
constexpr int kRandomGames[] = {
#define TITLE(title, code, ...) code,
#include "titles/all_titles.inc"
#undef TITLE
};

void DeletePanels(DeletedAt turn) {
    ForEachPanel([turn](PanelSlotBase& panel) { panel.DeleteAt(turn); });
}

std::string GetGameResourceUrl(const std::string& bundleName) {
    return Format("{0}/game/and/{1}", CURLInfo::GetGameResUrl(), bundleName);
}

}  // namespace

// The start

void GameRunner::StartGame(bool fromVip, int gameCode, const std::string& gameName, int freeGameCount,
                           bool observer, int64_t observerTargetGameKey) {
    mFromVipLobby = fromVip;
    mReservedGameCode = -1;
    // A start while a game runs only ends that one; with the reservation just cleared, nothing
    // follows it. StartGameDelayed is the way to change games.
    if (mIsPlaying) return StopGame();

    const bool isBlackjack = gameCode == kBlackjackCode;  // no slot, so the table of games hasn't got it
    const CStructGame* row = isBlackjack ? nullptr : CStructManager::GetInstance().FindGame(gameCode);
    if (!row && !isBlackjack) return;
    const std::string& bundle = row ? row->gamename : gameName;

    mLastGameCode = gameCode;
    mLastGameName = gameName;
    CGameCommonInfo::GetInstance().InitNewGame(gameCode, gameName, observer, observerTargetGameKey, fromVip,
                                               freeGameCount);
    CJackpotManager::GetInstance().Clear();

    // No instance exists yet, so the box leads to OnGameDone and not to StopGame, which would
    // return without opening the lobby.
    if (!FetchAsset(bundle)) return OpenStartError({mOwner, [this] { OnGameDone(); }});
    CUIManager::GetInstance().OpenMainLoading(CMainLoadingControl::MODE__GAME, mGameAsset, false);
    // May come after the request because the answer takes at least a frame. An answer from within
    // FetchAsset would have its mIsPreparing = false overwritten here.
    OnGameStarting();
}

// A bundle that is there already answers on the next frame.
bool GameRunner::FetchAsset(const std::string& bundle) {
    const CVersionInfo* version = CVersionManager::GetInstance().GetVersion(bundle);
    std::string name = CVersionManager::GetInstance().GetVersionName(bundle);
    // An asset of another name is given up first; one with the same name stays for LoadAsset.
    if (mGameAsset && !mGameAsset->CheckName(name)) mGameAsset->Clear();
    mGameAsset = CAssetBundleManager::GetInstance().LoadAsset(
        version && version->localFile, GetGameResourceUrl(name), name, kGameCacheVersion,
        {mOwner, [this](bool isReady, CAssetInfo*) { OnAssetReady(isReady); }}, bundle);
    return mGameAsset != nullptr;
}

void GameRunner::OnGameStarting() {
    mIsPreparing = true;
    mIsPlaying = true;
    GlyphCache::Get().Clear();
    CGameManager* scene = CGameManager::GetInstance();
    scene->Reports().ClearBigwinHotTime();

    DeletePanels(DeletedAt::GameStart);
    scene->ClearReservedPlayerAction();
}

void GameRunner::OnAssetReady(bool isReady) {
    if (!isReady) return OnGameResourceReady(nullptr);
    CGameInstanceManager::GetInstance().CreateGameInstance(
        mGameAsset, mRoots.slotGameRoot.Get(), mRoots.uiAniRoot.Get(), mRoots.uiAniRoot2.Get(), mLastGameCode,
        {mOwner, [this](CGameInstance* instance) { OnGameResourceReady(instance); }});
}

void GameRunner::OnGameResourceReady(CGameInstance* instance) {
    mIsPreparing = false;
    mGameInstance = instance;
    if (instance) return;  // it loads its pay tables and reports
    mIsPlaying = false;
    OpenStartError({mOwner, [this] { OnGameDone(); }});
}

void GameRunner::OpenStartError(Callback<> callback) {
    // Both buttons lead on: the answer is ignored, so the callback runs whichever is pressed.
    CUIManager::GetInstance().Ask({UI_CODE_GAME,
                                   {mOwner, [callback](bool) { callback(); }},
                                   CStringId::ST_ERROR,
                                   CStringId::ST_CON,
                                   CStringId::ST_LOBBY});
}

void GameRunner::OnGameStarted(bool error) {
    mIsPreparing = false;
    // Here an instance exists and has to be deleted first, so the box leads to StopGame.
    if (error) return OpenStartError({mOwner, [this] { StopGame(); }});

    CBigwinManager::GetInstance().Clear();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) {
        sounds->InitBigwinSound();
        if (CHotTimeManager::GetInstance().IsUserHotTimeEnabled()) sounds->InitHotTimePlaySound();
    }
    CUIManager& hub = CUIManager::GetInstance();
    if (const GameEntry* entry = CGameInstanceManager::GetInstance().Find(mLastGameCode)) {
        if (entry->defaultBackground) ShowDefaultBg(mFromVipLobby);
        if (entry->commonBigwin) hub.PrepareCommonBigwinPopup();
        if (entry->tournament) hub.OpenTournament();
    }
    if (mRoots.uiAniRoot) Renderer::Get().MakeGreyAhead(*mRoots.uiAniRoot.Get());
    hub.OnGameStarted();
    hub.CloseLoading();
    CPlayerListManager::GetInstance().ClearPlayerList();
    // Until now the position was still that of the old map, though IsPlaying was already true.
    CGameManager::GetInstance()->SetMapPosGame();
}

// The end

void GameRunner::StopGame() {
    if (mIsStopping) return;
    mLastGameName.clear();
    if (!mGameInstance) return;
    // Set only with an instance to delete, since OnGameDone alone clears it. Set without one, it
    // would block StartGameDelayed and every later stop.
    mIsStopping = true;
    mGameInstance->Delete();
}

void GameRunner::OnGameDone() {
    CGameCommonInfo::GetInstance().ClearAutoSpinInfo();
    DeleteDefaultBg();
    // Must be cleared before the lobby opens: otherwise StartGame would answer a reserved game
    // with StopGame and not start it.
    mIsPlaying = mIsStopping = mIsPreparing = false;
    mGameInstance = nullptr;
    CGameManager* scene = CGameManager::GetInstance();
    scene->Reports().ClearBigwinHotTime();
    if (mGameAsset) mGameAsset->Clear();
    mGameAsset = nullptr;

    CPlayerListManager::GetInstance().ClearPlayerList();
    CTournamentManager::GetInstance().SetPlayerTournamentStatus(false);
    CTournamentManager::GetInstance().SetUpdateResultCallback({});
    CBigwinManager::GetInstance().Clear();
    CMailManager::GetInstance().SetMailUpdated();  // Free spins that were left may be paid by mail.

    CUIManager& hub = CUIManager::GetInstance();
    DeletePanels(DeletedAt::GameEnd);
    hub.DeleteCommonPopup();

    scene->ChangeSleepStatus(false);
    if (CSoundManager* sounds = CSoundManager::GetInstance()) {
        sounds->RemoveBigwinSound();
        sounds->RemoveHotTimePlaySound();
    }
    mFromVipLobby ? hub.PrepareVipLobby(true) : hub.PrepareLobby(true);
    hub.OnGameFinished();
    // Deals would stand in the way of a reserved game, which starts as soon as the lobby is ready.
    if (mReservedGameCode == -1) OfferDeals();
}

// The starter pack goes before the super deal, and the return keeps the two from opening together.
// A starter of 1 opens pack 0, a starter of 2 opens pack 1.
void GameRunner::OfferDeals() {
    CUIManager& hub = CUIManager::GetInstance();
    CUserData& user = CUserData::GetInstance();
    if (user.starter != 0) {
        if (!user.starterMailOn) {
            // Marked before the request, so later game ends don't send it again.
            user.starterMailOn = true;
            CTivanneManager::GetInstance().UpdateStarterPack(user.starter == 1 ? 3 : 5, {});
        }
        return hub.OpenStarterPack(user.starter - 1);
    }

    const CHotTimeManager& hotTime = CHotTimeManager::GetInstance();
    // The one chance is kept until the shop's hot times are ready, then spent even if no deal is
    // on.
    if (!mNeedSuperDealOnce || !hotTime.IsShopHotTimeReady()) return;
    mNeedSuperDealOnce = false;
    bool isOn = hotTime.IsSuperDeal1Enabled() || hotTime.IsSuperDeal2Enabled();
    if (isOn && !hotTime.IsUserHotTimeEnabled() && !hub.panels.superDeal.IsVisible())
        hub.OpenSuperDeal(CGameManager::GetInstance()->GetCurrentGameName());
}

// Other starts

void GameRunner::StartGameDelayed(int gameCode) {
    if (mIsPreparing || mIsStopping) return;
    // The game that runs isn't given up for one that can't start.
    if (!CStructManager::GetInstance().FindGame(gameCode)) return;
    mReservedGameCode = gameCode;
    // A running game is stopped first; OnGameDone brings the lobby, and OnLobbyReady then takes
    // the code. With no game running, OnLobbyReady is called right here.
    mIsPlaying ? StopGame() : OnLobbyReady();
}

void GameRunner::OnLobbyReady() {
    CMailManager& mails = CMailManager::GetInstance();
    if (mails.CheckMailUpdate() && !mails.IsWaitList()) mails.LoadMailList({});
    // Taken out before the start, so another ready lobby doesn't start the game twice.
    if (mReservedGameCode != -1) StartByCode(std::exchange(mReservedGameCode, -1));
}

void GameRunner::StartRandomGame() {
    StartByCode(kRandomGames[CRandomUtil::Get(int(std::size(kRandomGames)))]);
}

void GameRunner::StartByCode(int gameCode) {
    if (const CStructGame* row = CStructManager::GetInstance().FindGame(gameCode))
        StartGame(mFromVipLobby, gameCode, row->gamename);
    else
        LogInfo(Format("game {0} not found", gameCode));
}

// The background

void GameRunner::SetFromVipLobby(bool fromVip) {
    mFromVipLobby = fromVip;
    // Replaces only a background that is up; without one the flag just waits for OnGameStarted.
    if (mDefaultBg) ShowDefaultBg(fromVip);
}

void GameRunner::ShowDefaultBg(bool isVip) {
    if (mDefaultBg && mDefaultBgIsVip == isVip) return;
    DeleteDefaultBg();
    TemplateRef shape = Resources::LoadTemplate(isVip ? "gameplaybgvip" : "gameplaybg");
    if (!shape) return LogInfo("game default bg not found");
    mDefaultBg = shape->Instantiate(nullptr);
    mDefaultBgIsVip = isVip;
    ScaleDefaultBg();
}

void GameRunner::DeleteDefaultBg() {
    if (mDefaultBg) mDefaultBg->Destroy();
    mDefaultBg = nullptr;
}

// Fits the height of the screen: 946 pixels give a scale of 946 / 473 = 2.
void GameRunner::ScaleDefaultBg() {
    if (mDefaultBg) mDefaultBg->SetScale(float(Screen::Height()) / kBackgroundHeight);
}

void GameRunner::OnScreenSizeChanged(float gameY) {
    ScaleDefaultBg();
    for (const Ref<Object>& root : {mRoots.slotGameRoot, mRoots.gameUIRoot, mRoots.gameUIRoot2})
        if (root) root->SetY(gameY);
    // The game is told last, when its roots already stand at the new place.
    if (mGameInstance) mGameInstance->OnScreenSizeChanged();
}
