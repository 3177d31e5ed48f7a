/*
 * Runs a lobby, casino or VIP: it builds the floor on the first update, then passes input and time
 * on to the map, the buttons and the features. A tap is offered to the features first, then to the
 * buttons, and last to the floor, where it sends the avatar walking and may reserve a game or an
 * action for its arrival. mReservedGame and the avatar's reserved action carry that intention, and
 * a new tap replaces them. Layers scroll at different speeds, so hit tests need the centre of the
 * layer concerned. Leaving deletes the lobby's panel before the game or the lounge is opened.
 */
#include "lobby/lobby_scene_control.h"

#include "base/format.h"
#include "base/log.h"
#include "base/string_id.h"
#include "engine/screen.h"
#include "foundation/input_system.h"
#include "foundation/ui_util.h"
#include "lobby/cocktail_glass.h"
#include "lobby/lobby_buttons.h"
#include "lobby/lobby_jackpot.h"
#include "lobby/lobby_lotto_board.h"
#include "lobby/lobby_mini_coin.h"
#include "lobby/lobby_population.h"
#include "lobby/lobby_ranking.h"
#include "lobby/lobby_scripts.h"
#include "lobby/lobby_sounds.h"
#include "lobby/lobby_time_bonus.h"
#include "lobby/lobby_visitors.h"
#include "lobby/vip_lobby_wheel.h"
#include "net/game_configure_manager.h"
#include "net/log_manager.h"
#include "net/server_time_manager.h"
#include "net/struct_manager.h"
#include "rules/game_codes.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"

namespace {

constexpr CScrollMap::Shape kMap = {-683, 5511, 131}, kVipMap = {-683, 5913, 131};
// Layer 1 moves with the map and the others lag behind it. The index is the layer's number minus
// one.
constexpr float kLayerSpeeds[] = {1, 0.9f, 0.6f, 0.4f};
constexpr float kLoungeDoor = -552;
// The unit that is told when the pointer enters or leaves the help spot.
constexpr int kCoinMan = 14;

// Spots of the floor's table that are no machines.
enum Spot {
    // Negative, so they can't be taken for games, whose codes are above 0. SPOT_CLAW must stay the
    // lowest, because VisitSpot ignores anything below it.
    SPOT_BAR = -1,
    SPOT_LEADER_BOARD = -2,
    SPOT_INERT = -3,
    SPOT_LOUNGE = -4,
    SPOT_LOTTERY = -5,
    SPOT_HELP = -6,
    SPOT_DICE = -7,
    SPOT_CLAW = -8,
};

struct ButtonRow {
    LobbyButtonId id;
    int layer;
    CLobbyMyButton::ButtonType type;
    bool selected;
    const char* element;
    // In the units of the row's layer, as CheckOverOnly expects, with the top above the bottom.
    CLobbyMyButton::Area area;
    // False means that the button looks for no "click" child, so a press has no look of its own.
    bool hasClickLook;
};
constexpr auto kTab = CLobbyMyButton::TAB, kPlain = CLobbyMyButton::PLAIN;
constexpr ButtonRow kButtons[] = {
    {LB_NET_WORTH_TAB, 2, kTab, true, "Layer2/jackpot/netbtn", {1413.8f, 1556.3f, 238.5f, 202.7f}, true},
    {LB_JACKPOT_TAB, 2, kTab, false, "Layer2/jackpot/jackpotbtn", {1575.1f, 1731.9f, 238.5f, 202.7f}, true},
    {LB_TIME_BONUS, 2, kPlain, false, "Layer2/atm/atm_btn", {781, 902.7f, 145.7f, 120.4f}, true},
    {LB_BARMAN, 1, kPlain, false, "Layer1/Spine/cocktail_bar/cocktail_btn", {-269, -156, 188, 93}, true},
    {LB_COCKTAIL_GIRL, 1, kPlain, false, "Layer1/Spine/car_girl2/cocktail_btn", {4499, 4562, 102, 42}, true},
};
// The VIP lobby has the wheel where the casino has the time bonus, matching the features that
// InitFloor adds.
constexpr ButtonRow kVipButtons[] = {
    {LB_NET_WORTH_TAB, 2, kTab, true, "Layer2/jackpot/netbtn", {2193.1f, 2347.7f, 240.1f, 203.7f}, true},
    {LB_JACKPOT_TAB, 2, kTab, false, "Layer2/jackpot/jackpotbtn", {2367.3f, 2508.6f, 240.1f, 203.7f}, true},
    {LB_BARMAN, 1, kPlain, false, "Layer1/bar/cocktail_btn", {-75, 29, 130, 26}, true},
    {LB_VIP_WHEEL, 2, kPlain, false, "Layer2/wheel_bar/Wheel", {445, 761, 249, -95}, false},
    {LB_COCKTAIL_GIRL, 1, kPlain, false, "Layer1/car_girl2/cocktail_btn", {5338, 5393, 141, 79}, true},
};

void Note(int usageCode) {
    CLogManager::GetInstance().SetLog(usageCode);
}

}  // namespace

