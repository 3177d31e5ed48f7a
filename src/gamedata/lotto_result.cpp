/*
 * Reads the lottery's answer, with the player's tickets, winners and prizes, and answers the
 * questions of screens about it. The tables fill the structs; the methods then search those lists
 * and change nothing. Draws are told apart by serial, and the one before lottoSerial has its
 * numbers in the answer itself.
 */
#include "gamedata/lotto_result.h"

#include <algorithm>

#include "base/number_util.h"

// Names the table of LottoNumbers as its base, so num1 to num6 are read without being listed
// again. The winners and rewards below do the same.
const RecordType CLottoNumber::kRecord{
    "CLottoNumber", LottoNumbers::kRecord, {{"lottoIndex", &CLottoNumber::lottoIndex}}};

const RecordType CLottoWinnerInfo::kRecord{"CLottoWinnerInfo",
                                           LottoNumbers::kRecord,
                                           {{"lottoSerial", &CLottoWinnerInfo::lottoSerial},
                                            {"lottoTime", &CLottoWinnerInfo::lottoTime},
                                            {"rank", &CLottoWinnerInfo::rank},
                                            {"win", &CLottoWinnerInfo::win},
                                            {"avatar", &CLottoWinnerInfo::avatar},
                                            {"userId", &CLottoWinnerInfo::userId},
                                            {"userName", &CLottoWinnerInfo::userName},
                                            {"gameKey", &CLottoWinnerInfo::gameKey}}};

const RecordType CLottoReward::kRecord{"CLottoReward",
                                       LottoNumbers::kRecord,
                                       {{"lottoSerial", &CLottoReward::lottoSerial},
                                        {"rank", &CLottoReward::rank},
                                        {"reward", &CLottoReward::reward}}};

const RecordType CLottoResult::kRecord{"CLottoResult",
                                       {{"lottoSerial", &CLottoResult::lottoSerial},
                                        {"lottoTime", &CLottoResult::lottoTime},
                                        {"prevNum1", &CLottoResult::prevNum1},
                                        {"prevNum2", &CLottoResult::prevNum2},
                                        {"prevNum3", &CLottoResult::prevNum3},
                                        {"prevNum4", &CLottoResult::prevNum4},
                                        {"prevNum5", &CLottoResult::prevNum5},
                                        {"prevNum6", &CLottoResult::prevNum6},
                                        {"result", &CLottoResult::result},
                                        {"winner", &CLottoResult::winner},
                                        {"reward", &CLottoResult::reward}}};

std::string CLottoWinnerInfo::GetMonthString() const {
    static constexpr const char* kMonths[] = {"JAN", "FEB", "MAR", "APR", "MAY", "JUN",
                                              "JUL", "AUG", "SEP", "OCT", "NOV", "DEC"};
    int month = GetDate().Month();
    // A month outside 1 to 12 gives an empty text instead of a read beyond the table; 3 gives
    // kMonths[2], MAR.
    return month >= 1 && month <= 12 ? kMonths[month - 1] : "";
}

std::string CLottoWinnerInfo::GetDayString() const {
    return CNumberUtil::GetRankingString(GetDate().Day());
}

bool CLottoResult::CheckLottoReward() const {
    // Added up in 64 bits. Entries whose reward is 0 do not count as a prize, and an empty list
    // gives false.
    int64_t sum = 0;
    for (const CLottoReward& prize : reward)
        sum += prize.reward;
    return sum > 0;
}

std::optional<std::array<int, 5>> CLottoResult::DrawnNumbers(int serial) const {
    // With lottoSerial 120, draw 119 is answered from the prevNum fields, so it needs no winner.
    if (serial == lottoSerial - 1) return PreviousNumbers();
    // Other draws are known just through a winner's entry, whose five numbers are taken for the
    // draw's. Without one the result is empty.
    auto draw = std::ranges::find(winner, serial, &CLottoWinnerInfo::lottoSerial);
    if (draw == winner.end()) return std::nullopt;
    return draw->Chosen();
}

// Null when the previous draw has no entry among the winners. The pointer leads into the winner
// list and lasts as long as that is unchanged.
const CLottoWinnerInfo* CLottoResult::GetPrevWinnerInfo() const {
    auto found = std::ranges::find(winner, lottoSerial - 1, &CLottoWinnerInfo::lottoSerial);
    return found == winner.end() ? nullptr : &*found;
}

int CLottoResult::GetNextLottoIndex() const {
    int next = 0;
    // One above the highest index, so gaps are not filled: tickets 0, 1 and 4 give 5. Without
    // tickets it is 0.
    for (const CLottoNumber& ticket : result)
        next = std::max(next, ticket.lottoIndex + 1);
    return next;
}
