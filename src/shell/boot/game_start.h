#pragma once

#include "base/my_time.h"
#include "engine/draw/image.h"
#include "engine/motion/skeleton.h"
#include "engine/text/text.h"
#include "shell/boot/avatar_select.h"
#include "shell/boot/boot_bundles.h"
#include "shell/boot/boot_loads.h"
#include "shell/boot/boot_login.h"
#include "shell/boot/term_popup.h"
#include "shell/message_popup.h"
#include "shell/scene/screen_fit.h"

// The controller of the boot scene, from the first picture to the main scene: terms, sign-in, the player's
// data, a newer version of the app, the first bundles, the avatar.
class CGameStart : public Behaviour {
  public:
    static CGameStart* GetInstance();  // none outside the boot scene
    static void StartSounds();         // makes the sound manager, which then stays through all scenes

    // For the sign-in and the choice of the avatar.
    void OpenMessageBox(UiCode code, Callback<> callback, std::string_view title, std::string_view message,
                        std::string_view button);
    void ShowProgressRound(bool visible);
    void OnAvatarReady();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    enum RUNNING_MODE { RM_WAIT_SERVER_DATA, RM_LOAD_RESOURCE, RM_GAME_DATA_ERROR, RM_VERSION_MISMATCH };

    void FindElements();
    static void StartServices();
    void AskTerms();
    void OnTermConfirm();

    // The way into the main scene.
    void CheckVersion();
    void LoadDefaultResource();
    void PrepareBundles();
    void OnBundleFailed(bool isTop);
    void FollowBundles();
    void ShowProgress(float share);

    void OpenQuestion(UiCode code, Callback<bool> callback, std::string_view title, std::string_view message,
                      std::string_view yes, std::string_view no);
    void OnSessionError();
    void CheckScale();
    void UpdateBackground(float seconds);

    Ref<Object> mTransform, mUIRoot, mUIRoot2, mStartBg, mProgressRound, mMainLoading;
    Ref<Image> mLoadGage;
    Ref<Text> mLoadPer;
    Ref<CMessagePopup> mMsgBox;
    Ref<CTermPopup> mTerm;
    Ref<CAvatarSelect> mAvatarSelect;
    BootLogin mLogin;
    BootLoads mLoads;
    BootBundles mBundles;
    ScreenFit mFit;
    CMyTime mScaleCheck;
    RUNNING_MODE mRunMode = RM_WAIT_SERVER_DATA;
    float mBgAniTime = 0;
    bool mBgStands = false;
    bool mNeedAvatar = false;
};
