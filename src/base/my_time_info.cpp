/*
 * Keeps a date as six 16-bit numbers, filled from a DateTime, a text or a byte buffer. They are
 * ordered from year down to second, and comparison, text parsing and the binary form all rely on
 * that one order.
 */
#include "base/my_time_info.h"

#include <algorithm>

#include "base/clock.h"
#include "base/format.h"
#include "base/log.h"
#include "base/number_text.h"
#include "base/text.h"

namespace {

// ReadInteger only decides about the warning; ReadNumber applies the same range and yields 0 on
// failure. So "40000", too large for 16 bits, is logged and becomes 0.
int16_t ReadPart(std::string_view text) {
    if (!ReadInteger(text, INT16_MIN, INT16_MAX))
        LogWarn(Format("CMyTimeInfo.Parse : {0} is no number", text));
    return ReadNumber<int16_t>(text);
}

}  // namespace

void CMyTimeInfo::Init(DateTime date) {
    const DateTime::Parts parts = date.Split();
    const int numbers[] = {parts.year, parts.month, parts.day, parts.hour, parts.minute, parts.second};
    std::ranges::transform(numbers, mFields, [](int number) { return static_cast<int16_t>(number); });
}

void CMyTimeInfo::CatchCurrentTime() {
    Init(Clock::Date());
}

bool CMyTimeInfo::Parse(std::string_view text) {
    const auto halves = Split(text, ' ');
    if (halves.size() < 2) return false;
    const auto date = Split(halves[0], '-');
    const auto time = Split(halves[1], ':');
    // All checks on the shape come before the first write, so a false result leaves the fields as
    // they were. Pieces after the third are ignored.
    if (date.size() < 3 || time.size() < 3) return false;
    std::transform(date.begin(), date.begin() + 3, mFields, ReadPart);
    std::transform(time.begin(), time.begin() + 3, mFields + 3, ReadPart);
    return true;
}

DateTime CMyTimeInfo::GetDateTime() const {
    const auto& [year, month, day, hour, min, sec] = mFields;
    return DateTime::From(year, month, day, hour, min, sec).value_or(Clock::Date());
}

bool CMyTimeInfo::CheckTime() const {
    return Clock::Date() > GetDateTime();
}

bool CMyTimeInfo::IsGreat(DateTime date) const {
    // Not being less includes being equal. The argument passes through the six fields too, which
    // drops its fraction of a second before the comparison.
    return !std::ranges::lexicographical_compare(mFields, CMyTimeInfo(date).mFields);
}

Bytes CMyTimeInfo::ToByteArray(DateTime date) {
    ByteBuffer buffer = ByteBuffer::allocate(GetByteSize());
    CMyTimeInfo(date).InsertToArray(buffer);
    return buffer.Array();
}

void CMyTimeInfo::InsertToArray(ByteBuffer& buffer) const {
    // Six numbers of two bytes each fill exactly the 12 bytes of GetByteSize; RestoreFromBB must
    // read them in the same order.
    for (const int16_t field : mFields)
        buffer.putShort(field);
}

void CMyTimeInfo::RestoreFromBB(ByteBuffer& buffer) {
    for (int16_t& field : mFields)
        field = buffer.getShort();
}