CLobbySceneControl::CLobbySceneControl(bool vipLobby)
    : mMap(*this, vipLobby ? kVipMap : kMap), mVipLobby(vipLobby) {}

void CLobbySceneControl::Open() {
    CUIUtil::Show(Owner(), true);
}

void CLobbySceneControl::Delete() {
    // The flag is set first, so calls that still arrive, such as EnterToLounge or StartPlayGame,
    // return without acting.
    mIsDeleted = true;
    CUIManager& hub = CUIManager::GetInstance();
    hub.ShowLobbyArrow(false);
    // Empty listeners replace those of InitArrows, so the shared arrows no longer call into this
    // lobby.
    hub.SetLobbyArrowListener({}, {}, {}, {});
    CInputSystem::ClearInstance();
    LobbyMap::Delete();
}

void CLobbySceneControl::OnDestroy() {
    mIsDeleted = true;
    // mPopulation points to one of the features, so it is cleared before they are destroyed.
    mPopulation = nullptr;
    mFeatures.clear();
    // The sounds are added in Init, so a lobby closed before its first update has none to remove.
    if (mInitialized) RemoveMapSounds(LobbySounds(mVipLobby));
    LobbyMap::OnDestroy();
}

// The first frame

void CLobbySceneControl::Init() {
    CGameManager* scene = CGameManager::GetInstance();
    CUIManager& hub = CUIManager::GetInstance();
    mVipLobby ? scene->SetMapPosVipLobby() : scene->SetMapPosLobby();
    // The sounds are added before the music is started, since the music is one of the lobby's own
    // sounds.
    if (GetAsset()) AddMapSounds(*GetAsset(), LobbySounds(mVipLobby));
    PlayLobbyMusic();
    InitLayers();
    InitFloor();
    InitButtons();

    CInputSystem& input = CInputSystem::GetInstance();
    // Input is connected once layers, features and buttons exist, because a tap goes through all
    // of them.
    input.SetClickListener({this, [this](bool fromTouch, Vec2 pixel) { OnClick(fromTouch, pixel); }});
    input.SetDragListener(
        {this, [this](int status, Vec2 pixel, bool click) { OnDrag(status, pixel, click); }});
    InitArrows();

    hub.SetLoadingDone();
    if (hub.GetTopUI()) hub.GetTopUI()->OnGameLobbyEntered(mVipLobby);
    // The wheel panel of the other lobby is dropped; this one's is kept.
    mVipLobby ? hub.panels.wheel.Delete() : hub.panels.vipWheel.Delete();
    hub.ShowToCasinoHand(false);
}

void CLobbySceneControl::InitLayers() {
    // The VIP lobby has no fourth layer. A layer that isn't found is kept with an empty object, so
    // the numbering holds, and the moving methods skip it.
    int count = mVipLobby ? 3 : 4;
    for (int i = 0; i < count; ++i)
        mLayers.push_back({CUIUtil::FindChild(Owner(), Format("Layer{0}", i + 1)), kLayerSpeeds[i]});
}

