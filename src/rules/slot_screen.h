#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

// The values "n2", "n3" ... of a spin answer hold one record after the other. Each begins with these.
constexpr int SlotScreenValues(int cells) {
    return cells + 4;
}

// One screen of a spin answer: the paid spin, or one free spin of the series that it won. Every title's own
// result record begins with it.
struct SlotScreen {
    static constexpr int kValues = SlotScreenValues(15);  // further ones have their own

    int64_t winCredit = 0;     // what the server pays for it
    bool isFreespin = false;   // this screen is a free spin
    std::vector<int> symbols;  // by screen index
    bool hotTimeEnabled = false;
    int freeGameCount = 0;  // free spins that this screen awards

    // Cells that a series of free spins holds, before and after this screen, where a title does so.
    int oldFreespinMask = 0, newFreespinMask = 0;

    bool HoldsAllCells() const { return newFreespinMask == (1 << symbols.size()) - 1; }
};

// The last reels may stop with suspense. Where a screen names the first of them, this one stands for none:
// it lies beyond every reel.
constexpr int kNoSuspense = 100;

// Values that the answer lacks read as 0. Some titles have one value more, after the symbols.
void ReadSlotScreen(std::span<const int64_t> values, int cells, SlotScreen& screen, int* further = nullptr);
// Cells that free spins hold show the special symbol, whatever the reels gave.
void ReadHeldCells(int64_t before, int64_t after, int specialSymbol, SlotScreen& screen);
void WriteSlotScreen(const SlotScreen& screen, std::vector<int64_t>& values,
                     std::optional<int> further = std::nullopt);
