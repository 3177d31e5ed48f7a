#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "base/json.h"

inline namespace G_UTIL {

// The reader of server answers: typed values by key, each with the default that counts when the answer lacks
// the key or holds something else there. Copies share one tree. A reader without an answer is false and gives
// defaults only.
class CJSONMng2 {
  public:
    CJSONMng2() = default;
    explicit CJSONMng2(Json tree) : m_JO(std::make_shared<const Json>(std::move(tree))) {}
    static CJSONMng2 Create(std::string_view text);  // false when this is no JSON

    explicit operator bool() const { return m_JO != nullptr; }
    int Parse(std::string_view text);  // 1 read; 0 no JSON, -1 empty: both keep the former answer
    void Clear() { m_JO.reset(); }

    int GetResultCode() const { return GetInt("ret", -1); }
    std::string GetString(std::string_view key, std::string_view otherwise = {}) const;
    bool TestString(std::string_view key, std::string_view value) const;
    int GetInt(std::string_view key, int otherwise) const;
    int64_t GetLong(std::string_view key, int64_t otherwise) const;
    int16_t GetShort(std::string_view key, int16_t otherwise) const;
    uint8_t GetByte(std::string_view key, uint8_t otherwise) const;
    float GetFloat(std::string_view key, float otherwise) const;
    double GetDouble(std::string_view key, double otherwise) const;

    // Coins or rubies that the answer brings or takes. Without a usable amount (none, below 0, more than
    // there can be) it gives 0, and the ledger is in doubt, so that the balances are loaded (net/ledger.h).
    int64_t GetAmount(std::string_view key) const;
    int64_t GetChange(std::string_view key) const;  // the same, but what the answer takes is below 0
    static bool IsAmount(int64_t amount);

    // For answers whose keys and values are both Base64, such as the titles' pay tables.
    std::string DecodeString(std::string_view key) const;

    const Json& GetNode(std::string_view key) const { return Root()[key]; }
    const Json& Root() const;  // null without an answer

  private:
    std::shared_ptr<const Json> m_JO;
};

}  // namespace G_UTIL
