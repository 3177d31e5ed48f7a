/*
 * Shows the player's current drink as a glass attached to his figure and runs the lobby's two bar
 * buttons. CocktailGlass compares the drink manager's state with what it shows, once a second and
 * after the popup's answer. CLobbyBar opens the cocktail popup on a press, remembers who was
 * asked, and on the answer refreshes the glass and plays the matching sound.
 */
#include "lobby/cocktail_glass.h"

#include "gamedata/tivanne_manager.h"
#include "lobby/lobby_buttons.h"
#include "lobby/lobby_scene_control.h"
#include "lobby/lobby_sounds.h"
#include "net/log_manager.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kLobbyDepth = -0.001f;
constexpr int kBought = 0, kTooPoor = -2;  // answers of the cocktail popup

// Type 0 and any number not listed show a martini.
const char* GlassAnimation(int type) {
    switch (type) {
        case 1:
            return "beer";
        case 2:
            return "whiskey";
        case 3:
            return "magarita";
        case 4:
            return "ruby";
        default:
            return "martini";
    }
}

void PlayEffect(int sound) {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->PlayEffect(sound);
}

}  // namespace

void CocktailGlass::OnCocktailUpdated(CWalker* player) {
    const CTivanneManager& drinks = CTivanneManager::GetInstance();
    if (!drinks.IsCocktailEnabled() || !drinks.CheckCocktailTime()) return Remove(player);
    // Without this the animation would be started anew at every check.
    if (mCocktail && drinks.GetCocktailType() == mLastCocktailType) return;
    // mLastCocktailType stays as it was, so a later check tries again once the player's figure is
    // there.
    if (!player || !mShape) return;
    mLastCocktailType = drinks.GetCocktailType();
    // The glass is made once; a change of drink only changes its animation.
    if (!mCocktail) {
        Object* glass = mShape->Instantiate(player->Owner());
        glass->SetActive(true);
        mCocktail = glass->Get<Skeleton>();
        player->SetCocktailTrans(glass, mDepth);
    }
    if (mCocktail) mCocktail->Play(GlassAnimation(mLastCocktailType), true);
}

void CocktailGlass::Update(float seconds, CWalker* player) {
    CTivanneManager& drinks = CTivanneManager::GetInstance();
    // The answer to an order may have been lost.
    if (!drinks.IsCocktailInfoReady() && mRepeat.IsOver(seconds, drinks.IsCocktailInfoLoading()))
        drinks.LoadCocktailInfo({});
    // This check is what takes the glass away when the drink's time is over.
    mCheckTime += seconds;
    if (mCheckTime < 1) return;
    mCheckTime = 0;
    OnCocktailUpdated(player);
}

void CocktailGlass::Remove(CWalker* player) {
    mLastCocktailType = -1;
    if (mCocktail) mCocktail->Owner()->Destroy();
    if (player) player->SetCocktailTrans(nullptr, mDepth);
}

// The lobby's bars

CLobbyBar::CLobbyBar(CLobbySceneControl& scene)
    : mScene(scene),
      mGlass(scene.GetUIAsset() ? scene.GetUIAsset()->LoadTemplate("cockpref") : nullptr, kLobbyDepth) {
    // A drink that is already running is shown from the start.
    mGlass.OnCocktailUpdated(scene.GetPlayer());
}

void CLobbyBar::Update(float seconds) {
    mGlass.Update(seconds, mScene.GetPlayer());
}

void CLobbyBar::OnButtonClick(int buttonId) {
    if (buttonId != LB_BARMAN && buttonId != LB_COCKTAIL_GIRL) return;
    bool vip = mScene.IsVipLobby();
    // Kept until the popup answers, when PlayAnswer picks between the two.
    mCocktailMan = buttonId == LB_BARMAN;
    if (mCocktailMan)
        PlayEffect(vip ? int(VSND_BARTENDER_MAN) : int(LSND_COCKTAIL_MAN2));
    else
        PlayEffect(vip ? int(VSND_BARGIRL1) : int(LSND_BARGIRL1));
    CUIManager::GetInstance().OpenCocktail(vip,
                                           {&mScene, [this](int result) { OnCocktailBuyResult(result); }});
    CLogManager::GetInstance().SetLog(CLogManager::SC_COCKTAIL);
}

void CLobbyBar::OnCocktailBuyResult(int result) {
    mGlass.OnCocktailUpdated(mScene.GetPlayer());
    // Other answers refresh the glass but play nothing.
    if (result == kBought || result == kTooPoor) PlayAnswer(result == kBought);
}

void CLobbyBar::PlayAnswer(bool success) const {
    bool vip = mScene.IsVipLobby();
    if (mCocktailMan && vip) return PlayEffect(success ? VSND_COCKTAIL_SUCCESS : VSND_COCKTAIL_FAIL);
    if (mCocktailMan) return PlayEffect(success ? LSND_COCKTAIL_SUCCESS : LSND_COCKTAIL_FAIL);
    if (vip) return PlayEffect(success ? VSND_BARGIRL3 : VSND_BARGIRL2);
    PlayEffect(success ? LSND_BARGIRL3 : LSND_BARGIRL2);
}
