/*
 * Runs the VIP lounge: the first update sets up sounds, characters, input and buttons, and later
 * ones advance input, map, glass and floor change in that order. A tap is offered to the buttons,
 * then to the menu's spots, and otherwise just sends the avatar walking. mMap moves view and
 * avatar sideways, mCamera changes between the floors and the slot, and a goal beyond the walk is
 * kept with the avatar as a reserved action. The ways to the casino and the VIP lobby go through
 * mGate.
 */
#include "lobby/vip_lounge_control.h"

#include "base/format.h"
#include "base/log.h"
#include "foundation/input_system.h"
#include "foundation/ui_util.h"
#include "lobby/lobby_buttons.h"
#include "lobby/lobby_sounds.h"
#include "net/game_configure_manager.h"
#include "net/log_manager.h"
#include "net/new_vip_system.h"
#include "net/profile_loader.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"

namespace {

// Places along the map in design units: the first is where the avatar runs to leave, the others
// are targets of SetManualPos.
constexpr float kCasinoGate = 969.0995f, kUpperFloorView = 378, kSlotView = 926;
constexpr float kGlassDepth = -0.01f;

// What the menu's spots lead to.
enum Way { WAY_VIP = 1, WAY_CASINO = 2, WAY_BONUS_SLOT = 3, WAY_VIP2 = 5 };

// One row makes one CLobbyMyButton in InitLobbyButton; the element is a path below the scene's
// owner.
struct LoungeButtonRow {
    LoungeButtonId id;
    const char* element;
    CLobbyMyButton::Area area;
    CLobbyMyButton::ButtonType type = CLobbyMyButton::WITH_DEFAULT;
};
// A tap is offered in this order and the first button to accept it wins. BTN_BUY and BTN_SPIN
// cover the same area, as do BTN_SPIN2 and BTN_BUY2.
constexpr LoungeButtonRow kLoungeButtons[] = {
    {BTN_UPSTAIRS, "to2nd", {-36, 148, 271, 156}},
    {BTN_VIP_DOOR, "tovip", {770, 946, 445, 332}},
    {BTN_DOWNSTAIRS, "to1st", {-37, 140, 308, 198}},
    {BTN_INFO, "Ambrelo/i_btn", {267.5f, 313.2f, 249.6f, 218.8f}},
    {BTN_BUY, "Ambrelo/buybtn", {461.3f, 509.7f, 250.5f, 217.4f}},
    {BTN_SPIN, "Ambrelo/spin_btn", {461.3f, 509.7f, 250.5f, 217.4f}},
    {BTN_BACK, "Ambrelo/paytable/back", {336.3f, 439.5f, 278.5f, 256.3f}},
    {BTN_CLOSE, "Ambrelo/close", {549.1f, 615.7f, 470, 399.4f}},
    {BTN_SPIN2, "Ambrelo/spin2", {558.7f, 597.4f, 355.4f, 297.3f}, CLobbyMyButton::BARE},
    {BTN_BUY2, "Ambrelo/buy2", {558.7f, 597.4f, 355.4f, 297.3f}, CLobbyMyButton::BARE},
};

}  // namespace

// The first frame

void CVipLoungeControl::Init() {
    CUIManager& hub = CUIManager::GetInstance();
    if (mAsset) AddMapSounds(*mAsset, LoungeSounds());
    PlayLoungeMusic();
    // Has to come before the glass is set up below, which is given the player found here.
    InitUnits();
    mLoungeMenu = LobbyTables::LoadLoungeMenu(Owner());
    CGameManager::GetInstance()->SetMapPosLounge();

    CInputSystem& input = CInputSystem::GetInstance();
    input.SetClickListener({this, [this](bool fromTouch, Vec2 pixel) { OnClick(fromTouch, pixel); }});
    input.SetDragListener(
        {this, [this](int status, Vec2 pixel, bool click) { OnDrag(status, pixel, click); }});
    InitArrows();

    hub.CloseLoading();
    // OnUpdate uses mGlass without a test, so it must be filled here even when there is no asset
    // to load a template from.
    mGlass.emplace(mAsset ? mAsset->LoadTemplate("cockpref") : nullptr, kGlassDepth);
    mGlass->OnCocktailUpdated(GetPlayer());
    if (hub.GetTopUI()) hub.GetTopUI()->OnLoungeEntered();
    hub.panels.vipWheel.Delete();
    InitLobbyButton();
}

