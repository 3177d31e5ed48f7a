/*
 * Reads texts with CStringParser and then with ReadTable, which hands such a parser to a row
 * reader. The parser moves forward with each Get call, so the order of the calls must follow the
 * order of the words in the text. Unreadable numbers become 0, while a token that is too long
 * stops the reading for good.
 */
#include "base/string_parser.h"

#include <gtest/gtest.h>

#include "base/builtin_text.h"
#include "base/log.h"
#include "base/text_table.h"

namespace {

// The parser must keep its own copy of the text: one test passes a temporary string that is gone
// before the first token is read.
CStringParser Load(std::string_view text) {
    CStringParser parser;
    parser.ParseFromMemory(text);
    return parser;
}

}  // namespace

TEST(StringParser, CutsTokens) {
    // No value doesn't only mean the end of the text: an empty pair of quotes gives it too, and
    // reading goes on behind it.
    const std::optional<std::string> none;
    const struct {
        std::string text;
        std::vector<std::optional<std::string>> tokens;
    } cases[] = {
        {"a\tb\r\n  c", {"a", "b", "c", none}},
        {"\"hello world\" x", {"hello world", "x", none}},
        {"ab\"c d\"e", {"abc d", "e", none}},
        {"\"abc", {"abc", none}},
        {"\"\" x", {none, "x", none}},
        {"a\xC2\xA0"
         "b",
         {"a\xC2\xA0"
          "b",
          none}},
    };
    for (const auto& c : cases) {
        CStringParser parser = Load(c.text);
        for (const auto& token : c.tokens)
            EXPECT_EQ(parser.GetString(), token) << c.text;
    }
}

TEST(StringParser, ReadsNumbersOrZero) {
    // The words are used up in order, five as int, two as byte, one as short, two as unsigned and
    // the rest as float. The last 0 is read behind the end.
    CStringParser parser =
        Load("12x 1.5 2147483648 -7 \" +8 \" 256 -1 -32768 -1 4294967295 1,234.5e1 1e99 nan");
    for (const int number : {0, 0, 0, -7, 8})
        EXPECT_EQ(parser.GetInt(), number);
    EXPECT_EQ(parser.GetByte(), 0);
    EXPECT_EQ(parser.GetByte(), 0);
    EXPECT_EQ(parser.GetShort(), -32768);
    EXPECT_EQ(parser.GetUInt(), 0u);
    EXPECT_EQ(parser.GetUInt(), 4294967295u);
    for (const float number : {12345.f, 0.f, 0.f, 0.f})
        EXPECT_EQ(parser.GetFloat(), number);
}

TEST(StringParser, ChecksEndMarks) {
    CStringParser parser = Load("title \"\" code end 1 2 End 1 2 eND");
    EXPECT_TRUE(parser.SkipDefaultHeader());
    EXPECT_EQ(parser.GetInt() + parser.GetInt(), 3);
    EXPECT_TRUE(parser.CheckDefaultEndMark());
    EXPECT_EQ(parser.GetInt() + parser.GetInt(), 3);
    // "end" and "End" close a row, "eND" doesn't. The refused word is taken all the same and can
    // be had from GetLastEndMark.
    EXPECT_FALSE(parser.CheckDefaultEndMark());
    EXPECT_EQ(parser.GetLastEndMark(), "eND");
    EXPECT_FALSE(Load("a b").SkipDefaultHeader());
}

TEST(StringParser, RefusesATokenThatIsTooLong) {
    std::string longest;
    // The letter takes two bytes, so the limit can't be one of bytes. One character more fails,
    // and "next" is then out of reach.
    for (size_t i = 0; i < CStringParser::kLongestToken; ++i)
        longest += "\xC3\xA9";
    CStringParser parser = Load(longest + " " + longest + "x next");
    EXPECT_EQ(parser.GetString(), longest);
    EXPECT_EQ(parser.GetString(), std::nullopt);
    EXPECT_TRUE(parser.HasFailed());
    EXPECT_EQ(parser.GetString(), std::nullopt);
}

TEST(StringParser, ComparesInTheOldCodePage) {
    // B0 A1 is U+AC00 in the Korean code page. The byte text ends at its zero, so the x behind it
    // doesn't count.
    EXPECT_TRUE(CStringParser::Compare({0xB0, 0xA1, 'a', 0, 'x'},
                                       "\xEA\xB0\x80"
                                       "a"));
    EXPECT_FALSE(CStringParser::Compare({0xB0, 0xA1}, "\xEA\xB0\x81"));
}

TEST(StringParser, NamesAMissingFile) {
    const LogCapture log;
    CStringParser parser = Load("old");
    EXPECT_FALSE(parser.LoadFile("/nowhere/x"));
    EXPECT_EQ(parser.GetString(), std::nullopt);
    EXPECT_TRUE(log.Has("/nowhere/x file not found. : "));
}

TEST(TextTable, StopsAtOrDropsABadRow) {
    const TableMessages messages = {"not found", "invalid header", "bad line {0} => {1}"};
    const struct {
        std::string table;
        BadRow badRow;
        bool isRead;
        std::vector<int> rows;
        std::string line;
    } cases[] = {
        {"head end a 1 end b 2 end", BadRow::Stop, true, {1, 2}, ""},
        {"head end a 1 end b 2 x end c 3 end", BadRow::Stop, false, {1}, "bad line 3 => x"},
        {"end a 1 x b 2 end", BadRow::Drop, true, {2}, "bad line 2 => x"},
        {"a 1", BadRow::Stop, false, {}, "invalid header"},
        {"", BadRow::Stop, false, {}, "not found"},
    };
    for (const auto& c : cases) {
        SetBuiltinTextSource(
            [&](std::string_view name) { return name == "table" ? std::optional(c.table) : std::nullopt; });
        const LogCapture log;
        std::vector<int> rows;
        const auto readRow = [](const std::string&, CStringParser& parser) { return parser.GetInt(); };
        EXPECT_EQ(ReadTable("table", messages, rows, readRow, c.badRow), c.isRead) << c.table;
        EXPECT_EQ(rows, c.rows) << c.table;
        EXPECT_EQ(log.Lines(), c.line.empty() ? std::vector<std::string>() : std::vector{c.line});
    }
    // The source refers to the loop's case, so it must not outlive the loop.
    SetBuiltinTextSource(nullptr);
}
