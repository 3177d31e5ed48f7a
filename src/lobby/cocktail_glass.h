#pragma once

#include "engine/bundles/template.h"
#include "engine/motion/skeleton.h"
#include "lobby/floor_feature.h"
#include "shell/repeat_pause.h"

class CLobbySceneControl;
class CWalker;

// The glass in the avatar's hand while the drink that the player bought lasts.
class CocktailGlass {
  public:
    CocktailGlass(TemplateRef shape, float depth) : mShape(std::move(shape)), mDepth(depth) {}

    void OnCocktailUpdated(CWalker* player);  // shows, changes or removes it
    void Update(float seconds, CWalker* player);

  private:
    void Remove(CWalker* player);

    TemplateRef mShape;
    float mDepth;
    Ref<Skeleton> mCocktail;
    int mLastCocktailType = -1;
    float mCheckTime = 0;
    RepeatPause mRepeat;
};

// The lobby's two cocktail bars: the barman, and the girl at the car.
class CLobbyBar : public FloorFeature {
  public:
    explicit CLobbyBar(CLobbySceneControl& scene);
    void Update(float seconds) override;
    void OnButtonClick(int buttonId) override;

  private:
    void OnCocktailBuyResult(int result);
    void PlayAnswer(bool success) const;

    CLobbySceneControl& mScene;
    CocktailGlass mGlass;
    bool mCocktailMan = false;  // it was he who was asked, not the girl
};
