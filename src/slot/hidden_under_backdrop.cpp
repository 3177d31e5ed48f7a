/*
 * Looks at the popup mask on each frame and changes only the alpha of a CanvasGroup, not whether
 * the object is active.
 */
#include "slot/hidden_under_backdrop.h"

#include "slot/game_common_info.h"

void HiddenUnderBackdrop::OnWake() {
    mGroup = Owner()->Add<CanvasGroup>();
}

void HiddenUnderBackdrop::OnUpdate(float /*seconds*/) {
    const bool isSeen =
        !CGameCommonInfo::GetInstance().CheckPopupMask(POPUPMASK_LEVELUP | POPUPMASK_TMRESULT);
    if (mGroup) mGroup->SetAlpha(isSeen ? 1 : 0);
}
