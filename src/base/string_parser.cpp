/*
 * Walks one text from front to back and cuts it into tokens. A load that succeeds ends in
 * `ParseFromMemory`, which copies the text and goes to its start. From then on the getters, skips
 * and checks each take tokens through `ReadToken`, so calls have to follow the order of the
 * fields. The only way back is to load again.
 */
#include "base/string_parser.h"

#include <iconv.h>

#include "base/builtin_text.h"
#include "base/byte_util.h"
#include "base/file.h"
#include "base/log.h"
#include "base/number_text.h"
#include "base/utf8.h"

namespace {

bool IsSeparator(char c) {
    return c == ' ' || c == '\t' || c == '\n' || c == '\r';
}

bool IsDefaultEndMark(std::string_view token) {
    return token == "end" || token == "End" || token == "END";
}

// None when a character has no place in the code page.
std::optional<Bytes> ToCodePage949(std::string_view text) {
    const iconv_t converter = iconv_open("CP949", "UTF-8");
    if (converter == reinterpret_cast<iconv_t>(-1)) return std::nullopt;
    Bytes bytes(text.size());  // no character takes more bytes there than in UTF-8
    char* source = const_cast<char*>(text.data());
    char* target = reinterpret_cast<char*>(bytes.data());
    size_t sourceLeft = text.size();
    size_t targetLeft = bytes.size();
    const size_t result = iconv(converter, &source, &sourceLeft, &target, &targetLeft);
    iconv_close(converter);
    if (result == static_cast<size_t>(-1)) return std::nullopt;
    // `targetLeft` is the room `iconv` didn't use: two Hangul syllables take 6 bytes in UTF-8 and
    // 4 here, so 2 are cut off.
    bytes.resize(bytes.size() - targetLeft);
    return bytes;
}

}  // namespace

// When there is no such table, the text from before stays loaded; `LoadFile` clears it first.
bool CStringParser::LoadTextAsset(std::string_view name) {
    const auto text = BuiltinText(name);
    return text && ParseFromMemory(CleanUtf8(*text));
}

bool CStringParser::LoadFile(const std::string& path) {
    Clear();
    if (!FileExists(path)) {
        LogError(path + " file not found. : ");
        return false;
    }
    std::string problem;
    const auto text = ReadFile(path, &problem);
    if (text) return ParseFromMemory(CleanUtf8(*text));
    LogError(path + " could not reading file. : " + problem);
    return false;
}

bool CStringParser::ParseFromMemory(std::string_view text) {
    mText = text;
    mPos = 0;
    mFailed = false;
    return !text.empty();
}

bool CStringParser::ParseFromMemory(const Bytes& data) {
    return ParseFromMemory(CByteUtil::FromUTF8Bytes(data));
}

void CStringParser::Clear() {
    ParseFromMemory(std::string_view());
}

bool CStringParser::ReadToken() {
    mToken.clear();
    while (mPos < mText.size() && IsSeparator(mText[mPos]))
        ++mPos;
    while (mPos < mText.size() && !IsSeparator(mText[mPos])) {
        // A quote counts inside a token too: ab"c d"e gives abc d, and the e begins the next
        // token.
        if (mText[mPos] == '"') {
            // Without a closing quote, `find` gives `npos` and the run reaches to the end of the
            // text.
            const size_t end = std::min(mText.find('"', mPos + 1), mText.size());
            mToken.append(mText, mPos + 1, end - mPos - 1);
            mPos = std::min(end + 1, mText.size());
            break;
        }
        mToken += mText[mPos++];
    }
    // A text has no more characters than bytes, so the cheap size check spares most tokens the
    // counting.
    if (mToken.size() > kLongestToken && CountCodePoints(mToken) > kLongestToken) Fail();
    return !mToken.empty();
}

// With the position at the end, later reads find nothing until another text is loaded.
void CStringParser::Fail() {
    mToken.clear();
    mPos = mText.size();
    mFailed = true;
}

std::optional<std::string> CStringParser::GetString() {
    return ReadToken() ? std::optional(mToken) : std::nullopt;
}

template <class T>
T CStringParser::GetNumber() {
    // `ReadToken` empties `mToken` first, so a missing token can't bring back the number before
    // it.
    ReadToken();
    return ReadNumber<T>(mToken);
}

int32_t CStringParser::GetInt() {
    return GetNumber<int32_t>();
}
uint32_t CStringParser::GetUInt() {
    return GetNumber<uint32_t>();
}
int16_t CStringParser::GetShort() {
    return GetNumber<int16_t>();
}
uint16_t CStringParser::GetUShort() {
    return GetNumber<uint16_t>();
}
uint8_t CStringParser::GetByte() {
    return GetNumber<uint8_t>();
}
float CStringParser::GetFloat() {
    return GetNumber<float>();
}

bool CStringParser::SkipDefaultHeader() {
    // The position ends the loop and not a false from `ReadToken`, which an empty pair of quotes
    // also gives in mid-text.
    while (mPos < mText.size()) {
        if (ReadToken() && IsDefaultEndMark(mToken)) return true;
    }
    return false;
}

bool CStringParser::SkipFirstLine(std::string_view endMark) {
    while (mPos < mText.size()) {
        if (ReadToken() && mToken == endMark) return true;
    }
    return false;
}

bool CStringParser::CheckDefaultEndMark() {
    ReadToken();
    // Kept apart from `mToken`, which the next read overwrites, so that an error message can still
    // name it.
    mEndMark = mToken;
    return IsDefaultEndMark(mEndMark);
}

bool CStringParser::CheckEndMark(std::string_view endMark) {
    return ReadToken() && mToken == endMark;
}

bool CStringParser::Compare(const Bytes& bytes, std::string_view text) {
    const auto encoded = ToCodePage949(text);
    // A text that the code page can't hold matches no bytes.
    return encoded && CByteUtil::Compare(bytes, *encoded);
}
