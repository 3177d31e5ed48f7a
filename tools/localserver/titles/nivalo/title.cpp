/*
 * Deals a title whose scatters stay in place during free spins. Paid screens are judged by the
 * client's rules, with enough scatters opening a series; free spins skip those rules and pay for
 * scatters alone. Jackpots are pool numbers, which Spin turns into credits.
 */
#include "titles/nivalo/rules.h"

#include <algorithm>

#include "titles/slot_title.h"

namespace nivalo {

namespace {

class NivaloTitle : public SlotTitle {
  public:
    NivaloTitle() : SlotTitle(kNivaloTables) {}

    std::vector<int> PoolStarts() const override { return {1000, 200}; }

  private:
    static constexpr int kSeriesLength = 10;

    int HeldSymbol() const override { return CNivaloResult::kScatter; }

    void Judge(DealtScreen& screen) const override {
        int scatters = int(std::ranges::count(screen.symbols, CNivaloResult::kScatter));
        if (screen.isFreespin) return JudgeFreeSpin(scatters, screen);
        CNivaloResult result;
        static_cast<SlotScreen&>(result) = screen;
        AddWins(result, screen);
        if (result.smallJackpotMask != 0) screen.jackpot = CNivaloResult::JACKPOT_MAJOR;
        // Set on paid screens only, so a series is never prolonged from within.
        if (scatters >= CNivaloResult::kFewestScatters) screen.freeGameCount = kSeriesLength;
    }

    void JudgeFreeSpin(int scatters, DealtScreen& screen) const {
        // Scatters that were merely held pay nothing again. When a new one joins, the win is for
        // the whole count, old ones included.
        if (scatters < CNivaloResult::kFewestScatters || screen.oldFreespinMask == screen.newFreespinMask)
            return;
        screen.winCredit = Tables().scores[CNivaloResult::kScatter].GetScore(scatters);
        // The base class ends the series on such a screen too.
        if (screen.HoldsAllCells()) screen.jackpot = CNivaloResult::JACKPOT_GRAND;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CNivaloResult result;
        static_cast<SlotScreen&>(result) = screen;
        result.jackpotMode = screen.jackpot;
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<NivaloTitle>();
}

}  // namespace nivalo
