/*
 * Turns the downloaded game data into the symbol, bet, payline and pay-row tables that the rules
 * look things up in. Each table is found by its encoded name, decoded to text and read field by
 * field, so the fields of a row must be taken in their written order, unwanted ones too. The
 * symbol table comes first, because pay rows name symbols that are looked up in it. The first
 * table that fails ends the reading, and those read before it stay filled.
 */
#include "rules/slot_tables.h"

#include <algorithm>
#include <optional>

#include "base/byte_util.h"
#include "base/format.h"
#include "base/json.h"
#include "base/log.h"
#include "base/number_text.h"
#include "base/string_parser.h"

namespace {

// The table `name` in the game data, or none.
std::optional<std::string> DecodeTable(const Json& data, std::string_view name) {
    std::string text = data[CByteUtil::ToBase64UTF8(name)].AsText();
    // An empty value counts as a missing table.
    if (text.empty()) return std::nullopt;
    return CByteUtil::FromBase64UTF8(text);
}

std::string Upper(std::string text) {
    // Only the letters a to z change, by the fixed distance of 32 in ASCII: b is 98 and becomes
    // 66, which is B.
    std::ranges::transform(text, text.begin(),
                           [](char c) { return c >= 'a' && c <= 'z' ? char(c - 32) : c; });
    return text;
}

// False when a plain symbol lacks its wild form.
bool LinkPartners(SymbolPartner kind, const std::vector<std::string>& names,
                  std::vector<SymbolScore>& scores) {
    // Entry i of the names belongs to row i of the scores. The list is empty when the format has
    // no partners, and then nothing is checked.
    for (size_t i = 0; i < names.size(); i++) {
        if (kind == SymbolPartner::Group && names[i] == "0") continue;  // It belongs to no group.
        scores[i].partner = FindSymbol(scores, names[i]);
        if (kind == SymbolPartner::WildForm && scores[i].type != WILD && scores[i].partner < 0) return false;
    }
    return true;
}

// Bare tables mark wilds with 1, then the free-spin symbol with 2.
int ReadType(CStringParser& parser, const SlotTableFormat& format) {
    int type = parser.GetInt();
    if (!format.isBare) return type;
    // The second mark is read for every bare row and outranks the first: marks 1 and 0 give WILD,
    // but 1 and 2 give FREESPIN.
    if (parser.GetInt() == FREESPIN) return FREESPIN;
    return type == WILD ? WILD : PLAIN;
}

bool ParseScores(const std::optional<std::string>& text, const SlotTableFormat& format,
                 std::vector<SymbolScore>& scores) {
    scores.clear();
    CStringParser parser;
    if (!text || !parser.ParseFromMemory(*text)) return false;
    if (!format.isBare && !parser.SkipDefaultHeader()) return false;
    std::vector<std::string> partners;
    for (int line = 1; auto first = parser.GetString(); line++) {
        SymbolScore row;
        // In a numbered table the first field is only the row's number, which is dropped; the
        // symbol follows it. Otherwise the first field is the symbol itself.
        row.symbol = format.Spell(format.isNumbered ? parser.GetString().value_or("") : *first);
        if (format.partner != SymbolPartner::None)
            partners.push_back(format.Spell(parser.GetString().value_or("")));
        // Pays are stored under their count, so a format from 3 to 5 fills entries 3, 4 and 5 and
        // the others stay 0. The last count must stay below 16, the size of the array.
        for (int count = format.firstScore; count <= format.lastScore; count++)
            row.scores[size_t(count)] = parser.GetInt();
        if (format.hasType) row.type = ReadType(parser, format);
        for (int i = 0; i < format.furtherValues; i++)
            parser.GetInt();
        if (!format.isBare && !parser.CheckDefaultEndMark()) {
            LogError(Format("error parsing line {0} => invalid endmark {1}", line, parser.GetLastEndMark()));
            return false;
        }
        scores.push_back(std::move(row));
    }
    // Partners are linked only after the last row, since a row may name a symbol that stands
    // further down.
    return LinkPartners(format.partner, partners, scores);
}

bool ParseBets(const std::optional<std::string>& text, const SlotTableFormat& format,
               std::vector<CCommonBet>& bets) {
    bets.clear();
    CStringParser parser;
    if (!text || !parser.ParseFromMemory(*text) || !parser.SkipDefaultHeader()) return false;
    for (int line = 1; auto first = parser.GetString(); line++) {
        auto bet = ReadInteger(*first, INT32_MIN, INT32_MAX);
        if (!bet) {
            LogError(
                Format("CQuenvo/bet.txt loading failed : exception occurred {0} => line {1}", *first, line));
            return false;
        }
        // The bet stands before its name in the text, so it has already been read here.
        CCommonBet row{parser.GetString().value_or(""), int(*bet)};
        if (format.extraNames) row.name2 = parser.GetString().value_or("");
        if (!parser.CheckDefaultEndMark()) {
            LogError(Format("CQuenvo/bet.txt loading failed : invalid end mark {0} => line {1}",
                            parser.GetLastEndMark(), line));
            return false;
        }
        bets.push_back(std::move(row));
    }
    return true;
}

bool ParsePaylines(const Json& data, int count, std::vector<CPayline5x3>& paylines) {
    paylines.clear();
    // The tables are named from pay1 on, but stored from index 0. A count of 0 gives an empty list
    // and succeeds.
    for (int line = 1; line <= count; line++) {
        std::string name = Format("pay{0}", line);
        auto text = DecodeTable(data, name);
        if (!text) return false;
        CPayline5x3 payline;
        if (!payline.Parse(*text)) {
            LogError(name + " loading failed");
            return false;
        }
        paylines.push_back(payline);
    }
    return true;
}

}  // namespace

