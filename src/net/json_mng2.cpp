/*
 * Reads typed values out of one parsed answer. The number getters convert the text that GetString
 * gives, so a missing key and an unreadable number both end in the caller's default. GetAmount and
 * GetChange also check the size, and put the ledger in doubt rather than pass on a bad value.
 */
#include "net/json_mng2.h"

#include <limits>

#include "base/byte_util.h"
#include "base/format.h"
#include "base/log.h"
#include "base/number_text.h"
#include "net/ledger.h"

namespace {

template <class T>
T ReadWhole(const std::string& text, T otherwise) {
    using Limits = std::numeric_limits<T>;
    // The limits of the wanted type apply: 300 read as a byte gives the default, not 44.
    auto number = ReadInteger(text, Limits::min(), Limits::max());
    return number ? static_cast<T>(*number) : otherwise;
}

}  // namespace

CJSONMng2 CJSONMng2::Create(std::string_view text) {
    CJSONMng2 reader;
    reader.Parse(text);
    return reader;
}

int CJSONMng2::Parse(std::string_view text) {
    if (text.empty()) return -1;
    auto tree = Json::Parse(text);
    if (!tree) return 0;
    // A new tree is set instead of changing the old one, so copies made earlier keep their answer.
    m_JO = std::make_shared<const Json>(std::move(*tree));
    return 1;
}

const Json& CJSONMng2::Root() const {
    // Static, so that the returned reference outlives the call.
    static const Json kNone;
    return m_JO ? *m_JO : kNone;
}

std::string CJSONMng2::GetString(std::string_view key, std::string_view otherwise) const {
    std::string text = GetNode(key).AsText();
    return text.empty() ? std::string(otherwise) : text;
}

bool CJSONMng2::TestString(std::string_view key, std::string_view value) const {
    std::string text = GetString(key);
    // Empty text matches nothing, not even an empty value, because a missing key looks the same.
    return !text.empty() && text == value;
}

int CJSONMng2::GetInt(std::string_view key, int otherwise) const {
    return ReadWhole(GetString(key), otherwise);
}

int64_t CJSONMng2::GetLong(std::string_view key, int64_t otherwise) const {
    return ReadWhole(GetString(key), otherwise);
}

int16_t CJSONMng2::GetShort(std::string_view key, int16_t otherwise) const {
    return ReadWhole(GetString(key), otherwise);
}

uint8_t CJSONMng2::GetByte(std::string_view key, uint8_t otherwise) const {
    return ReadWhole(GetString(key), otherwise);
}

float CJSONMng2::GetFloat(std::string_view key, float otherwise) const {
    return static_cast<float>(GetDouble(key, otherwise));
}

double CJSONMng2::GetDouble(std::string_view key, double otherwise) const {
    return ReadReal(GetString(key)).value_or(otherwise);
}

bool CJSONMng2::IsAmount(int64_t amount) {
    constexpr int64_t kMost = 1'000'000'000'000'000;
    return amount >= 0 && amount <= kMost;
}

int64_t CJSONMng2::GetAmount(std::string_view key) const {
    // The default lies outside the valid range, so a missing key takes the same path as a bad
    // amount.
    const int64_t amount = GetLong(key, -1);
    if (IsAmount(amount)) return amount;
    LogWarn(Format("an answer has no amount \"{0}\"", key));
    Ledger::Doubt();
    return 0;
}

int64_t CJSONMng2::GetChange(std::string_view key) const {
    // This default is far above the bound, so a missing key fails the check below.
    const int64_t change = GetLong(key, std::numeric_limits<int64_t>::max());
    // A change of -5 is checked as 4, and the lowest number as the highest, which fails.
    const int64_t size = change < 0 ? -(change + 1) : change;  // The lowest number has no opposite.
    if (IsAmount(size)) return change;
    Ledger::Doubt();
    return 0;
}

std::string CJSONMng2::DecodeString(std::string_view key) const {
    return CByteUtil::FromBase64UTF8(GetString(CByteUtil::ToBase64UTF8(key)));
}