void CLobbySceneControl::InitFloor() {
    // The tables come before the features: the population looks up its rows in mCharacters, and
    // the ranking keeps a pointer to mMiniIcons. The order in which features are added is also the
    // order in which they are updated and offered a tap.
    mGameList = LobbyTables::LoadGameList(mVipLobby, Owner());
    mCharacters = LobbyTables::LoadAniInfo(mVipLobby);
    mMiniIcons = LobbyTables::InitMiniIcons(GetAsset());
    mPopulation = AddFeature<CLobbyPopulation>(*this, mCharacters);
    AddFeature<CLobbyVisitors>(*this);
    AddFeature<CLobbyBar>(*this);
    AddFeature<CLobbyRanking>(*this, mMiniIcons);
    AddFeature<CLobbyLottoBoard>(*this, mMiniIcons);
    AddFeature<CLobbyMiniCoins>(*this);
    AddFeature<CLobbyJackpots>(Owner(), mVipLobby);
    if (mVipLobby)
        AddFeature<CVipLobbyWheel>(Owner());
    else
        AddFeature<CLobbyTimeBonus>(*this);
}

void CLobbySceneControl::SelectTab(int buttonId, bool selected) {
    // Only the looks change here; the ranking keeps the mode itself and calls this for both tabs.
    for (CLobbyMyButton& button : mButtonList)
        if (button.GetButtonId() == buttonId) button.SetSelected(selected);
}

void CLobbySceneControl::InitButtons() {
    std::span<const ButtonRow> rows = mVipLobby ? std::span(kVipButtons) : std::span(kButtons);
    // The order of the table is the order of the hit test, so where areas overlap the earlier row
    // wins. Each press ends in OnLobbyButtonClick.
    for (const ButtonRow& row : rows)
        mButtonList.emplace_back(
            row.type, row.id, row.layer, row.selected, CUIUtil::FindChild(Owner(), row.element), row.area,
            CLobbyMyButton::Listener(this, [this](int id) { OnLobbyButtonClick(id); }), row.hasClickLook);
}

void CLobbySceneControl::InitArrows() {
    CUIManager& hub = CUIManager::GetInstance();
    hub.SetArrowVisibleFlagOnly();
    // Left pages by -1 and right by 1; the last listener leads to the lounge, and the third place
    // stays empty.
    hub.SetLobbyArrowListener({this, [this] { OnClickArrow(-1); }}, {this, [this] { OnClickArrow(1); }}, {},
                              {this, [this](bool fromButton) { OnClickToLounge(fromButton); }});
    hub.ShowLobbyArrow(true);
    hub.ForceHideLeftArrow();
    hub.ShowLobbyRightArrow(true, false, true);
}

void CLobbySceneControl::InitMap() {
    // The floor is scaled to fill the height: a screen half as high as the design gives 0.5. It is
    // done before the map is set up and the start position restored.
    Owner()->SetScale(float(Screen::Height()) / Screen::kDesignHeight);
    mMap.InitMap();
    RestoreStartPos();
}

// Back from a game the avatar stands where it stepped in.
void CLobbySceneControl::RestoreStartPos() {
    CGameConfigureManager& marks = CGameConfigureManager::GetInstance();
    // A mark left in the other lobby is not used. It is cleared either way, so a later new layout
    // doesn't put the avatar back there again.
    if (marks.GetPlayerPosType() == GetPosType()) mMap.SetStartPos(marks.GetPlayerPos());
    marks.ClearPlayerPos();
}

