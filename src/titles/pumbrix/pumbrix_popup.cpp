#include "titles/pumbrix/pumbrix_popup.h"

void CPumbrixPopup::OpenJackpot(int pool, int points, int64_t credit, OnRequestResult5 onClosed) {
    constexpr const char* kNames[] = {"Ultra", "Minor", "Major", "Mega", "Grand"};
    ShowJackpotName(kNames, pool);
    CJackpotGridPopup::OpenJackpot(points, credit, std::move(onClosed));
}
