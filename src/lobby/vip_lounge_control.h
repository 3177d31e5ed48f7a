#pragma once

#include <initializer_list>
#include <optional>
#include <vector>

#include "foundation/asset_info.h"
#include "lobby/cocktail_glass.h"
#include "lobby/lobby_my_button.h"
#include "lobby/lobby_tables.h"
#include "lobby/lounge_bonus_slot.h"
#include "lobby/lounge_camera.h"
#include "lobby/lounge_gate.h"
#include "lobby/scroll_map.h"
#include "lobby/vip_lounge_unit.h"

// The VIP lounge, where every visit begins: a hall with a gallery. The player's avatar walks it, meets the
// guests, and finds the ways to the casino, to the VIP lobby and to the bonus slot. Its object is the map
// that is moved.
class CVipLoungeControl : public Behaviour, private CScrollMap::Scene {
  public:
    explicit CVipLoungeControl(const CAssetInfo* asset) : mAsset(asset) {}

    // For the root and the avatar's plan.
    void Relayout() { mMapInitialized = false; }  // the screen has another size
    void MoveMap(float delta) { Owner()->SetX(Owner()->Position().x + delta); }  // the view stays where it is
    void MoveToTargetPos(float x);
    void OnToCasinoArrowClick(bool fromButton);
    Vec2 GetPlayerLocalPos() const;
    void OnAvatarChanged();
    void OnCheckinClosed() { mGate.OnCheckinClosed(); }
    LoungeBonusSlot& GetBonusSlot() { return mBonusSlot; }
    bool CheckAmbrelo() const { return mCamera.GetFloor() == LoungeCamera::LS_AMBRELO; }
    void PlayLoungeMusic();  // unless it plays

    // For the characters.
    void SendAction(int targetCode, int fromCode, int actionCode);
    void EnterCasino();
    void EnterVipLobby();
    void OnEnterVip();
    void OnLoadVipRoom() { mGate.OnLoadVipRoom(); }

    // The floors.
    void StartMoveUp();
    void StartMoveDown();
    void StartAmbreloPos();
    bool IsChangingFloor() const { return mCamera.IsChanging(); }
    void EnableButtons(std::initializer_list<int> ids, bool enabled);
    void StartGoodLuck();

  protected:
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    enum LOUNGE_STATUS { LS_IDLE, LS_ENTER_VIP, LS_ENTER_CHECKIN };

    void Init();
    void InitUnits();
    void InitLobbyButton();
    void InitArrows();
    void Enable2ndFloor(bool upper);

    CWalker* GetPlayer() const override { return mPlayer.Get(); }
    void SetMapPos(float center) override { Owner()->SetX(-center); }
    void CheckArrowButtonStatus() override;
    bool IsHeld() const override { return !CheckAmbrelo() && !mNoLimit; }

    void OnClick(bool fromTouch, Vec2 pixel);
    void ClickMap(Vec2 point, bool onStairs);
    void VisitSpot(int menuCode);
    int CheckButtonClick(bool fromTouch, Vec2 point);
    void OnDrag(int status, Vec2 pixel, bool click);
    void OnClickArrow(int direction);
    void CustomBtnClickListener(int id);
    void SetManualPos(float x);
    void UpdateFloor(float seconds);
    bool IsIdle() const { return mStatus == LS_IDLE; }

    const CAssetInfo* mAsset;
    CScrollMap mMap{*this, {-683, 1189, 110}};
    LoungeCamera mCamera;
    LoungeGate mGate{*this};
    LoungeBonusSlot mBonusSlot{*this};
    std::optional<CocktailGlass> mGlass;
    std::vector<CLobbyGameList> mLoungeMenu;
    std::vector<CLobbyMyButton> mButtonList;
    std::vector<Ref<CVipLoungeUnit>> mUnits;
    Ref<CVipLoungeUnit> mPlayer, mAmbreloNpc;
    Ref<Object> mToVipHand, mTo2ndHand;
    LOUNGE_STATUS mStatus = LS_IDLE;
    float mPlayerFloorY = 0;
    float mToCasinoBtnDelay = 0;
    bool mInit = false, mMapInitialized = false, mNoLimit = false;
    bool mLoungeStartedEvent = true;
};