void CLobbySceneControl::OnUpdate(float seconds) {
    if (mToLoungeBtnDelay > 0) mToLoungeBtnDelay -= seconds;
    const bool isFirstFrame = !mInitialized;
    // Building waits for the first update. The flag is set before Init, and OnDestroy reads it to
    // know whether there are sounds to remove.
    if (isFirstFrame) {
        mInitialized = true;
        Init();
    }
    // Taps and drags are delivered inside this call. One of them may delete the lobby, so the flag
    // is checked straight after it.
    CInputSystem::GetInstance().Update();
    if (mIsDeleted) return;
    if (mNeedLayout) {
        mNeedLayout = false;
        InitMap();
        if (!isFirstFrame) CheckArrowButtonStatus();  // A view of another width may touch other ends.
    }
    for (CLobbyMyButton& button : mButtonList)
        button.Update(seconds);
    // The map moves before the features are updated, so they work with this frame's position.
    mMap.UpdateMove(seconds);
    for (auto& feature : mFeatures)
        feature->Update(seconds);
    // Reported once, when the avatar's unit is ready. Without an avatar it is not reported.
    if (mLobbyStartedEvent && mPlayer && mPlayer->IsUnitReady()) {
        mLobbyStartedEvent = false;
        CGameManager::GetInstance()->OnLobbyStarted(mVipLobby);
    }
}

// The map

void CLobbySceneControl::SetMapPos(float center) {
    // Sets absolute places: for a centre of 1000 the layers go to -1000, -900, -600 and -400.
    for (Layer& layer : mLayers)
        if (layer.object) layer.object->SetX(-center * layer.speed);
}

void CLobbySceneControl::MoveMap(float delta) {
    // Moves by a difference from where each layer stands, with the same speeds, so the layers keep
    // their relation to each other.
    for (Layer& layer : mLayers)
        if (layer.object) layer.object->SetX(layer.object->Position().x + delta * layer.speed);
}

float CLobbySceneControl::GetLayerCenter(int layer) const {
    // The counterpart of SetMapPos for hit tests: with the map at 2000, layer 2 is centred at
    // 1800. A number outside 1 to 4 counts as speed 1.
    return mMap.GetCenter() * (layer >= 1 && layer <= 4 ? kLayerSpeeds[layer - 1] : 1);
}

void CLobbySceneControl::CheckArrowButtonStatus() {
    // While the map is moving the ends aren't settled, so the arrows stay as they are.
    if (mMap.GetMoveMode() != CScrollMap::MOVE_NONE) return;
    CUIManager& hub = CUIManager::GetInstance();
    if (mMap.IsAtStart()) {
        // For this time OnClickToLounge ignores the button, so a press right after reaching the
        // start doesn't lead to the lounge.
        mToLoungeBtnDelay = CScrollMap::kEndArrowDelay;
        hub.ShowLobbyLeftArrow(false, true);
        return hub.ShowLobbyRightArrow(true, false);
    }
    hub.ShowLobbyLeftArrow(true, false);
    hub.ShowLobbyRightArrow(!mMap.IsAtEnd(), false);
}

void CLobbySceneControl::OnDrag(int status, Vec2 pixel, bool click) {
    if (!IsIdleStatus()) return;
    if (status == CInputSystem::DS_START) {
        // Taking hold of the map drops the action the game manager kept for later, as a tap or an
        // arrow does.
        CGameManager::GetInstance()->ClearReservedPlayerAction();
        mMap.StartDrag(pixel);
    } else if (status == CInputSystem::DS_MOVE) {
        // The avatar's own reservation is dropped only once MoveDrag reports true, so merely
        // touching the map doesn't cancel it.
        if (mMap.MoveDrag(pixel) && mPlayer) mPlayer->SetReservedAction(CLobbyUnit::RA_NONE);
    } else if (status == CInputSystem::DS_END) {
        mMap.EndDrag(pixel, click);
    } else {
        Vec2 point = mMap.ToView(pixel);
        // All buttons are asked, even after a hit, because the one the pointer has just left must
        // take back its hover look.
        for (CLobbyMyButton& button : mButtonList)
            button.CheckOver(GetLayerCenter(button.GetLayer()), point.x, point.y, 0, 1);
    }
}

void CLobbySceneControl::OnClickArrow(int direction) {
    if (!IsIdleStatus()) return;
    CGameManager::GetInstance()->ClearReservedPlayerAction();
    // The click is heard only if the map really turned a page.
    if (mMap.PageByArrow(direction)) PlayClick();
}

