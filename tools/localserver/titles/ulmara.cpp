/*
 * Pays the line wins of a screen and may pay them again several times. Judge sums the lines into
 * winCredit, AddBonus draws the repeats into `extra` and adds their pay to the bonus, and Write
 * works out each repeat again from the same `extra`. Both go through RepeatWin, so the reported
 * repeats agree with the bonus.
 */
#include "titles/ulmara/rules.h"

#include <array>

#include "titles/slot_title.h"

namespace {

constexpr size_t kMostRepeats = 12;
constexpr unsigned kRepeatPercent = 35, kMultiplerPercent = 25;

// As often as each stands on the machine's wheel.
constexpr std::array kMultiplers = {2, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 5, 5, 10};

class UlmaraTitle : public SlotTitle {
  public:
    UlmaraTitle() : SlotTitle(30, "Ulmara", kUlmaraTables) {}

  private:
    void Judge(DealtScreen& screen) const override {
        CUlmaraResult result;
        result.symbols = screen.symbols;
        ProcessGameResult(Tables(), 1, result);
        for (const LineWin& win : result.listWin)
            screen.winCredit += win.winCredit;
    }

    // A win may be paid again and again. `extra` holds each repeat's multipler, 0 for none.
    void AddBonus(DealtScreen& screen, bool wanted, std::mt19937_64& random) const override {
        if (screen.winCredit == 0) return;
        // A wanted bonus is fixed, not drawn: one plain repeat and one times five, so a win of 100
        // brings 100 + 500 = 600.
        if (wanted) screen.extra = {0, 5};
        // Each further repeat needs a new draw below 35, and the first miss ends the row.
        while (!wanted && screen.extra.size() < kMostRepeats && random() % 100 < kRepeatPercent) {
            bool isMultiplied = random() % 100 < kMultiplerPercent;
            screen.extra.push_back(isMultiplied ? kMultiplers[random() % kMultiplers.size()] : 0);
        }
        for (int64_t multipler : screen.extra)
            screen.bonus += RepeatWin(screen, multipler);
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CUlmaraResult result;
        static_cast<SlotScreen&>(result) = screen;
        for (int64_t multipler : screen.extra)
            result.repeatInfo.push_back({int(multipler), RepeatWin(screen, multipler)});
        result.repeatStep = int(std::min<size_t>(screen.extra.size(), 2));
        WriteResult(result, values);
    }

    // A plain repeat is kept as 0 but counts as 1 here, so it pays the win once more and not
    // nothing.
    static int64_t RepeatWin(const DealtScreen& screen, int64_t multipler) {
        return screen.winCredit * std::max<int64_t>(multipler, 1);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeUlmara() {
    return std::make_unique<UlmaraTitle>();
}