void CVipLoungeControl::InitUnits() {
    for (const CVipLoungeAniInfo& info : LobbyTables::LoadLoungeAniInfo()) {
        Object* element = Owner()->Find(info.name);
        // A character missing from the scene is skipped, so mPlayer and mAmbreloNpc can stay null
        // and are tested before use elsewhere.
        if (!element) {
            LogWarn(Format("unit not found : {0}", info.name));
            continue;
        }
        CVipLoungeUnit* unit = element->Add<CVipLoungeUnit>(*this, info);
        mUnits.push_back(unit);
        if (info.code == CVipLoungeUnit::UNIT_SLOT_HOST) mAmbreloNpc = unit;
        if (!unit->IsPlayer()) continue;
        mPlayer = unit;
        // UpdateFloor adds the camera's height to this fixed ground value, so the heights of
        // successive frames don't add up.
        mPlayerFloorY = unit->GetPosY();
        if (const CUserProfile* profile = CProfileLoader::GetInstance().GetProfile())
            unit->SetAvatar(profile->GetAvatar());
    }
}

void CVipLoungeControl::InitLobbyButton() {
    for (const LoungeButtonRow& row : kLoungeButtons)
        mButtonList.emplace_back(
            row.type, row.id, 1, false, CUIUtil::FindChild(Owner(), row.element), row.area,
            CLobbyMyButton::Listener(this, [this](int id) { CustomBtnClickListener(id); }), true);
    mToVipHand = CUIUtil::FindChild(Owner(), "tovip/hand");
    mTo2ndHand = CUIUtil::FindChild(Owner(), "to2nd/hand");
    // Works on the button list and both hands, so it has to follow their setup. The lounge begins
    // on the lower floor.
    Enable2ndFloor(false);
    mBonusSlot.InitAmbrelo(mAsset);
}

void CVipLoungeControl::InitArrows() {
    CUIManager& hub = CUIManager::GetInstance();
    hub.SetArrowVisibleFlagOnly();
    hub.SetLobbyArrowListener({this, [this] { OnClickArrow(-1); }}, {this, [this] { OnClickArrow(1); }},
                              {this, [this](bool fromButton) { OnToCasinoArrowClick(fromButton); }}, {});
    // The first frame skips CheckArrowButtonStatus, so the arrows are set here to suit the left
    // end, where the map begins.
    hub.ForceHideLeftArrow();
    hub.ShowLobbyRightArrow(true, false, true);
    hub.ShowLobbyArrow(true);
    hub.ShowToCasinoHand(CGameConfigureManager::GetInstance().IsToCasinoHandEnabled());
}

void CVipLoungeControl::OnDestroy() {
    // The sounds are added in Init, so a lounge destroyed before its first update has none to
    // remove.
    if (mInit) RemoveMapSounds(LoungeSounds());
}

void CVipLoungeControl::OnUpdate(float seconds) {
    const bool isFirstFrame = !mInit;
    if (isFirstFrame) {
        mInit = true;
        Init();
    }
    if (mToCasinoBtnDelay > 0) mToCasinoBtnDelay -= seconds;
    CInputSystem::GetInstance().Update();
    // The click and drag listeners may run within the input update, so the owner is tested before
    // the rest of the frame uses it.
    if (Owner()->IsDestroyed()) return;
    // A flag apart from mInit lets the map be laid out again without repeating Init.
    if (!mMapInitialized) {
        mMapInitialized = true;
        mMap.InitMap();
        if (!isFirstFrame) CheckArrowButtonStatus();  // A view of another width may touch other ends.
    }
    for (CLobbyMyButton& button : mButtonList)
        button.Update(seconds);
    mMap.UpdateMove(seconds);
    mGlass->Update(seconds, GetPlayer());
    // Sent once, and only after the avatar has been through its own first update, which is what
    // makes it ready.
    if (mLoungeStartedEvent && mPlayer && mPlayer->IsUnitReady()) {
        mLoungeStartedEvent = false;
        CGameManager::GetInstance()->OnLoungeStarted();
    }
    UpdateFloor(seconds);
}

// The floors