// Taps

void CLobbySceneControl::OnClick(bool fromTouch, Vec2 pixel) {
    if (!IsIdleStatus()) return;
    CGameManager::GetInstance()->ClearReservedPlayerAction();
    CUIManager::GetInstance().OnGameBgClick();
    // The map is snapped before the point is read, so that the hit tests and the walk target use
    // the same centre.
    mMap.Snap();
    Vec2 point = mMap.ToView(pixel);
    bool isTaken = false;
    // Once a feature takes the tap, the short circuit keeps it from those after it.
    for (auto& feature : mFeatures)
        isTaken = isTaken || feature->OnClick(point, mMap.GetCenter());
    if (!isTaken && !CheckButtonClick(fromTouch, point)) return ClickFloor(point);
    // A tap that was taken isn't a walk order: the map stops and the avatar is brought to the
    // centre.
    mMap.Stop();
    mMap.MovePlayerToCenter();
}

bool CLobbySceneControl::CheckButtonClick(bool fromTouch, Vec2 point) {
    // The first hit ends the search, so one tap presses at most one button.
    for (CLobbyMyButton& button : mButtonList)
        if (button.CheckClick(fromTouch, GetLayerCenter(button.GetLayer()), point.x, point.y, 0, 1))
            return true;
    return false;
}

// The result points into mGameList and stays good only while that list is unchanged. The first
// match in table order wins.
const CLobbyGameList* CLobbySceneControl::FindSpot(Vec2 point) const {
    for (const CLobbyGameList& spot : mGameList) {
        // Spots of the far layers keep their place on the screen.
        float center = spot.layer == 1 || spot.layer == 2 ? GetLayerCenter(spot.layer) : 0;
        if (spot.CheckArea(center, point.x, point.y, 0, 1)) return &spot;
    }
    return nullptr;
}

void CLobbySceneControl::ClickFloor(Vec2 point) {
    // Replaces the last choice even when nothing is found, so a tap on bare floor cancels a game
    // picked before.
    mReservedGame = FindSpot(point);
    if (mPlayer) mPlayer->SetReservedAction(CLobbyUnit::RA_NONE);
    // Turns the view's x into a place on the floor: a tap 200 right of the middle with the map at
    // 1500 leads to 1700.
    if (!mReservedGame) return mMap.RunTo(point.x + mMap.GetCenter(), CScrollMap::kWalk);
    LogInfo(Format("tapped game {0}: {1}", mReservedGame->gameCode, mReservedGame->name));
    if (mReservedGame->gameCode == SPOT_INERT) return;
    // The leader board opens at once, without a walk.
    if (mReservedGame->gameCode == SPOT_LEADER_BOARD) {
        Note(CLogManager::SC_LOBBY_RANKING);
        return CUIManager::GetInstance().OpenRanking();
    }
    mMap.RunTo(point.x + mMap.GetCenter(), CScrollMap::kRun);
    VisitSpot(*mReservedGame);
}

void CLobbySceneControl::VisitSpot(const CLobbyGameList& spot) {
    CUIManager& hub = CUIManager::GetInstance();
    // Lets through games, which are above 0, and the special spots from -8 to -1.
    if (spot.gameCode == 0 || spot.gameCode < SPOT_CLAW) return;
    PlayClick();
    // Nothing starts here for a game: the avatar gets the reservation, and StartPlayGame later
    // reads mReservedGame.
    if (spot.gameCode > 0 && mPlayer) {
        mPlayer->SetReservedAction(CLobbyUnit::RA_GAME);
        mPlayer->SetReservedpos(spot.y);
    }
    // Games end in the default branch, having been reserved above. The lounge too is only
    // reserved, while lottery, help, dice and claw open their windows at once, during the run.
    switch (spot.gameCode) {
        case SPOT_BAR:
            if (mPlayer) mPlayer->SendCocktailEvent();
            return;
        case SPOT_LOUNGE:
            if (mPlayer) mPlayer->SetReservedAction(CLobbyUnit::RA_LOUNGE);
            return;
        case SPOT_LOTTERY:
            return OpenLotto();
        case SPOT_HELP:
            Note(CLogManager::SC_SETTING_NEEDHELP);
            return hub.OpenSupport(false);
        case SPOT_DICE:
            Note(CLogManager::SC_DICE_OPEN);
            return hub.OpenBoardGame();
        case SPOT_CLAW:
            Note(CLogManager::SC_ZINTARO_OPEN);
            return hub.OpenPlanetGame(false);
        default:
            return;
    }
}

