/*
 * Runs a five-reel title in which a wild may cover two neighbouring reels. Shape writes the wilds
 * straight into the symbols, so Judge treats them like dealt ones. Write finds the pair again from
 * the symbols, as Shape leaves no other record of it.
 */
#include "titles/orvani/rules.h"

#include <algorithm>

#include "titles/slot_title.h"

namespace orvani {

namespace {

constexpr int kWild = 0;
constexpr int kReels = 5;

// The left one of two neighbouring reels that hold nothing but wilds; -1 without such a pair.
int FindWildPair(const std::vector<int>& symbols) {
    // Cells run row by row, so those of one reel lie kReels apart: reel 1 has cells 1, 6, 11 and
    // so on.
    auto isWild = [&](int reel) {
        for (size_t cell = size_t(reel); cell < symbols.size(); cell += kReels)
            if (symbols[cell] != kWild) return false;
        return true;
    };
    for (int left = 0; left < kReels - 1; left++)
        if (isWild(left) && isWild(left + 1)) return left;
    return -1;
}

class OrvaniTitle : public SlotTitle {
  public:
    OrvaniTitle() : SlotTitle(kOrvaniTables) {}

  private:
    // Now and then a wild covers two whole reels, in free spins more often.
    void Shape(DealtScreen& screen, std::mt19937_64& random) const override {
        unsigned oneIn = screen.isFreespin ? 5 : 30;
        if (random() % oneIn != 0) return;
        // From 0 to 3, so that there is a reel to the right.
        int left = int(random() % (kReels - 1));
        for (size_t cell = 0; cell < screen.symbols.size(); cell++) {
            int reel = int(cell) % kReels;
            if (reel == left || reel == left + 1) screen.symbols[cell] = kWild;
        }
    }

    void Judge(DealtScreen& screen) const override {
        COrvaniResult result{screen};
        AddWins(result, screen);
        // A free-spin symbol that Shape has covered with a wild is gone and doesn't count.
        auto count = std::ranges::count(screen.symbols, COrvaniResult::kFreespinSymbol);
        // Three symbols give 10 free games, four give 15.
        if (count >= 3) screen.freeGameCount = 5 * (int(count) - 1);
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        COrvaniResult result{screen};
        result.expandReelIndex = FindWildPair(screen.symbols);
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<OrvaniTitle>();
}

}  // namespace orvani
