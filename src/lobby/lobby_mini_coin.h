#pragma once

#include <vector>

#include "engine/draw/image.h"
#include "lobby/floor_feature.h"
#include "net/reward.h"

class CLobbySceneControl;
class CLobbyUnit;

// A small coin on the lobby's floor. The avatar takes it by walking past; the server says what it was worth,
// and after a while another one lies there.
class CLobbyMiniCoin {
  public:
    CLobbyMiniCoin(Object* target, CLobbySceneControl& scene);
    void Update(float seconds, const CLobbyUnit* player);
    void DisableMiniCoin();

  private:
    enum Status { ST_HIDE, ST_FADE_IN, ST_IDLE, ST_GET, ST_REWARD, ST_ASKED, ST_DISABLED };
    void SetStatus(Status status);
    void UpdateFadeIn();
    void UpdateGet();
    void AskReward();
    void OnGetMiniCoinResult(Reward reward);

    CLobbySceneControl* mScene;
    Ref<Object> mTarget;
    Ref<Image> mRenderer;
    float mDefaultY = 0, mDelay = 0, mTime = 0;
    Status mStatus = ST_HIDE;
};

// The eight of the floor. When the day's total is reached, none are left for this visit.
class CLobbyMiniCoins : public FloorFeature {
  public:
    explicit CLobbyMiniCoins(CLobbySceneControl& scene);
    void Update(float seconds) override;

  private:
    enum class Total { Unknown, Asked, Open, Reached };
    void AskTotal();

    CLobbySceneControl& mScene;
    std::vector<CLobbyMiniCoin> mCoins;
    Total mTotal = Total::Unknown;
};