void CLobbySceneControl::OpenLotto() {
    CUIManager& hub = CUIManager::GetInstance();
    // While a drawing is on, a message is shown instead of the lottery.
    if (!CServerTimeManager::GetInstance().CheckLottoDrawingTime()) return hub.OpenLotto();
    hub.OpenMessageBox(UI_CODE_LOTTO, {}, CStringId::ST_LOTTO, CStringId::ST_LOTTO_MSG4, CStringId::ST_OK);
}

void CLobbySceneControl::OnLobbyButtonClick(int id) {
    PlayClick();
    // The id goes to every feature, and each has to pick out its own.
    for (auto& feature : mFeatures)
        feature->OnButtonClick(id);
}

// Walks ordered from outside, and the ways out

void CLobbySceneControl::MoveToTarget(Vec2 target) {
    if (!IsIdleStatus()) return;
    mMap.Snap();
    // Dropped so that the avatar doesn't start an earlier chosen game at the end of this walk.
    mReservedGame = nullptr;
    mMap.RunTo(target.x, CScrollMap::kHurry);
    if (mPlayer) mPlayer->SetReservedAction(CLobbyUnit::RA_NONE);
}

void CLobbySceneControl::OnClickToLounge(bool fromButton) {
    // The delay set at the map's start holds back the button alone; a call from elsewhere passes.
    if (!IsIdleStatus() || (fromButton && mToLoungeBtnDelay > 0)) return;
    if (fromButton) CGameManager::GetInstance()->ClearReservedPlayerAction();
    CUIManager::GetInstance().OnGameBgClick();
    mMap.Snap();
    mMap.RunTo(kLoungeDoor, CScrollMap::kRun);
    if (!mPlayer) return;
    // The reservation is made after the run is ordered, as in ClickFloor.
    mPlayer->SetReservedAction(CLobbyUnit::RA_LOUNGE);
    PlayClick();
}

void CLobbySceneControl::EnterToLounge() {
    // A second call after the lobby was deleted must not open the lounge again.
    if (mIsDeleted) return;
    if (mPlayer) mPlayer->PlayStanding();
    mStatus = LS_WAIT_VIP_LOUNGE;
    DeleteLobby();
    CUIManager& hub = CUIManager::GetInstance();
    hub.panels.cocktail.Delete();
    hub.PrepareVipLounge();
}

void CLobbySceneControl::StartPlayGame() {
    if (mIsDeleted || !mReservedGame) return;
    Note(CLogManager::SC_GAME_START);
    int code = mReservedGame->gameCode;
    // Blackjack is started under a fixed name, without a lookup in the struct manager.
    if (code == kBlackjackCode) return StartGame(code, "blackjack");
    if (const CStructGame* game = CStructManager::GetInstance().FindGame(code))
        return StartGame(code, game->gamename);
    LogWarn(Format("no game of code {0}", code));
    // With an unknown code the lobby stays open, so it has to become idle again and the avatar has
    // to step back; otherwise taps would still be refused.
    mStatus = LS_NONE;
    if (mPlayer) mPlayer->ReturnToFloor();
}

void CLobbySceneControl::StartGame(int gameCode, std::string gameName) {
    // The code and the name came by value, so mReservedGame isn't needed after the lobby is
    // deleted.
    DeleteLobby();
    CGameManager::GetInstance()->StartGame(mVipLobby, gameCode, gameName);
}

