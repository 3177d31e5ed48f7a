/*
 * Keeps the bar's vault door in step with the pointer. SetOver colours the image at once and notes
 * whether the pointer is there; OnUpdate looks at that note about every 0.3 seconds and starts a
 * move only from a door fully open or shut.
 */
#include "shell/top/top_vault_icon.h"

#include "foundation/ui_util.h"

namespace {

constexpr float kDoorCheckPause = 0.3f, kDoorOpenTime = 1.7f, kDoorCloseTime = 1.6f;
constexpr Color kUnlitVault{0.9f, 0.9f, 0.9f};

}  // namespace

void TopVaultIcon::SetOver(bool over) {
    mOnVaultOver = over;
    if (Image* image = Owner()->Get<Image>()) image->SetColor(over ? Color() : kUnlitVault);
}

void TopVaultIcon::OnUpdate(float seconds) {
    mVaultActionTime += seconds;
    mVaultCheckTime += seconds;
    if (mVaultCheckTime > kDoorCheckPause) {
        mVaultCheckTime = 0;
        if (mOnVaultOver && mState == VS_CLOSED) Move(VS_OPENNING, "open");
        // If the pointer leaves 0.5 seconds into the opening, the door still opens until 1.7 and
        // starts to close at the first check after that.
        if (!mOnVaultOver && mState == VS_OPENED) Move(VS_CLOSING, "close");
    }
    if (mState == VS_OPENNING && mVaultActionTime >= kDoorOpenTime) mState = VS_OPENED;
    if (mState == VS_CLOSING && mVaultActionTime >= kDoorCloseTime) mState = VS_CLOSED;
}

void TopVaultIcon::Move(State state, const char* animation) {
    mState = state;
    mVaultActionTime = 0;
    CUIUtil::PlayState(Owner(), animation);
}
