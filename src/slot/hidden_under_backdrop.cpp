#include "slot/hidden_under_backdrop.h"

#include "slot/game_common_info.h"

void HiddenUnderBackdrop::OnWake() {
    mImage = Owner()->Get<Image>();
}

void HiddenUnderBackdrop::OnUpdate(float /*seconds*/) {
    const bool isSeen =
        !CGameCommonInfo::GetInstance().CheckPopupMask(POPUPMASK_LEVELUP | POPUPMASK_TMRESULT);
    if (mImage && mImage->IsEnabled() != isSeen) mImage->SetEnabled(isSeen);
}
