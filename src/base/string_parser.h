#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "base/bytes.h"

inline namespace G_UTIL {

// Hands out the tokens of one text table in reading order, as text or as numbers.
//
// Blanks, tabs and line ends separate tokens. A double quote opens a run that may hold separators and ends
// the token with the next double quote. A table is a header closed by an end mark ("end", "End" or "END"),
// then rows of fields closed by an end mark each; `ReadTable` (text_table.h) walks one.
class CStringParser {
  public:
    // A longer token is a failed read: from there on the parser gives nothing more, and `HasFailed` tells.
    static constexpr size_t kLongestToken = 20'479;  // characters

    // Each is true when a text was loaded, and starts reading at its beginning.
    bool LoadTextAsset(std::string_view name);  // a table that ships with the app
    bool LoadFile(const std::string& path);
    bool ParseFromMemory(std::string_view text);
    bool ParseFromMemory(const Bytes& data);
    void Clear();

    // None at the end of the text and for an empty pair of quotes.
    std::optional<std::string> GetString();

    // 0 for a missing token, one that is no such number, and one out of range. The token is used up anyway.
    int32_t GetInt();
    uint32_t GetUInt();
    int16_t GetShort();
    uint16_t GetUShort();
    uint8_t GetByte();
    float GetFloat();

    bool SkipDefaultHeader();
    bool SkipFirstLine(std::string_view endMark);
    bool CheckDefaultEndMark();
    bool CheckEndMark(std::string_view endMark);
    const std::string& GetLastEndMark() const { return mEndMark; }  // what `CheckDefaultEndMark` read last

    bool HasFailed() const { return mFailed; }

    // Whether the bytes are the text in code page 949, up to the first zero byte.
    static bool Compare(const Bytes& bytes, std::string_view text);

  private:
    bool ReadToken();  // into mToken; false when there is none
    void Fail();
    template <class T>
    T GetNumber();

    std::string mText;
    size_t mPos = 0;
    std::string mToken;
    std::string mEndMark;
    bool mFailed = false;
};

}  // namespace G_UTIL
