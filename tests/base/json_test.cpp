/*
 * Checks the JSON values first by themselves and then through records, which map the fields of a
 * struct to JSON keys. The tests pin down what is refused, what is converted and what falls back
 * to a default. The structs in the middle serve the Record tests, with nested, repeated and
 * inherited fields.
 */
#include "base/json.h"

#include <gtest/gtest.h>

#include "base/log.h"
#include "base/record.h"

TEST(Json, KeepsWhatItRead) {
    const std::string texts[] = {
        R"({"z":9223372036854775807,"a":-9223372036854775808,"m":[1,2.5,1.0,true,null,"x"]})",
        R"("\"\\\n\u0001\u001fé")",
        R"({"a":{},"b":[[],[{}]]})",
    };
    for (const std::string& text : texts) {
        const auto json = Json::Parse(text);
        ASSERT_TRUE(json) << text;
        // The text must come back byte for byte: keys stay in their order instead of being sorted,
        // 1.0 does not shrink to 1, and both ends of the int64_t range survive.
        EXPECT_EQ(json->Dump(), text);
    }
}

TEST(Json, RefusesWhatIsNoJson) {
    const std::string texts[] = {
        "",    "{",        "{\"a\":1,}", "[1] 2",
        "nul", "\"\xFF\"", "1e999",      std::string(65, '[') + std::string(65, ']')};
    for (const std::string& text : texts)
        EXPECT_FALSE(Json::Parse(text)) << text;
    // Nesting is accepted up to 64 levels; the list above holds the same text with 65.
    EXPECT_TRUE(Json::Parse(std::string(64, '[') + std::string(64, ']')));
}

TEST(Json, ReadsValuesAsWhatTheCallerNeeds) {
    const struct {
        Json value;
        int64_t number;  // -1: none
        std::string text;
    } cases[] = {
        {12, 12, "12"},       {"12", 12, "12"},   {12.0, 12, "12"},
        {" 12 ", 12, " 12 "}, {12.5, -1, "12.5"}, {"12.5", -1, "12.5"},
        {true, -1, "True"},   {nullptr, -1, "-"}, {Json::Object(), -1, "-"},
        {1e19, -1, "1e+19"},
    };
    for (const auto& c : cases) {
        // Only whole numbers within int64_t count, so 12.5 and 1e19 give the fallback of -1, as
        // does true. Spaces around a number in text are ignored here, though AsText keeps them.
        EXPECT_EQ(c.value.AsInt(-1), c.number) << c.value.Dump();
        EXPECT_EQ(c.value.AsText("-"), c.text);
    }
    EXPECT_EQ(Json("1,234.5").AsDouble(), 1234.5);
}

TEST(Json, GivesNullForWhatIsMissing) {
    const Json json = Json::Object().Set("a", 1).Set("list", Json::Array().Push("x")).Set("a", 2);
    EXPECT_EQ(json.Dump(), R"({"a":2,"list":["x"]})");
    EXPECT_EQ(json["list"].At(0).AsText(), "x");
    // A missing element yields null, and looking further into null yields null again, so a chain
    // of lookups needs no checks in between.
    EXPECT_TRUE(json["list"].At(1)["none"].At(7).IsNull());
    EXPECT_EQ(json.Find("none"), nullptr);
    // Of two equal keys the last one wins, as with Set above, where "a" also keeps its first
    // place.
    EXPECT_EQ(Json::Parse(R"({"a":1,"a":3})").value()["a"].AsInt(), 3);
}

namespace {

struct Row {
    std::string name;
    // A default other than 0 shows whether a field was left alone or merely cleared.
    int64_t credit = 5;
    static const RecordType kRecord;
};

struct Base {
    int ret = -1;
    static const RecordType kRecord;
};

struct Answer : Base {
    bool flag = false;
    float rate = 0.5f;
    int16_t small = 0;
    Row best;
    std::vector<Row> rows;
    std::vector<std::vector<int>> reels;
    static const RecordType kRecord;
};

const RecordType Row::kRecord{"Row", {{"un", &Row::name}, {"cr", &Row::credit}}};
// Stands before Answer's record, which takes it as its base: objects in one file are initialized
// from top to bottom.
const RecordType Base::kRecord{"Base", {{"ret", &Base::ret}}};
const RecordType Answer::kRecord{"Answer",
                                 Base::kRecord,
                                 {{"f", &Answer::flag},
                                  {"r", &Answer::rate},
                                  {"s", &Answer::small},
                                  {"best", &Answer::best},
                                  {"rows", &Answer::rows},
                                  {"reels", &Answer::reels}}};

}  // namespace

TEST(Record, FillsStructsAndWritesThemBack) {
    const std::string text = R"({"ret":0,"f":true,"r":0.25,"s":-3,"best":{"un":"Tom","cr":9007199254740993},)"
                             R"("rows":[{"un":"Ann","cr":1}],"reels":[[1,2],[]]})";
    const auto answer = CreateFromJson<Answer>(text);
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->ret, 0);
    // This is 2^53 + 1, which a double cannot hold, so the number must not pass through one on its
    // way.
    EXPECT_EQ(answer->best.credit, 9007199254740993);
    EXPECT_EQ(answer->rows.at(0).name, "Ann");
    EXPECT_EQ(ToJson(*answer).Dump(), text);
}

TEST(Record, KeepsDefaultsAndReadsNumbersSentAsText) {
    const auto answer = CreateFromJson<Answer>(
        R"({"r":"1.5","s":"12","best":null,"rows":[{"cr":null,"un":7},null],"other":{"x":[]}})");
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->ret, -1);
    EXPECT_EQ(answer->rate, 1.5f);
    EXPECT_EQ(answer->small, 12);
    // The null in the list still makes a row, one with its defaults.
    EXPECT_EQ(answer->rows.size(), 2u);
    EXPECT_EQ(answer->rows.at(0).credit, 5);
    // Conversion works both ways: a number sent for a text field becomes its text.
    EXPECT_EQ(answer->rows.at(0).name, "7");
}

TEST(Record, FailsWholeOnAValueOfAnotherType) {
    const std::pair<std::string, std::string> cases[] = {
        {R"({"ret":"x"})", R"(Answer.CreateFromJson : the value of "ret" has another type)"},
        {R"({"s":40000})", R"(Answer.CreateFromJson : the value of "s" has another type)"},
        {R"({"rows":{}})", R"(Answer.CreateFromJson : the value of "rows" has another type)"},
        {R"({"rows":[3]})", "Answer.CreateFromJson : Row is not an object"},
        {R"({"best":{"un":[]}})", R"(Answer.CreateFromJson : the value of "un" has another type)"},
        {"[]", "Answer.CreateFromJson : Answer is not an object"},
        {"<html>", "Answer.CreateFromJson : the text is not JSON"},
    };
    for (const auto& [text, line] : cases) {
        // A new capture for each case keeps the lines apart, so the comparison also proves that a
        // failure logs exactly one line.
        const LogCapture log;
        EXPECT_FALSE(CreateFromJson<Answer>(text)) << text;
        EXPECT_EQ(log.Lines(), std::vector<std::string>{line});
    }
}
