/*
 * Turns amounts and ranks into display texts. The shortened forms share one table of steps:
 * FindStep picks the row, whole-number division drops the rest, and an amount below every step is
 * written out in full.
 */
#include "base/number_util.h"

#include "base/format.h"
#include "base/number_text.h"

namespace {

struct Step {
    int64_t from;
    int64_t divisor;
    const char* sign;  // K
    const char* word;  // none: this step is written out
};

// Must stay sorted from largest to smallest, because FindStep takes the first row that fits. The K
// row starts at 10,000 but divides by 1,000, so 9,999 stays "9999" while 10,000 becomes "10K".
constexpr Step kSteps[] = {
    {1'000'000'000'000, 1'000'000'000'000, "T", " TRILLION"},
    {1'000'000'000, 1'000'000'000, "B", " BILLION"},
    {1'000'000, 1'000'000, "M", " MILLION"},
    {10'000, 1'000, "K", nullptr},
};

// Null below 10,000, which includes all negative amounts.
const Step* FindStep(int64_t credit) {
    for (const Step& step : kSteps) {
        if (credit >= step.from) return &step;
    }
    return nullptr;
}

const char* RankEnding(int ranking) {
    const int lastTwo = ranking % 100;
    // 11, 12 and 13 break the last-digit rule in every hundred: 112 gives "112th", but 102 gives
    // "102nd".
    if (ranking < 1 || (lastTwo >= 11 && lastTwo <= 13)) return "th";
    switch (ranking % 10) {
        case 1:
            return "st";
        case 2:
            return "nd";
        case 3:
            return "rd";
        default:
            return "th";
    }
}

}  // namespace

std::string CNumberUtil::GetFormattedCredit(int64_t credit) {
    const Step* step = FindStep(credit);
    return step ? Format("{0}{1}", credit / step->divisor, step->sign) : Format("{0}", credit);
}

std::string CNumberUtil::GetFormattedCreditShort(int64_t credit) {
    // Fills the gap below the table's K row: 9,999 becomes "9K".
    const bool isSmallThousand = credit >= 1'000 && credit < 10'000;
    return isSmallThousand ? Format("{0}K", credit / 1'000) : GetFormattedCredit(credit);
}

std::string CNumberUtil::GetFormattedCredit3(int64_t credit) {
    return "$" + GetFormattedCredit(credit);
}

std::string CNumberUtil::GetFormattedCredit2(int64_t credit) {
    const Step* step = FindStep(credit);
    // The K row has no word, so 999,999 is written with separators, while 1,999,999 becomes "1
    // MILLION".
    return step && step->word ? Format("{0}{1}", credit / step->divisor, step->word) : GetNumber(credit);
}

std::string CNumberUtil::GetNumber(int64_t credit) {
    return Format("{0:n0}", credit);
}
std::string CNumberUtil::GetNumber2(int64_t credit) {
    return Format("${0:n0}", credit);
}
std::string CNumberUtil::GetNumber3(int64_t credit) {
    return Format("+{0:n0}", credit);
}

std::string CNumberUtil::GetRankingString(int ranking) {
    return Format("{0}{1}", ranking, RankEnding(ranking));
}

int CNumberUtil::ParseInt(std::string_view text, int otherwise) {
    constexpr auto range = std::numeric_limits<int>();
    // The range passed to ReadInteger makes the narrowing cast lossless; text outside it yields
    // the fallback.
    return static_cast<int>(ReadInteger(text, range.min(), range.max()).value_or(otherwise));
}
