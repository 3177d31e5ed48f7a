/*
 * Deals with the wins, the jackpot and the free games of a slot title whose series starts from one
 * special symbol. Judge copies the dealt screen into a result to add up the wins, then sets the
 * jackpot, the free games and the held cells on the screen itself. Write later builds a new result
 * from that screen, so only what the screen carries gets into the answer.
 */
#include "titles/tiska/rules.h"

#include <algorithm>
#include <array>
#include <bit>

#include "titles/slot_title.h"

namespace tiska {

namespace {

constexpr int kFrogsForSpins = 3, kFrogsForMore = 2;  // within a series, that many new ones at once
constexpr std::array kFreeGames = {5, 7, 10};         // for three, four and more
constexpr int kMoreGames = 2;

class TiskaTitle : public SlotTitle {
  public:
    TiskaTitle() : SlotTitle(kTiskaTables) {}

    std::vector<int> PoolStarts() const override { return {1000}; }

  private:
    int HeldSymbol() const override { return CTiskaResult::kSpecialSymbol; }

    void Judge(DealtScreen& screen) const override {
        CTiskaResult result;
        static_cast<SlotScreen&>(result) = screen;
        AddWins(result, screen);
        auto frogs = std::ranges::count(screen.symbols, CTiskaResult::kSpecialSymbol);
        screen.jackpot = frogs == int(screen.symbols.size());
        if (screen.jackpot) return;
        if (screen.isFreespin) {
            // Cells that were held before don't count: from mask 0b0011 to 0b1111 two have landed,
            // which is enough for more games.
            int landed = std::popcount(unsigned(screen.newFreespinMask & ~screen.oldFreespinMask));
            if (landed >= kFrogsForMore) screen.freeGameCount = kMoreGames;
        } else if (frogs >= kFrogsForSpins) {
            screen.freeGameCount =
                kFreeGames[std::min(size_t(frogs) - kFrogsForSpins, kFreeGames.size() - 1)];
            HoldFrogs(screen);
        }
    }

    // Those that won the series stay for it.
    static void HoldFrogs(DealtScreen& screen) {
        for (size_t cell = 0; cell < screen.symbols.size(); cell++)
            if (screen.symbols[cell] == CTiskaResult::kSpecialSymbol) screen.newFreespinMask |= 1 << cell;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CTiskaResult result;
        static_cast<SlotScreen&>(result) = screen;
        result.grandJackpot = screen.jackpot != 0;
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<TiskaTitle>();
}

}  // namespace tiska