bool CPayline5x3::Parse(std::string_view data) {
    CStringParser parser;
    parser.ParseFromMemory(data);
    for (int cell = 0; auto token = parser.GetString(); cell++) {
        auto value = ReadInteger(*token, INT32_MIN, INT32_MAX);
        // Zeros behind the fifteenth number are let through, but a mark there would lie off the
        // screen and fails the line.
        if (!value || (cell >= 15 && *value != 0)) return false;
        // A mark at cell 7 belongs to reel 7 % 5 = 2, which then holds 7. Of two marks on one reel
        // the later one stays.
        if (*value != 0) mSlot[size_t(cell % 5)] = cell;
    }
    return true;
}

std::string SlotTableFormat::Spell(std::string name) const {
    return keepsCase ? name : Upper(std::move(name));
}

int FindSymbol(const std::vector<SymbolScore>& symbols, std::string_view name) {
    // The row number is the distance from the start of the table; of several equal names the first
    // is found.
    auto found = std::ranges::find(symbols, name, &SymbolScore::symbol);
    return found == symbols.end() ? -1 : int(found - symbols.begin());
}

int SlotTables::FindType(int type) const {
    for (int i = int(scores.size()) - 1; i >= 0; i--)
        if (scores[size_t(i)].type == type) return i;
    return -1;
}

int SlotTables::CountFreeGames(std::span<const int> symbols) const {
    constexpr int kFewest = 3, kMost = 5;
    int freespin = FindType(FREESPIN);
    int count = int(std::ranges::count(symbols, freespin));
    // A table without a free-spin symbol gives -1 here, and cells holding -1 would be counted as a
    // match, so that case is ruled out before the row is used. Seven symbols pay as five.
    return freespin >= 0 && count >= kFewest ? scores[size_t(freespin)].GetScore(std::min(count, kMost)) : 0;
}

int64_t SlotTables::BetCost(int step) const {
    // A step outside the table costs 0.
    return step >= 0 && step < int(bets.size()) ? bets[size_t(step)].bet : 0;
}

bool ParseSlotTables(std::string_view gameData, const SlotTableFormat& format, SlotTables& tables) {
    auto data = Json::Parse(gameData);
    if (!data) return false;
    if (!ParseScores(DecodeTable(*data, format.scores), format, tables.scores)) {
        LogError("score parsing failed.");
        return false;
    }
    if (!ParseBets(DecodeTable(*data, "bet"), format, tables.bets)) {
        LogError("bet parsing failed.");
        return false;
    }
    // Titles whose wins don't follow lines ask for 0 paylines, so none have to be in the data.
    if (!ParsePaylines(*data, format.hasPaylines ? format.lines : 0, tables.paylines)) {
        LogError("payline parsing failed.");
        return false;
    }
    if (format.payRows == PayRowFormat::None) return true;
    auto rows = DecodeTable(*data, "payline");
    if (rows && ParsePayRows(*rows, format.payRows, tables.scores, tables.payRows)) return true;
    LogError("score parsing failed.");
    return false;
}
