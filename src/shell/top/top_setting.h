#pragma once

#include "engine/draw/image.h"
#include "engine/text/text.h"
#include "engine/ui/toggle.h"
#include "foundation/sprite_loader.h"
#include "shell/lobby_mini_icon.h"
#include "shell/panel.h"

// The settings that slide in from the right: the player's picture and name, four switches, and the ways to
// help, friends and another sign-in. Changed switches are saved when it closes.
class CTopSetting : public CPanel {
  public:
    CTopSetting();
    void Open();
    void Close() override;
    void Reposition() override;
    void SetGuestIcons(MiniIconList icons) { mGuestIcons = std::move(icons); }

  protected:
    void OnWake() override;

  private:
    struct Switches {
        bool sound = true, music = true, share = true, cong = true;
        bool operator==(const Switches&) const = default;
        static Switches Now();
    };
    void SaveSwitches();
    void BindSwitches();
    void BindButtons();
    void OnClickInvite();
    void ShowIcon();
    void ShowGuestIcon();
    void LoadUserIcon();

    Ref<Text> mName;
    Ref<Image> mIcon;
    Ref<Toggle> mSound, mMusic, mShare, mCongrats;
    MiniIconList mGuestIcons;
    PictureRef mUserIcon;
    bool mIconLoading = false;
    Switches mSaved;
};
