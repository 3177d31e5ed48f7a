/*
 * Lets the player pick one of two figures, plays its animations and has the choice stored through
 * CProfileLoader. Open resets the state, Select records the pick and starts the greeting, and
 * OnUpdate switches to the standing loop. OnConfirm sends the choice; the answer either hands
 * control back to CGameStart or leads to another request, and after the last failure to a message
 * box.
 */
#include "shell/boot/avatar_select.h"

#include "base/string_id.h"
#include "engine/bundles/resources.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "net/profile_loader.h"
#include "shell/boot/game_start.h"

namespace {

constexpr float kClickTime = 1.167f;  // of the greeting
constexpr int kTries = 3;

}  // namespace

void CAvatarSelect::OnWake() {
    auto find = [this](const char* figure, const char* hand) {
        return Choice{CUIUtil::FindChild(Owner(), figure), CUIUtil::FindChild(Owner(), hand),
                      CUIUtil::FindChildSkeletonAnimation(Owner(), figure)};
    };
    mMan = find("man", "handLeft");
    mWoman = find("woman", "handRight");
    CUIUtil::AddButtonListener(Owner(), "ButtonMan", {this, [this] { Select(true); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonWoman", {this, [this] { Select(false); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonConfirm", {this, [this] { OnConfirm(); }});
}

void CAvatarSelect::Open() {
    CUIUtil::Show(Owner(), true);
    if (CGameStart* boot = CGameStart::GetInstance()) boot->ShowProgressRound(false);
    mSelected = Selected::None;
    mClicked = false;
    ShowChoice(mMan, false);
    ShowChoice(mWoman, false);
    if (CSoundManager* sounds = CSoundManager::GetInstance()) {
        sounds->AddClip(CSoundManager::CHAR_SELECT, Resources::LoadClip("Sound/CharSelect/charsel"));
        sounds->PlayMusic(CSoundManager::CHAR_SELECT, true, {}, true);
    }
}

void CAvatarSelect::ShowChoice(const Choice& choice, bool visible) {
    CUIUtil::Show(choice.figure, visible);
    CUIUtil::Show(choice.hand, visible);
}

// A further click restarts the greeting's clock, so the loop waits for the full 1.167 seconds
// after the latest pick.
void CAvatarSelect::Select(bool man) {
    ShowChoice(mMan, man);
    ShowChoice(mWoman, !man);
    mSelected = man ? Selected::Man : Selected::Woman;
    mClicked = true;
    mPassedTime = 0;
    if (const Ref<Skeleton>& figure = man ? mMan.animation : mWoman.animation)
        figure->Play(man ? "man_CLICK" : "woman_CLICK", false);
}

void CAvatarSelect::OnUpdate(float seconds) {
    if (!mClicked) return;
    mPassedTime += seconds;
    if (mPassedTime < kClickTime) return;
    // Cleared so that the loop is started once and not anew in each frame.
    mClicked = false;
    bool man = mSelected == Selected::Man;
    if (const Ref<Skeleton>& figure = man ? mMan.animation : mWoman.animation)
        figure->Play(man ? "man_cONFIRM_STANDING" : "woman_COINFIRM_STANDING", true);
}

void CAvatarSelect::OnConfirm() {
    CGameStart* boot = CGameStart::GetInstance();
    if (!boot) return;
    // Open leaves nothing selected, so a confirm without a pick sends no request.
    if (mSelected == Selected::None)
        return boot->OpenMessageBox(UI_CODE_AVATAR, {}, CStringId::ST_ERROR, CStringId::ST_AVATAR,
                                    CStringId::ST_OK);
    boot->ShowProgressRound(true);
    // The message box after a failure comes back through here, so each confirm has three requests
    // of its own.
    mRetryCount = 0;
    UpdateAvatar();
}

void CAvatarSelect::UpdateAvatar() {
    CProfileLoader::GetInstance().UpdateAvatar(
        CProfileLoader::RT_CHANGE_LOOK, mSelected == Selected::Man ? AvatarCode::MAN : AvatarCode::WOMAN,
        {this, [this](bool success) { OnAvatarUpdated(success); }});
}

void CAvatarSelect::OnAvatarUpdated(bool success) {
    CGameStart* boot = CGameStart::GetInstance();
    if (!boot) return;
    if (success) {
        // This lifts the block on leaving the boot scene, which holds while an avatar is needed.
        boot->OnAvatarReady();
        boot->ShowProgressRound(true);
        CUIUtil::Show(Owner(), false);
        if (CSoundManager* sounds = CSoundManager::GetInstance())
            sounds->FadeOutMusic(CSoundManager::CHAR_SELECT, 0.5f);
        return;
    }
    // Failures one and two ask again; the third makes the count 3 and opens the box.
    if (++mRetryCount < kTries) {
        StartRoutine(RetryNextFrame());
        return;
    }
    boot->ShowProgressRound(false);
    boot->OpenMessageBox(UI_CODE_AVATAR, {this, [this] { OnConfirm(); }}, CStringId::ST_ERROR,
                         CStringId::ST_CON, CStringId::ST_OK);
}

// Waiting a frame lets the answer's callback return before the next request starts.
Routine CAvatarSelect::RetryNextFrame() {
    co_await NextFrame();
    UpdateAvatar();
}

void CAvatarSelect::OnDestroy() {
    // Takes back the clip that Open added.
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->RemoveClip(CSoundManager::CHAR_SELECT);
}
