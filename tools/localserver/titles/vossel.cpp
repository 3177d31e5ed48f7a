/*
 * Leaves the rules to ProcessGameResult and brings its findings back to the screen. Judge hands
 * over the symbols alone and takes the line wins, the jackpot and the free games from the result;
 * Write starts from the whole screen, which carries them by then.
 */
#include "titles/vossel/rules.h"

#include "titles/slot_title.h"

namespace {

class VosselTitle : public SlotTitle {
  public:
    VosselTitle() : SlotTitle(7, "Vossel", kVosselTables) {}

    // Nine points, then five, six, seven and eight.
    std::vector<int> PoolStarts() const override { return {1000, 5, 15, 50, 250}; }

  private:
    bool ChoosesSeries() const override { return true; }

    void Judge(DealtScreen& screen) const override {
        CVosselResult result;
        result.symbols = screen.symbols;
        ProcessGameResult(Tables(), 1, result);
        // The line wins are added to what the screen holds, while the jackpot and the free games
        // replace it.
        for (const LineWin& win : result.listWin)
            screen.winCredit += win.winCredit;
        screen.jackpot = result.jackpotMode;
        screen.freeGameCount = result.freeGameCount;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CVosselResult result;
        static_cast<SlotScreen&>(result) = screen;
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeVossel() {
    return std::make_unique<VosselTitle>();
}