void CVipLoungeControl::StartMoveUp() {
    if (IsChangingFloor()) return;
    mNoLimit = CheckAmbrelo();
    // From the slot, view and avatar run to the upper floor's place while the camera is on its
    // way.
    if (mNoLimit) SetManualPos(kUpperFloorView);
    mCamera.StartTo(LoungeCamera::LS_UP);
    // The buttons switch at the start of the move, not on arrival; OnClick ignores taps until the
    // floor is reached.
    Enable2ndFloor(true);
}

void CVipLoungeControl::StartMoveDown() {
    if (IsChangingFloor()) return;
    mNoLimit = false;
    mCamera.StartTo(LoungeCamera::LS_DOWN);
    Enable2ndFloor(false);
}

void CVipLoungeControl::StartAmbreloPos() {
    mCamera.StartTo(LoungeCamera::LS_AMBRELO);
    SetManualPos(kSlotView);
    Enable2ndFloor(true);
}

void CVipLoungeControl::UpdateFloor(float seconds) {
    if (!IsChangingFloor()) return;
    // The camera steps first and the avatar then takes its height from it, so that both match
    // within the frame.
    bool arrived = mCamera.Update(seconds);
    mCamera.Apply(Owner());
    if (mPlayer) mPlayer->Owner()->SetY(mPlayerFloorY + mCamera.GetHeight());
    if (!arrived) return;
    mNoLimit = false;
    mBonusSlot.OnFloorReached();
}

void CVipLoungeControl::SetManualPos(float x) {
    CGameManager::GetInstance()->ClearReservedPlayerAction();
    CUIManager::GetInstance().OnGameBgClick();
    // RunView judges its direction from mCenter, which is out of date during a glide.
    mMap.Snap();
    mMap.RunView(x, CScrollMap::kHurry.speed);
    if (!mPlayer) return;
    mPlayer->SetReservedAction(CVipLoungeUnit::RA_NONE);
    // The avatar goes at the view's speed, 1200 units a second. Unlike in RunTo, x isn't limited
    // to the map for either.
    mPlayer->SetMove(x, CScrollMap::kHurry.speed, CScrollMap::kHurry.timeScale);
}

void CVipLoungeControl::EnableButtons(std::initializer_list<int> ids, bool enabled) {
    for (CLobbyMyButton& button : mButtonList)
        for (int id : ids)
            if (button.GetButtonId() == id) button.Enable(enabled);
}

void CVipLoungeControl::Enable2ndFloor(bool upper) {
    CGameConfigureManager& marks = CGameConfigureManager::GetInstance();
    EnableButtons({BTN_VIP_DOOR, BTN_DOWNSTAIRS}, upper);
    EnableButtons({BTN_UPSTAIRS}, !upper);
    CUIUtil::Show(mTo2ndHand, !upper);
    // The mark is read before it is cleared, so the hand shows only for this first time upstairs.
    // It is cleared even if the VIP lobby isn't open and no hand appears.
    bool isFirstTime = upper && marks.IsToVipHandEnabled();
    if (isFirstTime) marks.DisableToVipHand();
    CUIUtil::Show(mToVipHand, isFirstTime && CNewVipSystem::GetInstance().IsVipLobbyOpen());
}

void CVipLoungeControl::CheckArrowButtonStatus() {
    if (CheckAmbrelo() || mMap.GetMoveMode() != CScrollMap::MOVE_NONE) return;
    CUIManager& hub = CUIManager::GetInstance();
    // A view that touches both ends counts as being at the start, so the right arrow isn't
    // exchanged for the way out.
    bool atEnd = mMap.IsAtEnd() && !mMap.IsAtStart();
    // The 0.4 seconds begin anew whenever the view is found resting at the right end; OnUpdate
    // counts them down.
    if (atEnd) mToCasinoBtnDelay = CScrollMap::kEndArrowDelay;
    hub.ShowLobbyLeftArrow(!mMap.IsAtStart(), false);
    hub.ShowLobbyRightArrow(!atEnd, atEnd);
    hub.ShowToCasinoHand(CGameConfigureManager::GetInstance().IsToCasinoHandEnabled());
}

// Taps and drags

