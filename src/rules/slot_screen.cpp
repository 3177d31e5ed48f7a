/*
 * Converts between the flat list of numbers in a spin answer and a screen record, with the reader
 * and the writer keeping to the same order of values.
 */
#include "rules/slot_screen.h"

void ReadSlotScreen(std::span<const int64_t> values, int cells, SlotScreen& screen, int* further) {
    auto value = [&](int index) { return size_t(index) < values.size() ? values[size_t(index)] : 0; };
    screen.winCredit = value(0);
    screen.isFreespin = value(1) == 1;
    screen.symbols.resize(size_t(cells));
    for (int cell = 0; cell < cells; cell++)
        screen.symbols[size_t(cell)] = int(value(2 + cell));
    // With 15 cells the symbols take values 2 to 16. The hot-time flag is then value 17, or 18
    // when a further value stands before it.
    int next = 2 + cells;
    if (further) *further = int(value(next++));
    screen.hotTimeEnabled = value(next++) != 0;
    screen.freeGameCount = int(value(next));
}

void ReadHeldCells(int64_t before, int64_t after, int specialSymbol, SlotScreen& screen) {
    screen.oldFreespinMask = int(before);
    screen.newFreespinMask = int(after);
    // Bit n stands for cell n, so a mask of 5 puts the special symbol on cells 0 and 2.
    for (size_t cell = 0; cell < screen.symbols.size(); cell++)
        if (after >> cell & 1) screen.symbols[cell] = specialSymbol;
}

// The further value must be given here exactly when the reader asks for it, or the last two fields
// shift by one.
void WriteSlotScreen(const SlotScreen& screen, std::vector<int64_t>& values, std::optional<int> further) {
    values.push_back(screen.winCredit);
    values.push_back(screen.isFreespin);
    values.insert(values.end(), screen.symbols.begin(), screen.symbols.end());
    if (further) values.push_back(*further);
    values.push_back(screen.hotTimeEnabled);
    values.push_back(screen.freeGameCount);
}
