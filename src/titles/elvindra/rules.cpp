/*
 * Leaves the whole evaluation to the family, steered by kElvindraRule.
 */
#include "titles/elvindra/rules.h"

void ProcessGameResult(const SlotTables& tables, int64_t bet, CElvindraResult& result) {
    FindExpandingWins(tables, bet, kElvindraRule, result);
}
