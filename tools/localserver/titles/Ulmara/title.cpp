#include "titles/ulmara/rules.h"

#include <array>

#include "titles/slot_title.h"

namespace ulmara {

namespace {

constexpr size_t kMostRepeats = 12;
constexpr unsigned kMultiplerPercent = 25;

// Before the repeats the lit run grows by 0, 1 or 2 arrows. A longer one is rarer, and wins more often.
constexpr std::array kStepPercent = {60, 28, 12};
constexpr std::array<unsigned, 3> kRepeatPercent = {30, 39, 46};

// As often as each stands on the machine's wheel.
constexpr std::array kMultiplers = {2, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 5, 5, 10};

class UlmaraTitle : public SlotTitle {
  public:
    UlmaraTitle() : SlotTitle(kUlmaraTables) {}

  private:
    void Judge(DealtScreen& screen) const override {
        CUlmaraResult result;
        result.symbols = screen.symbols;
        AddWins(result, screen);
    }

    // A win may be paid again and again. `extra` holds the run's growth, then each repeat's multipler or 0.
    void AddBonus(DealtScreen& screen, bool wanted, std::mt19937_64& random) const override {
        if (screen.winCredit == 0) return;
        screen.extra = wanted ? std::vector<int64_t>{2, 0, 5} : DrawRepeats(random);
        for (size_t i = 1; i < screen.extra.size(); i++)
            screen.bonus += RepeatWin(screen, screen.extra[i]);
    }

    static std::vector<int64_t> DrawRepeats(std::mt19937_64& random) {
        const size_t step =
            std::discrete_distribution<size_t>(kStepPercent.begin(), kStepPercent.end())(random);
        std::vector<int64_t> drawn = {int64_t(step)};
        while (drawn.size() <= kMostRepeats && random() % 100 < kRepeatPercent[step]) {
            bool isMultiplied = random() % 100 < kMultiplerPercent;
            drawn.push_back(isMultiplied ? kMultiplers[random() % kMultiplers.size()] : 0);
        }
        return drawn;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CUlmaraResult result;
        static_cast<SlotScreen&>(result) = screen;
        result.repeatStep = screen.extra.empty() ? 0 : int(screen.extra[0]);
        for (size_t i = 1; i < screen.extra.size(); i++)
            result.repeatInfo.push_back({int(screen.extra[i]), RepeatWin(screen, screen.extra[i])});
        WriteResult(result, values);
    }

    static int64_t RepeatWin(const DealtScreen& screen, int64_t multipler) {
        return screen.winCredit * std::max<int64_t>(multipler, 1);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<UlmaraTitle>();
}

}  // namespace ulmara
