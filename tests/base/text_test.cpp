/*
 * Pins the exact texts that the formatting, number, UTF-8, Base64 and name helpers produce, mostly
 * as tables of input and expected output. Many rows sit on a border where the result changes, such
 * as 9,999 and 10,000, or feed input that must fall back to a default. The name tests build on the
 * Base64 helpers, as names arrive encoded.
 */
#include <gtest/gtest.h>

#include "base/byte_util.h"
#include "base/format.h"
#include "base/number_util.h"
#include "base/player_name.h"
#include "base/text.h"
#include "base/utf8.h"

TEST(Format, FillsTheMarksTheSameInEveryLanguage) {
    // An argument is put in as it is and not searched for marks again, and a mark without an
    // argument stays in the text. INT64_MIN has no positive counterpart in 64 bits, so its digits
    // can't come from simply negating it. A value that rounds to zero loses its minus sign.
    const struct {
        std::string result;
        std::string expected;
    } cases[] = {
        {Format("{1} of {0}", 12, "Tom"), "Tom of 12"},
        {Format("{0:n0}", 1234567), "1,234,567"},
        {Format("{0:n0}", -999), "-999"},
        {Format("{0:n0}", -1000), "-1,000"},
        {Format("{0:n0}", INT64_MIN), "-9,223,372,036,854,775,808"},
        {Format("{0:n0}", 1234.6), "1,235"},
        {Format("{0:0,0}", 12345), "12,345"},
        {Format("{0:00}:{1:00}", 7, 123), "07:123"},
        {Format("{0:0.##}", 15.5), "15.5"},
        {Format("{0:0.##}", 3.0), "3"},
        {Format("{0:0.##}", -0.001), "0"},
        {Format("{0:0.#}", 2.26f), "2.3"},
        {Format("{0}", 12.5f), "12.5"},
        {Format("{0}", 20.0), "20"},
        {Format("{0}", 100000.0), "100000"},
        {Format("{0}", 0.1f), "0.1"},
        {Format("{0}", -1e300), "-1e+300"},
        {Format("{0} {2} {1} {", "a", "b"), "a {2} b {"},
        {Format("{0}", "{0:n0}"), "{0:n0}"},
        {Format("", 1), ""},
    };
    for (const auto& c : cases)
        EXPECT_EQ(c.result, c.expected);
}

