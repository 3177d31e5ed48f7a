#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

inline namespace G_UTIL {

// Cuts a text at a separator, drops empty pieces, and hands the others out by index.
class CCommaPaser {
  public:
    void Parse(std::string_view text, char separator = ',');
    void Clear() { mListSplitString.clear(); }

    int GetNumArgs() const { return static_cast<int>(mListSplitString.size()); }
    std::string GetArg(int index) const;  // the empty text outside of the pieces

    // 0 outside of the pieces and for what is no such number.
    int32_t GetInt(int index) const;
    int16_t GetShort(int index) const;
    uint8_t GetByte(int index) const;

  private:
    std::vector<std::string> mListSplitString;
};

}  // namespace G_UTIL
