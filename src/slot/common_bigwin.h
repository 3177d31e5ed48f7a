#pragma once

#include "engine/component.h"
#include "engine/motion/animation.h"
#include "engine/motion/skeleton.h"
#include "engine/text/text.h"
#include "engine/ui/toggle.h"
#include "net/request_result.h"
#include "slot/auto_close_timer.h"
#include "slot/bigwin_mode.h"

// The overlay over a machine that celebrates big wins and announces free spins. The hub makes it from
// "bigwin/BigwinAni" when a game starts that uses it, and opens it for the machine. While it shows, no spin
// starts by itself; during endless automatic play it closes by itself.
class CCommonBigwin : public Behaviour {
  public:
    // Announcements close by themselves and call nobody. The others call back once with (share, credit) when
    // the player claims.
    void Open(BIGWIN_MODE mode, bool showPellomar, int64_t targetCredit, OnRequestResult5 callback);
    void OpenFreespin(bool more, int count, OnRequestResult5 callback);  // calls back with (more, 0)
    void Show(bool visible);
    void RefreshShareStatus(bool shareOn);  // the player changed his settings
    void Delete();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    struct Step;
    struct Face;
    static const Face* FindFace(BIGWIN_MODE mode);

    struct Panel {
        Ref<Object> object;
        Ref<Text> text;
        Ref<Animator> animator;
        Ref<Toggle> share;
    };
    Panel FindPanel(const char* name, const char* button);

    void Start(const Face& face);
    void PlayStep();
    void HideUnderPayTable();
    void ShowPanel(const Panel* panel, const char* state);
    void ShowPellomar(bool visible);
    void DancePellomar(float seconds);
    void SetShare(bool on);
    void Leave();

    Panel mBigwin, mTotalwin, mFreespin;
    Ref<Skeleton> mAnimation;
    Ref<Object> mPellomar[2];

    const Face* mFace = nullptr;
    int mStep = 0;
    float mStepTime = 0;
    AutoCloseTimer mAutoClose;

    OnRequestResult5 mCallback;
    int64_t mTargetCredit = 0;
    bool mOnShare = false;
    bool mMoreFreespin = false;
    bool mPellomarOn = false;
    float mPellomarTime = 0;
};