void CVipLoungeControl::OnClick(bool fromTouch, Vec2 pixel) {
    if (!IsIdle() || IsChangingFloor()) return;
    CGameManager::GetInstance()->ClearReservedPlayerAction();
    CUIManager::GetInstance().OnGameBgClick();
    // Fixes a glide where it is, since the tests below add the tapped point to the map's center.
    mMap.Snap();
    Vec2 point = mMap.ToView(pixel);
    int button = CheckButtonClick(fromTouch, point);
    // Asked again after the buttons had their turn, as a tapped one may have opened the slot or
    // begun a change of floor.
    if (CheckAmbrelo()) return;
    // The way upstairs is no instant jump: the avatar first runs to the tapped point with the
    // stairs as its reserved action.
    if (button == BTN_NONE || button == BTN_UPSTAIRS) return ClickMap(point, button == BTN_UPSTAIRS);
    if (IsChangingFloor()) return;
    mMap.Stop();
    mMap.MovePlayerToCenter();
}

int CVipLoungeControl::CheckButtonClick(bool fromTouch, Vec2 point) {
    for (CLobbyMyButton& button : mButtonList)
        if (button.CheckClick(fromTouch, mMap.GetCenter(), point.x, point.y, mCamera.GetOffset(),
                              mCamera.GetScale()))
            return button.GetButtonId();
    return BTN_NONE;
}

void CVipLoungeControl::ClickMap(Vec2 point, bool onStairs) {
    const CLobbyGameList* spot = nullptr;
    // The first spot that fits is kept, and none is looked for when the stairs were tapped.
    for (const CLobbyGameList& candidate : mLoungeMenu)
        if (!onStairs && !spot &&
            candidate.CheckArea(mMap.GetCenter(), point.x, point.y, mCamera.GetOffset(), mCamera.GetScale()))
            spot = &candidate;
    bool run = onStairs || spot;
    // The point counts from the middle of the view: -120 with the center at 900 means 780 on the
    // map.
    mMap.RunTo(point.x + mMap.GetCenter(), run ? CScrollMap::kRun : CScrollMap::kWalk);
    if (!mPlayer) return;
    // Replaces any earlier plan. VisitSpot comes afterwards, so that its own action isn't
    // overwritten.
    mPlayer->SetReservedAction(onStairs ? CVipLoungeUnit::RA_UPSTAIRS : CVipLoungeUnit::RA_NONE);
    if (spot) VisitSpot(spot->gameCode);
}

// Needs mPlayer, which ClickMap has tested. The slot starts at once, while the other ways are only
// reserved; an unknown code leaves just the run.
void CVipLoungeControl::VisitSpot(int menuCode) {
    if (menuCode == WAY_BONUS_SLOT) return mBonusSlot.StartAmbrelo(true);
    bool toVip = menuCode == WAY_VIP || menuCode == WAY_VIP2;
    if (!toVip && menuCode != WAY_CASINO) return;
    mPlayer->SetReservedAction(toVip ? CVipLoungeUnit::RA_VIP : CVipLoungeUnit::RA_CASINO);
    PlayClick();
}

void CVipLoungeControl::CustomBtnClickListener(int id) {
    PlayClick();
    if (id == BTN_VIP_DOOR && mPlayer) return mPlayer->PlayerEnterVip(false);
    if (id == BTN_DOWNSTAIRS && mCamera.GetFloor() == LoungeCamera::LS_UP) return StartMoveDown();
    // Relies on the order of LoungeButtonId: the ids after BTN_DOWNSTAIRS belong to the slot.
    if (id > BTN_DOWNSTAIRS) mBonusSlot.OnAmbreloButtonClick(id);
}

void CVipLoungeControl::OnDrag(int status, Vec2 pixel, bool click) {
    if (!IsIdle()) return;
    if (status == CInputSystem::DS_START) CGameManager::GetInstance()->ClearReservedPlayerAction();
    // The press that began a change of floor is still let go, and makes no flick.
    if (status == CInputSystem::DS_END) return mMap.EndDrag(pixel, click || IsChangingFloor());
    // The end of a drag is handled before this test, or the map could stay in MOVE_DRAG and the
    // arrows would no longer be updated.
    if (CheckAmbrelo() || IsChangingFloor()) return;
    if (status == CInputSystem::DS_START) {
        mNoLimit = false;
        mMap.StartDrag(pixel);
    } else if (status == CInputSystem::DS_MOVE) {
        if (mPlayer && mMap.GetMoveMode() == CScrollMap::MOVE_DRAG)
            mPlayer->SetReservedAction(CVipLoungeUnit::RA_NONE);
        mMap.MoveDrag(pixel);
    } else {
        // For other states than start, move and end, the buttons only learn where the pointer is.
        Vec2 point = mMap.ToView(pixel);
        for (CLobbyMyButton& button : mButtonList)
            button.CheckOver(mMap.GetCenter(), point.x, point.y, mCamera.GetOffset(), mCamera.GetScale());
    }
}

