/*
 * Deals a title with a symbol that is held through its series. The client's rules give wins and
 * free games; the jackpot is counted separately from the symbols and carried into the answer.
 */
#include "titles/pellomar/rules.h"

#include "titles/slot_title.h"

namespace pellomar {

namespace {

class PellomarTitle : public SlotTitle {
  public:
    PellomarTitle() : SlotTitle(kPellomarTables) {}

    // Nine jackpot symbols, then five, six, seven and eight.
    std::vector<int> PoolStarts() const override { return {1000, 5, 15, 50, 250}; }

  private:
    int HeldSymbol() const override { return CPellomarResult::kSpecialSymbol; }

    void Judge(DealtScreen& screen) const override {
        CPellomarResult result;
        // Only the symbols are passed to the rules; the answer, in contrast, takes over the whole
        // shared part of the screen.
        result.symbols = screen.symbols;
        AddWins(result, screen);
        screen.freeGameCount = result.freeGameCount;
        // Comes out as 0 for none or as a pool number from 1, in the order of PoolStarts.
        screen.jackpot =
            FindJackpotMode(CountJackpotSymbols(Tables(), CPellomarResult::kJackpotTypes, result));
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CPellomarResult result;
        static_cast<SlotScreen&>(result) = screen;
        result.jackpotMode = screen.jackpot;
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<PellomarTitle>();
}

}  // namespace pellomar
