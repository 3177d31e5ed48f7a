/*
 * Ties the six numbers to their names in the server's data and looks a number up among the chosen
 * ones.
 */
#include "gamedata/lotto_numbers.h"

const RecordType LottoNumbers::kRecord{"LottoNumbers",
                                       {{"num1", &LottoNumbers::num1},
                                        {"num2", &LottoNumbers::num2},
                                        {"num3", &LottoNumbers::num3},
                                        {"num4", &LottoNumbers::num4},
                                        {"num5", &LottoNumbers::num5},
                                        {"num6", &LottoNumbers::num6}}};

// The bonus ball is left out: with 1 to 5 chosen and 9 as num6, 9 is not found.
bool LottoNumbers::FindNumber(int num) const {
    return num == num1 || num == num2 || num == num3 || num == num4 || num == num5;
}
