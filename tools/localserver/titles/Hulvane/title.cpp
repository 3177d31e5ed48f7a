/*
 * Runs a title with a gauge that goes on from one series to the next through FillGauge's argument
 * and return value. Judge values a single screen, while FillGauge walks the series, notes the
 * gauge in `extra` and draws a jackpot whenever it is full. Write reads both back, so `extra` must
 * have been filled before it runs.
 */
#include "titles/hulvane/rules.h"

#include <algorithm>

#include "titles/slot_title.h"

namespace hulvane {

namespace {

// Every wild feeds the gauge, and several at once feed it more. When it is full it wins a jackpot and begins
// anew.
class HulvaneTitle : public SlotTitle {
  public:
    HulvaneTitle() : SlotTitle(kHulvaneTables) {}

    // Mega, minor, major and grand.
    std::vector<int> PoolStarts() const override { return {1000, 10, 30, 100}; }

  private:
    void Judge(DealtScreen& screen) const override {
        CHulvaneResult result;
        result.symbols = screen.symbols;
        AddWins(result, screen);
        screen.freeGameCount = result.freeGameCount;
    }

    int FillGauge(std::vector<DealtScreen>& series, int gauge, std::mt19937_64& random) const override {
        for (DealtScreen& screen : series) {
            int wilds = int(std::ranges::count(screen.symbols, CHulvaneResult::kWild));
            // One wild adds 2, two add 6 and three add 12; whatever goes beyond full is lost.
            gauge = std::min(gauge + wilds * (wilds + 1), CHulvaneResult::kFullGage);
            // Noted before the reset, so the screen that wins the jackpot shows a full gauge.
            screen.extra = {gauge};
            if (gauge < CHulvaneResult::kFullGage) continue;
            screen.jackpot = DrawJackpot(random);
            gauge = 0;
        }
        return gauge;
    }

    static int DrawJackpot(std::mt19937_64& random) {
        int place = int(random() % 1000);
        // Of 1000 places, 2 are mega, 18 grand, 120 major and the other 860 minor.
        return place < 2     ? CHulvaneResult::JACKPOT_MEGA
               : place < 20  ? CHulvaneResult::JACKPOT_GRAND
               : place < 140 ? CHulvaneResult::JACKPOT_MAJOR
                             : CHulvaneResult::JACKPOT_MINOR;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CHulvaneResult result;
        static_cast<SlotScreen&>(result) = screen;
        result.gageValue = int(screen.extra.front());
        result.jackpotMode = screen.jackpot;
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<HulvaneTitle>();
}

}  // namespace hulvane
