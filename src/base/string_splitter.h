#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

inline namespace G_UTIL {

// Cuts a text at a separator, keeps empty pieces, and hands them out by index.
class CStringSplitter {
  public:
    void Split(std::string_view text, char delimiter = ',');

    int GetNumArgs() const { return static_cast<int>(mSplitStringArray.size()); }
    std::string GetArg(int index) const;  // the empty text outside of the pieces

    // 0 outside of the pieces and for what is no such number.
    int16_t GetShort(int index) const;
    int32_t GetInt(int index) const;
    int64_t GetLong(int index) const;
    float GetFloat(int index) const;

  private:
    std::vector<std::string> mSplitStringArray;
};

}  // namespace G_UTIL
