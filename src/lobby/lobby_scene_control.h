#pragma once

#include <memory>
#include <vector>

#include "lobby/floor_feature.h"
#include "lobby/lobby_my_button.h"
#include "lobby/lobby_tables.h"
#include "lobby/lobby_unit.h"
#include "lobby/scroll_map.h"
#include "shell/panel_types.h"

class CLobbyPopulation;

// The lobby: a long floor of machines and services on which the player's avatar walks. A tap sends it to a
// machine, where it steps in and the game starts, or to one of the services. The casino's floor and the VIP
// lobby are both one of these.
class CLobbySceneControl : public LobbyMap, private CScrollMap::Scene {
  public:
    enum LOBBY_STATUS { LS_NONE, LS_WAIT_COCKTAIL, LS_WAIT_GAMEPLAY, LS_WAIT_VIP_LOUNGE };
    enum PosType { POS_LOBBY = 1, POS_VIP_LOBBY = 2 };  // on which floor a remembered place lies

    explicit CLobbySceneControl(bool vipLobby = false);

    // For the hub and the avatar's plan.
    void Open() override;
    void Delete() override;
    void Reposition() override { mNeedLayout = true; }
    void MoveToTarget(Vec2 target) override;
    Vec2 GetPlayerLocalPos() const override;
    void OnAvatarChanged() override;
    void OnZintaroDestroyed() override { PlayLobbyMusic(); }
    void OnClickToLounge(bool fromButton) override;
    void EnterToLounge() override;

    void MoveMap(float delta);  // shifts the layers only
    // A pointer has come over a spot of the floor's table, or has left it.
    void OnMenuOverEvent(int menuCode);
    void OnMenuOutEvent(int menuCode);
    void OnPlayerListLoaded(bool success);  // the guests at the machines get the pictures of those who play

    // For the floor's characters and services.
    bool IsVipLobby() const { return mVipLobby; }
    PosType GetPosType() const { return mVipLobby ? POS_VIP_LOBBY : POS_LOBBY; }
    CLobbyUnit* GetPlayer() const override { return mPlayer.Get(); }
    float GetPlayerWorldX() const;
    CLobbyUnit* AddUnit(CLobbyUnit* unit);
    const CLobbyAniInfo* GetAniInfo(int code) const;
    const CAssetInfo* GetUIAsset() const { return GetAsset(); }
    void SendEventToUnit(int targetCode, int fromCode, int actionCode);
    void SetWaitCocktail() { mStatus = LS_WAIT_COCKTAIL; }
    void SetWaitGamePlay() { mStatus = LS_WAIT_GAMEPLAY; }
    void OnCocktailReady();
    void OnLobbyMusicCompleted2();
    void StartPlayGame();  // the avatar has stepped into the machine
    void SelectTab(int buttonId, bool selected);

  protected:
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    void Init();
    template <class Feature, class... Args>
    Feature* AddFeature(Args&&... args) {
        mFeatures.push_back(std::make_unique<Feature>(std::forward<Args>(args)...));
        return static_cast<Feature*>(mFeatures.back().get());
    }
    void InitLayers();
    void InitFloor();
    void InitButtons();
    void InitArrows();
    void InitMap();
    void RestoreStartPos();

    void SetMapPos(float center) override;
    void CheckArrowButtonStatus() override;
    float GetLayerCenter(int layer) const;

    void OnClick(bool fromTouch, Vec2 pixel);
    void OnDrag(int status, Vec2 pixel, bool click);
    void OnClickArrow(int direction);
    bool CheckButtonClick(bool fromTouch, Vec2 point);
    const CLobbyGameList* FindSpot(Vec2 point) const;
    void ClickFloor(Vec2 point);
    void VisitSpot(const CLobbyGameList& spot);
    void OpenLotto();
    void OnLobbyButtonClick(int id);

    bool IsIdleStatus() const { return mStatus == LS_NONE && !mIsDeleted; }
    void StartGame(int gameCode, std::string gameName);
    void DeleteLobby();
    void PlayLobbyMusic();
    void OnLobbyMusicCompleted();
    void SendNews(int actionCode);

    struct Layer {
        Ref<Object> object;
        float speed;
    };
    std::vector<Layer> mLayers;
    CScrollMap mMap;
    std::vector<CLobbyGameList> mGameList;
    std::vector<CLobbyAniInfo> mCharacters;
    std::vector<CLobbyMyButton> mButtonList;
    std::vector<Ref<CLobbyUnit>> mUnits;
    MiniIconList mMiniIcons;
    std::vector<std::unique_ptr<FloorFeature>> mFeatures;
    CLobbyPopulation* mPopulation = nullptr;  // one of the features
    Ref<CLobbyUnit> mPlayer;
    const CLobbyGameList* mReservedGame = nullptr;
    LOBBY_STATUS mStatus = LS_NONE;
    float mToLoungeBtnDelay = 0;
    bool mVipLobby;
    bool mInitialized = false, mNeedLayout = true, mIsDeleted = false;
    bool mLobbyStartedEvent = true;
};
