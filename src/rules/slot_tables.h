#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "rules/pay_rows.h"

inline namespace GAME {

// One step of the bet buttons. The total bet is the bet times the title's number of lines.
struct CCommonBet {
    std::string name;
    int bet = 0;
    std::string name2;  // with an extra bet, in titles that have one
};

// One payline of a 5 x 3 screen: for each reel the screen index of its cell.
class CPayline5x3 {
  public:
    // 15 whole numbers in screen order; every one that is not 0 marks the line's cell of its reel.
    bool Parse(std::string_view data);
    int GetMaskIndex(int index) const { return mSlot[size_t(index)]; }
    const std::array<int, 5>& GetCells() const { return mSlot; }

  private:
    std::array<int, 5> mSlot{};
};

}  // namespace GAME

enum SymbolType { PLAIN = 0, WILD = 1, FREESPIN = 2, SPECIAL = 3 };

// What the types of a table mean beyond that is a title's own matter: its rules pick them by such a test.
using TypeTest = bool (*)(int type);
template <int... types>
constexpr bool IsOneOf([[maybe_unused]] int type) {
    return ((type == types) || ...);
}
template <int last>
constexpr bool IsAbove(int type) {
    return type > last;
}

// One row of a title's symbol table. A symbol is named everywhere by its row number.
struct SymbolScore {
    std::string symbol;            // as the format spells it
    std::array<int, 16> scores{};  // by the number of equal symbols, as a multiple of the bet per line
    int type = PLAIN;
    int partner = -1;  // the other symbol that its row names

    int GetScore(int count) const {
        return count >= 0 && count < int(scores.size()) ? scores[size_t(count)] : 0;
    }
};

// The tables that a title downloads at its start.
struct SlotTables {
    std::vector<SymbolScore> scores;
    std::vector<CCommonBet> bets;
    std::vector<CPayline5x3> paylines;
    std::vector<PayRow> payRows;

    int TypeOf(int symbol) const {
        return symbol >= 0 && symbol < int(scores.size()) ? scores[size_t(symbol)].type : PLAIN;
    }
    int FindType(int type) const;  // the last symbol of that type, or -1
    int64_t BetCost(int step) const;
    // Free spins that the symbols win, where the free-spin symbol's own row says how many.
    int CountFreeGames(std::span<const int> symbols) const;
};

int FindSymbol(const std::vector<SymbolScore>& symbols, std::string_view name);  // -1 when there is none

// What a row of the symbol table names besides its own symbol: its wild form, which every plain one must
// have, or the one that stands for its group.
enum class SymbolPartner { None, WildForm, Group };

// In what the titles' tables differ.
struct SlotTableFormat {
    const char* scores = "score";  // the symbol table's name
    bool isNumbered = true;        // its rows begin with their number
    bool isBare = false;           // it has no header and no end marks, and two marks for the type
    SymbolPartner partner = SymbolPartner::None;
    int firstScore = 3;  // they hold the pays of so many equal symbols ...
    int lastScore = 5;   // ... up to so many
    bool hasType = true;
    int furtherValues = 0;    // behind the type, without a meaning here
    int lines = 20;           // that the bet is paid for
    bool hasPaylines = true;  // else wins don't run along lines
    bool extraNames = false;  // a bet is written differently with an extra bet
    PayRowFormat payRows = PayRowFormat::None;
    bool keepsCase = false;  // "b7" and "B7" are two symbols; else all names are turned to upper case

    std::string Spell(std::string name) const;
};

// From the game data as the server sends it, decrypted: JSON whose names and values are Base64. False, with a
// line in the log, when a table is missing or broken.
bool ParseSlotTables(std::string_view gameData, const SlotTableFormat& format, SlotTables& tables);
