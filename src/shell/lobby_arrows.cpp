/*
 * Keeps for each arrow whether the map wants it, apart from whether arrows may show at all. An
 * arrow is switched on when both hold, so a menu can cover the map and later restore what was
 * wanted. InitLobbyArrow finds the objects that the other methods work on, and the map then hands
 * in its listeners and wishes.
 */
#include "shell/lobby_arrows.h"

#include "base/log.h"
#include "foundation/call_safely.h"
#include "foundation/ui_util.h"
#include "shell/scene/game_manager.h"

void LobbyArrows::InitLobbyArrow(Object* uiRoot) {
    Object* group = CUIUtil::FindChild(uiRoot, "Arrow");
    mLobbyArrow = group;
    if (!group) return;
    auto bind = [group](Arrow& arrow, const char* name, std::function<void()> onUp) {
        arrow.object = CUIUtil::AddButtonEventListener(
            group, name, {group, [onUp = std::move(onUp)](CButtonHandler::MYBTN_ACTION action) {
                              if (action == CButtonHandler::MBTNA_UP)
                                  CallSafely("lobby arrow failed : {0}", onUp);
                          }});
    };
    // These closures look up the listener member at the press, so another map can replace the
    // listeners without binding the buttons again.
    bind(mLeft, "ButtonLeft", [this] { mLeftListener(); });
    bind(mRight, "ButtonRight", [this] { mRightListener(); });
    bind(mToCasino, "ButtonToCasino", [this] { mToCasinoListener(true); });
    bind(mToLounge, "ButtonToLounge", [this] { mToLoungeListener(true); });
    mToCasinoHand = CUIUtil::FindChild(group, "hand");
    ShowToCasinoHand(false);
}

void LobbyArrows::SetLobbyArrowListener(Callback<> left, Callback<> right, Callback<bool> toCasino,
                                        Callback<bool> toLounge) {
    mLeftListener = std::move(left);
    mRightListener = std::move(right);
    mToCasinoListener = std::move(toCasino);
    mToLoungeListener = std::move(toLounge);
}

void LobbyArrows::ShowLobbyLeftArrow(bool visible, bool showToLounge, bool forceUpdate) {
    Want(mLeft, visible, forceUpdate);
    Want(mToLounge, showToLounge, forceUpdate);
}

void LobbyArrows::ShowLobbyRightArrow(bool visible, bool showToCasino, bool forceUpdate) {
    Want(mRight, visible, forceUpdate);
    Want(mToCasino, showToCasino, forceUpdate);
    const Arrow& way = showToCasino ? mToCasino : mRight;  // the hand points at the one that shows
    // Only the height is set here; the hand's distance from the edge comes from ResetArrowPos.
    if (mToCasinoHand && way.object) mToCasinoHand->SetY(way.object->Position().y);
}

void LobbyArrows::Want(Arrow& arrow, bool visible, bool forceUpdate) {
    // Wishes start as true, so a first wish for true changes nothing unless it is forced.
    if (visible == arrow.wanted && !forceUpdate) return;
    arrow.wanted = visible;
    CUIUtil::Show(arrow.object, visible && mArrowVisible);
}

void LobbyArrows::ForceHideLeftArrow() {
    // Forced, so the objects are hidden even if the wishes were false already. The wishes stay
    // false, and the end of a menu does not bring these two back.
    ShowLobbyLeftArrow(false, false, true);
}

void LobbyArrows::ShowLobbyArrow(bool visible) {
    CUIUtil::Show(mLobbyArrow, visible && mArrowVisible);
}

void LobbyArrows::ShowToCasinoHand(bool visible) {
    CUIUtil::Show(mToCasinoHand, visible);
}

void LobbyArrows::HideArrowForGameMenu() {
    // The single wishes stay untouched. While this flag is false, ShowLobbyArrow(true) also keeps
    // the group hidden.
    mArrowVisible = false;
    ShowLobbyArrow(false);
}

void LobbyArrows::ShowArrowForGameMenu() {
    // Set before the loop, because Want combines each wish with this flag. The loop has to force,
    // since it compares each wish with itself.
    mArrowVisible = true;
    for (Arrow* arrow : {&mLeft, &mRight, &mToCasino, &mToLounge})
        Want(*arrow, arrow->wanted, true);
    CGameManager* scene = CGameManager::GetInstance();
    if (scene && scene->IsLobbyMap()) ShowLobbyArrow(true);
}

void LobbyArrows::ResetArrowPos() {
    CGameManager* scene = CGameManager::GetInstance();
    if (!scene) return;
    // Places are counted from the middle of the screen. With a half width of 640 the left arrow
    // goes to -568, the right one to 568, the way to the casino to 548.5 and its hand to 429.
    float edge = scene->GetFit().HalfWidth();
    CUIUtil::SetRectPosX(mLeft.object.Get(), -edge + 72);
    CUIUtil::SetRectPosX(mRight.object.Get(), edge - 72);
    CUIUtil::SetRectPosX(mToLounge.object.Get(), -edge + 96);
    CUIUtil::SetRectPosX(mToCasino.object.Get(), edge - 91.5f);
    CUIUtil::SetRectPosX(mToCasinoHand.Get(), edge - 211);
}
