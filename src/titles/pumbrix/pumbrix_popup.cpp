#include "titles/pumbrix/pumbrix_popup.h"

#include "foundation/ui_util.h"

void CPumbrixPopup::OpenJackpot(int pool, int points, int64_t credit, OnRequestResult5 onClosed) {
    constexpr const char* kNames[] = {"Ultra", "Minor", "Major", "Mega", "Grand"};
    for (int i = 0; i < int(std::size(kNames)); i++)
        CUIUtil::Show(Owner(), std::string("PanelJackpot/") + kNames[i], i == pool - 1);
    CJackpotGridPopup::OpenJackpot(points, credit, std::move(onClosed));
}
