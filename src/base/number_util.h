#pragma once

#include <cstdint>
#include <string>
#include <string_view>

inline namespace G_UTIL {

// Amounts and ranks as the screens show them.
class CNumberUtil {
  public:
    // Whole thousands, millions, billions or trillions; the rest is dropped.
    static std::string GetFormattedCredit(int64_t credit);       // 10K from 10,000 on
    static std::string GetFormattedCreditShort(int64_t credit);  // 1K from 1,000 on
    static std::string GetFormattedCredit3(int64_t credit);      // $10K
    static std::string GetFormattedCredit2(int64_t credit);      // 999,999, then 1 MILLION

    static std::string GetNumber(int64_t credit);   // 1,234
    static std::string GetNumber2(int64_t credit);  // $1,234
    static std::string GetNumber3(int64_t credit);  // +1,234

    static std::string GetRankingString(int ranking);  // 1st

    static double LerpDouble(double start, double end, double scale) { return start + (end - start) * scale; }
    static int ParseInt(std::string_view text, int otherwise);
};

}  // namespace G_UTIL
