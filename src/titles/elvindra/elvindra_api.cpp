/*
 * Prices the bets with or without the extra bet and exchanges its state with the server under the
 * key eb.
 */
#include "titles/elvindra/elvindra_api.h"

#include "titles/elvindra/rules.h"

std::string CElvindraApi::GetBetName(int step) const {
    if (step < 0 || step >= GetBetCount()) return " ";
    const CElvindraBet& bet = GetTables().bets[size_t(step)];
    return mIsExtraBetEnabled ? bet.name2 : bet.name;
}

int64_t CElvindraApi::GetTotalBet(int step) const {
    return mIsExtraBetEnabled ? GetDearestBet(step) : CSlotTitleApi::GetTotalBet(step);
}

// The price with the extra lines, even while the extra bet is off.
int64_t CElvindraApi::GetDearestBet(int step) const {
    return GetBetCost(step) * (kElvindraLines + kExtraBetLines);
}

void CElvindraApi::AddSpinKeys(CallInfo& info) const {
    info.Add("eb", int(mIsExtraBetEnabled));
}

void CElvindraApi::CompleteScreen(const CWSBuffer& answer, SlotScreen& screen) const {
    // An answer without eb counts as off. The screen must be a CElvindraResult, as the cast is not
    // checked.
    static_cast<CElvindraResult&>(screen).extraBetOn = answer.GetInt("eb", 0) != 0;
}
