#pragma once

#include <cstdint>
#include <string_view>

#include "base/byte_buffer.h"
#include "base/bytes.h"
#include "base/date_time.h"

inline namespace G_UTIL {

// A date and time as six numbers, in the text and binary forms in which the server sends when a promotion
// begins and ends. The numbers need not form a real date.
class CMyTimeInfo {
  public:
    CMyTimeInfo() = default;
    explicit CMyTimeInfo(DateTime date) { Init(date); }
    CMyTimeInfo(int16_t year, int16_t month, int16_t day, int16_t hour, int16_t min, int16_t sec)
        : mFields{year, month, day, hour, min, sec} {}

    void Init(DateTime date);
    void CatchCurrentTime();

    // Reads "2024-03-01 09:05:00". A part that is no number counts as 0.
    bool Parse(std::string_view text);

    DateTime GetDateTime() const;       // now, when there is no such date
    bool CheckTime() const;             // it has passed
    bool IsGreat(DateTime date) const;  // at or after `date`, to the second

    static constexpr int GetByteSize() { return 12; }
    static Bytes ToByteArray(DateTime date);
    void InsertToArray(ByteBuffer& buffer) const;
    void RestoreFromBB(ByteBuffer& buffer);

  private:
    int16_t mFields[6] = {};  // year, month, day, hour, minute, second
};

}  // namespace G_UTIL