void CVipLoungeControl::OnClickArrow(int direction) {
    if (!IsIdle() || IsChangingFloor()) return;
    CGameManager::GetInstance()->ClearReservedPlayerAction();
    // There is no click sound when the view is at that end already.
    if (mMap.PageByArrow(direction)) PlayClick();
}

// Walks ordered from outside, and the ways out

void CVipLoungeControl::MoveToTargetPos(float x) {
    if (!IsIdle()) return;
    mMap.Snap();
    mMap.RunTo(x, CScrollMap::kRun);
    if (mPlayer) mPlayer->SetReservedAction(CVipLoungeUnit::RA_NONE);
}

void CVipLoungeControl::OnToCasinoArrowClick(bool fromButton) {
    CGameManager* scene = CGameManager::GetInstance();
    // The delay holds back only the arrow itself; calls from elsewhere pass at once.
    if (!IsIdle() || (fromButton && mToCasinoBtnDelay > 0)) return;
    if (mBonusSlot.IsPlayWaiting()) return scene->ClearReservedPlayerAction();
    // The way out is on the lower floor, so the slot is left and the camera sent down before the
    // run begins.
    if (CheckAmbrelo()) mBonusSlot.Leave();
    if (mCamera.GetFloor() != LoungeCamera::LS_DOWN) StartMoveDown();
    if (fromButton) scene->ClearReservedPlayerAction();
    CUIManager::GetInstance().OnGameBgClick();
    mMap.Snap();
    mMap.RunTo(kCasinoGate, CScrollMap::kRun);
    if (!mPlayer) return;
    // Set after the run is ordered, and only with an avatar; without one just the view moves.
    mPlayer->SetReservedAction(CVipLoungeUnit::RA_CASINO);
    PlayClick();
}

void CVipLoungeControl::EnterCasino() {
    if (!IsIdle()) return;
    // Changed before the check-in starts, so that whatever this sets off finds the lounge busy.
    mStatus = LS_ENTER_CHECKIN;
    mGate.OnStartCheckin({});
}

void CVipLoungeControl::EnterVipLobby() {
    // The room is loaded in the gate's callback, and the entry is logged after that.
    mGate.OnStartCheckin({this, [this] {
                              OnLoadVipRoom();
                              CLogManager::GetInstance().SetLog(CLogManager::SC_ENTER_VIP);
                          }});
}

void CVipLoungeControl::OnEnterVip() {
    if (mPlayer) mPlayer->StartEnterVip();
}

// Characters and music

void CVipLoungeControl::SendAction(int targetCode, int fromCode, int actionCode) {
    // Only the first character with the code is told, and an unknown code does nothing. Returning
    // at once also means the list isn't walked on after the answer.
    for (Ref<CVipLoungeUnit>& unit : mUnits)
        if (unit && unit->GetUnitCode() == targetCode) return unit->OnAction(fromCode, actionCode);
}

Vec2 CVipLoungeControl::GetPlayerLocalPos() const {
    return mPlayer ? mPlayer->Owner()->Position().XY() : Vec2{};
}

void CVipLoungeControl::OnAvatarChanged() {
    if (mPlayer) mPlayer->OnAvatarChanged();
}

void CVipLoungeControl::StartGoodLuck() {
    // Without the host there is no animation to wait for, so the slot is told right away that it
    // is done.
    mAmbreloNpc ? mAmbreloNpc->StartAmbreloGoodLuck() : mBonusSlot.OnAmbreloSpinReadyAniDone();
}

void CVipLoungeControl::PlayLoungeMusic() {
    CSoundManager* sounds = CSoundManager::GetInstance();
    // Music that is playing already goes on instead of starting over.
    if (sounds && !sounds->IsMusicPlaying(SND_MUSIC)) sounds->PlayMusic(SND_MUSIC, true, {}, true);
}
