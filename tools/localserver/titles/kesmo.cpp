/*
 * Deals a title whose rules find wins and jackpot, while the tables count free games; the base
 * class writes the screen.
 */
#include "titles/kesmo/rules.h"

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
        // Counted from 1 in the order of PoolStarts: 2 takes the pool that began at 10 total bets.
        screen.jackpot = result.jackpotMode;
        screen.freeGameCount = Tables().CountFreeGames(screen.symbols);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeKesmo() {
    return std::make_unique<KesmoTitle>();
}
