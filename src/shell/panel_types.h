#pragma once

#include <string>

#include "engine/math.h"
#include "net/request_result.h"
#include "shell/panel.h"

// The panels of later rooms as others see them: what they are opened with, and the few operations that are
// called from outside. Panels that are only opened and closed are a PanelWith and need no type of their own.

class AchievementPanel : public PanelWith<> {
  public:
    using PanelWith::PanelWith;
    virtual void OnAchievementUpdated(int code) = 0;
};

class MailPanel : public PanelWith<> {
  public:
    using PanelWith::PanelWith;
    virtual bool IsInboxMode() const = 0;
    virtual void SelectInBox() = 0;
};

class ShopPanel : public PanelWith<std::string> {  // the place where it was opened; empty keeps the last one
  public:
    using PanelWith::PanelWith;
    virtual void RefreshItemInfo() = 0;
};

class TournamentPanel : public PanelWith<> {
  public:
    using PanelWith::PanelWith;
    virtual bool IsResultVisible() const = 0;
    virtual void RefreshTM() = 0;
    virtual void ForceClaimResultReward() = 0;
    virtual void OnGameListOpened(bool visible) = 0;
};

struct CLoadVipResult;
class VipPanel : public PanelWith<bool, const CLoadVipResult&> {  // the player's own card?, whose
  public:
    using PanelWith::PanelWith;
    virtual void OpenPrevious() = 0;
};

class CheckinPanel : public PanelWith<bool> {  // by itself, not by a tap
  public:
    using PanelWith::PanelWith;
    virtual void OnGoldenWheelOpened(bool visible) = 0;
};

class BoardGamePanel : public PanelWith<> {
  public:
    using PanelWith::PanelWith;
    virtual bool CanClose() const = 0;
    virtual void RestoreAvatar() = 0;
    virtual void HideAvatar() = 0;
};

class PlanetGamePanel : public PanelWith<bool> {  // with a bonus game
  public:
    using PanelWith::PanelWith;
    virtual bool CanClose() const = 0;
};

class StarterPackPanel : public PanelWith<int> {  // 0 starter pack, 1 value pack
  public:
    using PanelWith::PanelWith;
    virtual int GetPackageType() const = 0;
};

// A map that the avatar walks. One stands at a time, or none while a game runs.
class WalkMap : public PanelWith<> {
  public:
    using PanelWith::PanelWith;
    virtual void MoveToTarget(Vec2 target) = 0;  // scrolls the map and walks there
    virtual Vec2 GetPlayerLocalPos() const = 0;  // the zero vector without an avatar
    virtual void OnAvatarChanged() = 0;
    virtual void OnZintaroDestroyed() = 0;  // takes up its music again
};

// The casino lobby and the VIP lobby.
class LobbyMap : public WalkMap {
  public:
    using WalkMap::WalkMap;
    virtual void OnClickToLounge(bool fromButton) = 0;  // walks to the end of the map and leaves there
    virtual void EnterToLounge() = 0;                   // leaves at once
};

class LoungeMap : public WalkMap {
  public:
    using WalkMap::WalkMap;
    virtual void OnToCasinoArrowClick(bool fromButton) = 0;
    virtual void OnCheckinClosed() = 0;
    virtual void OnCreditChanged() = 0;
    virtual bool IsAmbreloVisible() const = 0;  // the camera stands at the bonus slot
    virtual void CloseAmbrelo() = 0;
};

// The banner of other players' big wins. It comes with the app and lives as long as the main scene.
class BigwinFeed : public CPanel {
  public:
    using CPanel::CPanel;
    virtual void SendBigwin(int gameCode, int64_t totalBet, int64_t totalWin) = 0;
    virtual void MoveLayerTop() = 0;
    virtual void SetOnPlayGame(bool on) = 0;
};
