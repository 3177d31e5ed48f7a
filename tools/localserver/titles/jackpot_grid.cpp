/*
 * Deals the grid titles: the client's rules find the wins and the jackpot, and the tables count
 * the free games from the symbols. The functions at the end make three titles that differ here
 * only in code and name.
 */
#include "rules/jackpot_grid_rules.h"
#include "titles/slot_title.h"

namespace {

// Wendrix, Tobrun and Yelbrin: the same rules, each with tables of its own.
class JackpotGridTitle : public SlotTitle {
  public:
    JackpotGridTitle(int gameCode, std::string name) : SlotTitle(gameCode, std::move(name), kGridTables) {}

    // Nine jackpot symbols, then five, six, seven and eight.
    std::vector<int> PoolStarts() const override { return {1000, 5, 15, 50, 250}; }

  private:
    void Judge(DealtScreen& screen) const override {
        CWendrixResult result;
        result.symbols = screen.symbols;
        ProcessGameResult(Tables(), 1, result);
        for (const GridWin& win : result.listWin)
            screen.winCredit += win.winCredit;
        // The number picks from PoolStarts, counted from 1: jackpot 3 takes the pool that began at
        // 15 total bets.
        screen.jackpot = result.jackpotMode;
        screen.freeGameCount = Tables().CountFreeGames(screen.symbols);
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CWendrixResult result{{screen}};
        // The dealt screen keeps its jackpot outside the part it shares with the result, so it is
        // copied by hand.
        result.jackpotMode = screen.jackpot;
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeWendrix() {
    return std::make_unique<JackpotGridTitle>(3, "wendrix");
}

std::unique_ptr<SlotTitle> MakeTobrun() {
    return std::make_unique<JackpotGridTitle>(34, "tobrun");
}

std::unique_ptr<SlotTitle> MakeYelbrin() {
    return std::make_unique<JackpotGridTitle>(37, "yelbrin");
}
