#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "net/json_mng2.h"

inline namespace G_UTIL {

// Reads a spin's answer: a few named values, then a run of values "n0", "n1", ... whose order each title
// knows. A getter without a key reads the next of these and moves on, also when it is missing.
class CWSBuffer {
  public:
    CWSBuffer() = default;
    explicit CWSBuffer(CJSONMng2 answer) : mJson(std::move(answer)) {}

    bool Init(std::string_view text) { return mJson.Parse(text) == 1; }
    void Reposition() { mIndex = 0; }
    void Clear() { *this = CWSBuffer(); }
    explicit operator bool() const { return bool(mJson); }

    int GetResultCode() const { return mJson.GetResultCode(); }
    int GetInt(std::string_view key, int otherwise) const { return mJson.GetInt(key, otherwise); }
    int64_t GetLong(std::string_view key, int64_t otherwise) const { return mJson.GetLong(key, otherwise); }
    float GetFloat(std::string_view key, float otherwise) const { return mJson.GetFloat(key, otherwise); }
    double GetDouble(std::string_view key, double otherwise) const { return mJson.GetDouble(key, otherwise); }
    std::string GetString(std::string_view key, std::string_view otherwise) const;

    int GetInt(int otherwise) { return mJson.GetInt(NextKey(), otherwise); }
    int64_t GetLong(int64_t otherwise) { return mJson.GetLong(NextKey(), otherwise); }
    float GetFloat(float otherwise) { return mJson.GetFloat(NextKey(), otherwise); }
    double GetDouble(double otherwise) { return mJson.GetDouble(NextKey(), otherwise); }
    std::string Getstring(std::string_view otherwise) { return GetString(NextKey(), otherwise); }

    // Whether the answer holds any of the next `count` values: a list ends with its last key.
    bool HasNext(int count = 1) const;

  private:
    std::string NextKey();

    CJSONMng2 mJson;
    int mIndex = 0;
};

}  // namespace G_UTIL
