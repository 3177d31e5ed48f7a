#include "titles/kesmo/rules.h"

#include <algorithm>

#include "titles/slot_title.h"

namespace {

class KesmoTitle : public SlotTitle {
  public:
    KesmoTitle() : SlotTitle(32, "kesmo", kKesmoTables) {}

    // Five wilds, then six, seven, eight, nine and more points of sevens.
    std::vector<int> PoolStarts() const override { return {1000, 10, 20, 75, 400}; }

  private:
    void Judge(DealtScreen& screen) const override {
        CKesmoResult result{screen};
        ProcessGameResult(Tables(), 1, result);
        for (const CKesmoWinInfo& win : result.listWin)
            screen.winCredit += win.winCredit;
        screen.jackpot = result.jackpotMode;
        // The free-spin symbol's own row says how many it wins.
        auto count = std::ranges::count(screen.symbols, CKesmoResult::kFreespinSymbol);
        const SymbolScore& row = Tables().scores[CKesmoResult::kFreespinSymbol];
        if (count >= 3) screen.freeGameCount = row.GetScore(std::min(int(count), 5));
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeKesmo() {
    return std::make_unique<KesmoTitle>();
}
