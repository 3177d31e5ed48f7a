#include "rules/slot_screen.h"

void ReadSlotScreen(std::span<const int64_t> values, int cells, SlotScreen& screen) {
    auto value = [&](int index) { return size_t(index) < values.size() ? values[size_t(index)] : 0; };
    screen.winCredit = value(0);
    screen.isFreespin = value(1) == 1;
    screen.symbols.resize(size_t(cells));
    for (int cell = 0; cell < cells; cell++)
        screen.symbols[size_t(cell)] = int(value(2 + cell));
    screen.hotTimeEnabled = value(cells + 2) != 0;
    screen.freeGameCount = int(value(cells + 3));
}

void WriteSlotScreen(const SlotScreen& screen, std::vector<int64_t>& values) {
    values.push_back(screen.winCredit);
    values.push_back(screen.isFreespin);
    values.insert(values.end(), screen.symbols.begin(), screen.symbols.end());
    values.push_back(screen.hotTimeEnabled);
    values.push_back(screen.freeGameCount);
}