void CLobbySceneControl::DeleteLobby() {
    PanelTable& panels = CUIManager::GetInstance().panels;
    mVipLobby ? panels.vipLobby.Delete() : panels.lobby.Delete();
}

// Characters

CLobbyUnit* CLobbySceneControl::AddUnit(CLobbyUnit* unit) {
    // The unit must not be null. The order of adding decides who gets an event if two units share
    // a code.
    mUnits.push_back(unit);
    if (unit->IsPlayer()) mPlayer = unit;
    return unit;
}

const CLobbyAniInfo* CLobbySceneControl::GetAniInfo(int code) const {
    // The pointer leads into mCharacters, so that table must not change while it is held; an
    // unknown code gives null.
    for (const CLobbyAniInfo& character : mCharacters)
        if (character.code == code) return &character;
    return nullptr;
}

float CLobbySceneControl::GetPlayerWorldX() const {
    return mPlayer ? mPlayer->Owner()->WorldPosition().x : 0;
}

Vec2 CLobbySceneControl::GetPlayerLocalPos() const {
    return mPlayer ? mPlayer->Owner()->Position().XY() : Vec2{};
}

void CLobbySceneControl::OnAvatarChanged() {
    if (mPlayer) mPlayer->OnAvatarChanged();
}

void CLobbySceneControl::SendEventToUnit(int targetCode, int fromCode, int actionCode) {
    // Only the first living unit with the code gets the event. Refs of units that are gone are
    // empty and skipped.
    for (Ref<CLobbyUnit>& unit : mUnits)
        if (unit && unit->GetUnitCode() == targetCode) return unit->OnAction(fromCode, actionCode);
}

void CLobbySceneControl::OnMenuOverEvent(int menuCode) {
    // Other menus have nobody on the floor who reacts to the pointer.
    if (menuCode == SPOT_HELP) SendEventToUnit(kCoinMan, 0, POINTER_CAME);
}

void CLobbySceneControl::OnMenuOutEvent(int menuCode) {
    if (menuCode == SPOT_HELP) SendEventToUnit(kCoinMan, 0, POINTER_LEFT);
}

void CLobbySceneControl::OnPlayerListLoaded(bool success) {
    // The list may arrive before the floor is built or after it is gone; mPopulation is null then.
    if (success && mPopulation) mPopulation->LoadPlayerIcons();
}

void CLobbySceneControl::OnCocktailReady() {
    // Ends only its own wait, so a lobby already on its way to the lounge isn't made idle by a
    // late call.
    if (mStatus == LS_WAIT_COCKTAIL) mStatus = LS_NONE;
}

// Music

void CLobbySceneControl::PlayLobbyMusic() {
    // The completion callback closes a circle: in the casino the end piece follows, and its own
    // callback comes back here.
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayMusic(mVipLobby ? int(VSND_MUSIC) : int(LSND_MUSIC), false,
                          OnSoundCompletedCallback(this, [this](int) { OnLobbyMusicCompleted(); }), true);
}

// The casino applauds, then the band plays again; in the VIP lobby that is the DJ's business.
void CLobbySceneControl::OnLobbyMusicCompleted() {
    if (!mVipLobby)
        CSoundManager::GetInstance()->PlayMusic(
            LSND_ENDMUSIC, false, OnSoundCompletedCallback(this, [this](int) { OnLobbyMusicCompleted2(); }),
            true);
    // Sent in both lobbies, and in the casino after the end piece has been started. MUSIC_STARTED
    // comes from here only for the casino.
    SendNews(MUSIC_ENDED);
}

void CLobbySceneControl::OnLobbyMusicCompleted2() {
    PlayLobbyMusic();
    SendNews(MUSIC_STARTED);
}

void CLobbySceneControl::SendNews(int actionCode) {
    // The sender is -1, as the news comes from no unit.
    for (Ref<CLobbyUnit>& unit : mUnits)
        if (unit) unit->OnAction(-1, actionCode);
}
