/*
 * Checks how ParseSlotTables turns a title's game data into scores, bets and paylines. The data is
 * a JSON object whose keys and values are both Base64, and a SlotTableFormat says which columns a
 * score row has and how many paylines to read. The tests feed it a small good set, the formats of
 * three titles, names that differ only in case, and broken input.
 */
#include "rules/slot_tables.h"

#include <gtest/gtest.h>

#include "base/byte_util.h"
#include "base/json.h"
#include "base/log.h"
#include "titles/pellomar/rules.h"
#include "titles/pumbrix/rules.h"
#include "titles/zorvel/rules.h"

namespace {

constexpr SlotTableFormat kFormat{.lines = 1};
// The words up to the first end mark are headings. A row then holds its number, name, the scores
// for 3, 4 and 5 symbols and the type; the end mark counts in any case.
const char* const kScore = "row name 3 4 5 type end 0 ring 5 10 40 0 END 1 star 1 2 3 1 End";
// Quotes keep a name with a space in one piece, so the first bet costs 100 and is called 1 00.
const char* const kBet = "bet name end 100 \"1 00\" end 20000 20K end";
// Fifteen cells, row by row, with one marked on each reel; from the left these are cells 0, 6, 12,
// 8 and 4.
const char* const kPay = "1 0 0 0 1  0 1 0 1 0  0 0 1 0 0";

std::string GameData(const char* score, const char* bet, const char* pay) {
    auto code = [](const char* text) { return CByteUtil::ToBase64UTF8(text); };
    return Json::Object()
        .Set(code("score"), code(score))
        .Set(code("bet"), code(bet))
        .Set(code("pay1"), code(pay))
        .Dump();
}

}  // namespace

TEST(SlotTables, AreReadFromTheGameData) {
    SlotTables tables;
    ASSERT_TRUE(ParseSlotTables(GameData(kScore, kBet, kPay), kFormat, tables));
    EXPECT_EQ(tables.scores[0].symbol, "RING");
    EXPECT_EQ(tables.scores[0].GetScore(5), 40);
    EXPECT_EQ(tables.scores[0].GetScore(2), 0);
    EXPECT_EQ(tables.FindType(WILD), 1);
    EXPECT_EQ(tables.bets[0].name, "1 00");
    EXPECT_EQ(tables.BetCost(1), 20000);
    // There are two bets, so index 2 is past the end and costs 0.
    EXPECT_EQ(tables.BetCost(2), 0);
    std::vector<int> cells;
    for (int reel = 0; reel < 5; reel++)
        cells.push_back(tables.paylines[0].GetMaskIndex(reel));
    EXPECT_EQ(cells, (std::vector{0, 6, 12, 8, 4}));
}

TEST(SlotTables, EachTitleHasItsOwnColumns) {
    struct Case {
        SlotTableFormat format;
        const char *key, *row;
        int fewest, most;  // The first pay, 11, and the last one, 99, are for so many symbols.
        size_t paylines;
    };
    // The number of score columns must match the range: 3 to 9 takes seven, 2 to 15 fourteen and 2
    // to 5 four. The Pumbrix row has no leading number.
    const Case cases[] = {
        {kPellomarTables, "symbol", "7 star 11 0 0 0 0 0 99 3", 3, 9, 0},
        {kZorvelTables, "score", "7 star 11 0 0 0 0 0 0 0 0 0 0 0 0 99 3", 2, 15, 20},
        {kPumbrixTables, "score", "star 11 0 0 99 3", 2, 5, 30},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.row);
        Json data = Json::Object();
        auto add = [&](const std::string& name, const std::string& table) {
            data.Set(CByteUtil::ToBase64UTF8(name), CByteUtil::ToBase64UTF8(table));
        };
        add(c.key, std::string("head end ") + c.row + " end");
        add("bet", kBet);
        // More paylines than any of the three formats takes, so the size shows where reading
        // stops.
        for (int line = 1; line <= 31; line++)
            add("pay" + std::to_string(line), kPay);
        SlotTables tables;
        ASSERT_TRUE(ParseSlotTables(data.Dump(), c.format, tables));
        EXPECT_EQ(tables.scores[0].symbol, "STAR");
        EXPECT_EQ(tables.scores[0].GetScore(c.fewest), 11);
        EXPECT_EQ(tables.scores[0].GetScore(c.most), 99);
        EXPECT_EQ(tables.scores[0].type, SPECIAL);
        EXPECT_EQ(tables.paylines.size(), c.paylines);
    }
}

TEST(SlotTables, NamesThatKeepTheirCaseAreToldApart) {
    // With lastScore below firstScore a row has no score columns, only number, name, group and
    // type.
    constexpr SlotTableFormat kGrouped{
        .partner = SymbolPartner::Group, .firstScore = 1, .lastScore = 0, .lines = 1, .keepsCase = true};
    // The partner is the index of the row that the group names: B7 finds row 1 and b7 row 0. A
    // group of 0 means none, even though row 2 is named 0.
    const char* score = "h end 0 b7 0 0 end 1 B7 B7 0 end 2 0 b7 0 end";
    SlotTables tables;
    ASSERT_TRUE(ParseSlotTables(GameData(score, kBet, kPay), kGrouped, tables));
    EXPECT_EQ(tables.scores[0].partner, -1);
    EXPECT_EQ(tables.scores[1].partner, 1);
    EXPECT_EQ(tables.scores[2].partner, 0);
}

TEST(SlotTables, BrokenGameDataIsRefused) {
    // Each entry breaks one thing: the JSON, the end mark, a column too many, a cost that is no
    // number, then a payline that is too short, too long or empty.
    const std::string broken[] = {
        "no json",
        GameData("no end mark", kBet, kPay),
        GameData("h end 0 ring 5 10 40 0 0 end", kBet, kPay),
        GameData(kScore, "h end many 100 end", kPay),
        GameData(kScore, kBet, "1 0 end"),
        GameData(kScore, kBet, "0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 1"),
        GameData(kScore, kBet, ""),
    };
    LogCapture log;
    SlotTables tables;
    for (const std::string& data : broken)
        EXPECT_FALSE(ParseSlotTables(data, kFormat, tables)) << data;
}