TEST(NumberUtil, ShortensAmounts) {
    // Shortened amounts are cut, not rounded: 999,999 becomes 999K. Only the brief form already
    // shortens 9,999, the words start at a million, and the negative amount is written out in each
    // form.
    const struct {
        int64_t credit;
        std::string normal, brief, dollars, words;
    } cases[] = {
        {-50'000, "-50000", "-50000", "$-50000", "-50,000"},
        {999, "999", "999", "$999", "999"},
        {9'999, "9999", "9K", "$9999", "9,999"},
        {10'000, "10K", "10K", "$10K", "10,000"},
        {999'999, "999K", "999K", "$999K", "999,999"},
        {1'234'567, "1M", "1M", "$1M", "1 MILLION"},
        {1'999'999'999, "1B", "1B", "$1B", "1 BILLION"},
        {2'500'000'000'000, "2T", "2T", "$2T", "2 TRILLION"},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(CNumberUtil::GetFormattedCredit(c.credit), c.normal);
        EXPECT_EQ(CNumberUtil::GetFormattedCreditShort(c.credit), c.brief);
        EXPECT_EQ(CNumberUtil::GetFormattedCredit3(c.credit), c.dollars);
        EXPECT_EQ(CNumberUtil::GetFormattedCredit2(c.credit), c.words);
    }
}

TEST(NumberUtil, NamesRanks) {
    // 11 to 13 take "th" in every hundred, so 111 and 113 differ from 101 and 122.
    const std::pair<int, std::string> cases[] = {
        {0, "0th"},     {1, "1st"},     {2, "2nd"},     {3, "3rd"},     {12, "12th"}, {21, "21st"},
        {101, "101st"}, {111, "111th"}, {113, "113th"}, {122, "122nd"}, {-1, "-1th"}};
    for (const auto& [ranking, text] : cases)
        EXPECT_EQ(CNumberUtil::GetRankingString(ranking), text);
}

TEST(NumberUtil, ReadsIntegersWithADefault) {
    // The whole text has to be one number. Blanks around it and a single plus are allowed;
    // 2147483648 is one more than an int holds and gives the default.
    const std::pair<std::string, int> cases[] = {{"-7", -7}, {" 8 ", 8}, {"+9", 9},        {"12a", 5},
                                                 {"", 5},    {"+-1", 5}, {"2147483648", 5}};
    for (const auto& [text, number] : cases)
        EXPECT_EQ(CNumberUtil::ParseInt(text, 5), number) << text;
}

TEST(Utf8, TellsCharactersFromBrokenBytes) {
    const struct {
        std::string text;
        size_t count;
        std::string clean;
    } cases[] = {
        {"a\xC3\xA9\xED\x95\x9C\xF0\x9F\x98\x80", 4, "a\xC3\xA9\xED\x95\x9C\xF0\x9F\x98\x80"},
        {"a\xFFz", 3, "a\xEF\xBF\xBDz"},                              // no first byte
        {"\xE2\x82", 2, "\xEF\xBF\xBD\xEF\xBF\xBD"},                  // cut off
        {"\xC0\xAF", 2, "\xEF\xBF\xBD\xEF\xBF\xBD"},                  // a slash in disguise
        {"\xED\xA0\x80", 3, "\xEF\xBF\xBD\xEF\xBF\xBD\xEF\xBF\xBD"},  // half a surrogate pair
    };
    // Each byte that belongs to no character counts as one and is replaced by one U+FFFD, so the
    // two bytes of a cut-off character become two marks. Cleaning leaves a text unchanged exactly
    // when it was valid.
    for (const auto& c : cases) {
        EXPECT_EQ(CountCodePoints(c.text), c.count);
        EXPECT_EQ(CleanUtf8(c.text), c.clean);
        EXPECT_EQ(IsUtf8(c.text), c.text == c.clean);
    }
}

TEST(Text, SplitsAndReplaces) {
    using Pieces = std::vector<std::string_view>;
    EXPECT_EQ(Split("a,,b,", ','), (Pieces{"a", "", "b", ""}));
    EXPECT_EQ(Split("", ','), Pieces{""});
    // The search goes on behind the inserted text. Looking at it again would find the g of "guest"
    // without end.
    EXPECT_EQ(ReplaceAll("gag", "g", "guest"), "guestaguest");
    EXPECT_EQ(ReplaceAll("abc", "", "x"), "abc");
}

TEST(ByteUtil, ReadsBase64OfTexts) {
    // The lenient reader returns its input when that isn't Base64 of a text and also takes the
    // URL-safe letters. The strict one returns an empty text for both.
    const struct {
        std::string text, lenient, strict;
    } cases[] = {
        {"VG9t", "Tom", "Tom"},   {"VG8=", "To", "To"}, {"VA==", "T", "T"},           {"", "", ""},
        {"hello!", "hello!", ""}, {"VA=A", "VA=A", ""}, {"4Li_", "\xE0\xB8\xBF", ""},  // URL-safe
    };
    for (const auto& c : cases) {
        EXPECT_EQ(CByteUtil::FromBase64UTF8(c.text), c.lenient);
        EXPECT_EQ(CByteUtil::FromBase64(c.text), c.strict);
    }
    // A plain name that happens to be Base64, but not of a text.
    EXPECT_EQ(CByteUtil::FromBase64UTF8("guest1234567"), "guest1234567");
    EXPECT_EQ(CByteUtil::ToBase64UTF8("Tom?>"), "VG9tPz4=");
    EXPECT_EQ(CByteUtil::ToUrlSafe("a+b/c="), "a-b_c=");
}

TEST(ByteUtil, ComparesByteTexts) {
    // A byte text ends at its first zero or at the end of the array, whichever comes first.
    EXPECT_TRUE(CByteUtil::Compare({'a', 'b', 0}, {'a', 'b'}));
    EXPECT_TRUE(CByteUtil::Compare({'a', 0, 'x'}, {'a', 0, 'y'}));
    EXPECT_FALSE(CByteUtil::Compare({'a', 'b'}, {'a', 'b', 'c'}));
}

TEST(ByteUtil, JudgesTheShapeOfMailAddresses) {
    // Only the shape counts: something must stand before the @, between it and the dot, and after
    // the dot. Doubled marks such as a@@b..c still pass.
    const std::pair<std::string, bool> cases[] = {
        {"a@b.c", true}, {"a@@b..c", true}, {"a@b.c@x", true}, {"", false},      {"@b.c", false},
        {"a@bc", false}, {"a@b.", false},   {"a@.b", false},   {"a.b.c", false}, {"a@b@c.d", false},
    };
    for (const auto& [text, isGood] : cases)
        EXPECT_EQ(CByteUtil::CheckEMail(text), isGood) << text;
}

TEST(ByteUtil, FormatsSmallNumbers) {
    EXPECT_EQ(CByteUtil::FormatString(7, "0", 3), "007");
    EXPECT_EQ(CByteUtil::AddComma(-1000), "-1,000");
    EXPECT_EQ(CByteUtil::GetFormatNumber(15'500), "15.5k");
    EXPECT_EQ(CByteUtil::GetFormatNumber(9'999), "9999");
}

TEST(ByteUtil, KeepsByteListsAsText) {
    // The count comes first, and a separator follows each number, the last one too.
    EXPECT_EQ(CByteUtil::ConvertByteArrayToString({1, 2, 3}, 3), "3 1 2 3 ");
    EXPECT_EQ(CByteUtil::ConvertByteArrayToSignedString({127, 128, 255}, 3, ","), "3,127,-1,-128,");
    // The leading 3 sets the length; x is no number and 300 no byte, so both become 0. A count of
    // 0, or one far beyond the words that follow, gives no array.
    EXPECT_EQ(CByteUtil::ConvertStringToByteArray("3 1 x 300"), (Bytes{1, 0, 0}));
    EXPECT_EQ(CByteUtil::ConvertStringToByteArray("0"), std::nullopt);
    EXPECT_EQ(CByteUtil::ConvertStringToByteArray("2000000000 1"), std::nullopt);
}

TEST(ByteBuffer, NeverLeavesItsArray) {
    ByteBuffer buffer = ByteBuffer::allocate(5);
    // Shorts are stored low byte first: -2 is FE FF and 259 is 3 1. The third one finds a single
    // byte left and writes nothing, so that byte stays 0.
    buffer.putShort(-2);
    buffer.putShort(259);
    buffer.putShort(7);  // doesn't fit
    EXPECT_EQ(buffer.Array(), (Bytes{0xFE, 0xFF, 3, 1, 0}));
    buffer.Rewind();
    EXPECT_EQ(buffer.getShort(), -2);
    EXPECT_EQ(CByteUtil::ReadString(buffer), std::nullopt);  // 3 bytes announced, 2 left
    // The failed ReadString has used up the length byte 3 but not the text, so the next short is
    // made of 1 and 0.
    EXPECT_EQ(buffer.getShort(), 1);
    EXPECT_EQ(buffer.getShort(), 0);
}

TEST(PlayerName, HasAShortForm) {
    const auto encode = [](std::string_view name) { return CByteUtil::ToBase64UTF8(name); };
    // A full name holds first and last name with three underscores between them. The short form
    // keeps the first name and one character of the last, a whole one even if it takes two bytes,
    // as in the last row. With either half missing there is no initial, and names that aren't
    // encoded stay as they are.
    const std::pair<std::string, std::string> cases[] = {
        {"", "Guest"},
        {"Guest", "Guest"},
        {"guest1234567", "guest1234567"},
        {encode("Tom"), "Tom"},
        {encode("Tom___"), "Tom"},
        {encode("___Lee"), "___Lee"},
        {encode("Anna___Smith"), "Anna S."},
        {encode("Jo___van_Dam"), "Jo v."},
        {encode("Ren\xC3\xA9___\xC3\x89mile"), "Ren\xC3\xA9 \xC3\x89."},
    };
    for (const auto& [name, brief] : cases)
        EXPECT_EQ(CNameUtil::MakeConvertedName(name), brief);
    EXPECT_EQ(PlayerName::FromFull("Jo___van_Dam").display, "Jo van_Dam");
}
