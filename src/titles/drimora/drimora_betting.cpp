/*
 * Keeps the jackpot texts in step with the total bet.
 */
#include "titles/drimora/drimora_betting.h"

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "titles/drimora/rules.h"

void CDrimoraBetting::ShowTotalBet() {
    CSlotTitleBetting::ShowTotalBet();
    // Texts count from 1, the array from 0. A total bet of 200 shows 100000, 20000 and 10000.
    for (size_t i = 0; i < kDrimoraJackpots.size(); i++)
        CUIUtil::SetText(Owner(), Format("PanelBetting/TextJackpot{0}", i + 1),
                         CNumberUtil::GetNumber(GetTotalBet() * kDrimoraJackpots[i]));
}
