#pragma once

#include "lobby/vip_lounge_control.h"
#include "shell/panel_types.h"

// The lounge as the hub and the rest of the main scene see it. It fits the lounge to the screen's height and
// passes everything on to its control.
class CVipLoungeScaler : public LoungeMap {
  public:
    void Open() override;
    void Delete() override;
    void Reposition() override;

    void MoveToTarget(Vec2 target) override;
    Vec2 GetPlayerLocalPos() const override;
    void OnAvatarChanged() override;
    void OnZintaroDestroyed() override;
    void OnToCasinoArrowClick(bool fromButton) override;
    void OnCheckinClosed() override;
    void OnCreditChanged() override;
    bool IsAmbreloVisible() const override;
    void CloseAmbrelo() override;

  protected:
    void OnWake() override;

  private:
    Ref<CVipLoungeControl> mControl;
};
