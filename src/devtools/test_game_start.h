#pragma once

#include "base/my_time.h"
#include "shell/boot/boot_bundles.h"
#include "shell/boot/boot_loads.h"
#include "shell/scene/screen_fit.h"

// A developer's short way into the main scene: as a guest, without terms, buttons, version check or choice of
// the avatar. A failure only shows in the log, and a load that has given up leaves the scene waiting.
class CTestGameStart : public Behaviour {
  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    enum RUNNING_MODE { RM_WAIT_SERVER_DATA, RM_LOAD_RESOURCE };

    void UpdateScale();
    void MakeGuestAccount();
    void OnGuestAccountMade(bool success, const std::string& text);
    Routine RemakeGuestId();
    void Login();
    void OnLoginCompleted(bool success);
    static void OnLoadEnded(BootLoads::Kind kind, bool success);
    static void SetSoundConfig();
    void OnBundleAnswered(bool isTop, bool success);

    Ref<Object> mUIRoot, mProgressRound;
    ScreenFit mFit;
    CMyTime mScaleCheck;
    BootLoads mLoads;
    BootBundles mBundles;
    RUNNING_MODE mRunMode = RM_WAIT_SERVER_DATA;
    bool mTopReady = false, mLoungeReady = false;  // they have answered, even if with a failure
};
