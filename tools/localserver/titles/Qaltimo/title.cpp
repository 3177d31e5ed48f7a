/*
 * Decides whether a win comes with a shoot-out that multiplies it. Shape evaluates the screen and
 * may put a multiplier into `extra`; Judge evaluates again and applies it to the line wins. Write
 * goes through Complete as Judge does, so the multiplier sent is the one that was paid.
 */
#include <array>

#include "titles/qaltimo/rules.h"
#include "titles/slot_title.h"

namespace qaltimo {

namespace {

// `extra` holds the multiplier of a screen that has a shoot-out, and is empty otherwise.
class QaltimoTitle : public SlotTitle {
  public:
    QaltimoTitle() : SlotTitle(kQaltimoTables) {}

  private:
    static constexpr unsigned kShootOutPercent =
        27;  // Of the paid wins with a wild; free ones always have one.
    // Repeats set the odds: 2 comes up six times in 15, 10 only once.
    static constexpr std::array kLikelyValues = {1, 1, 2, 2, 2, 2, 2, 2, 3, 3, 3, 3, 5, 5, 10};

    size_t WishedExtras() const override { return 1; }

    void Shape(DealtScreen& screen, std::mt19937_64& random) const override {
        if (!screen.isFreespin && random() % 100 >= kShootOutPercent) return;
        // Without a wild in a winning line, `extra` stays as it is.
        if (WinsWithWild(Evaluate(screen))) screen.extra = {kLikelyValues[random() % kLikelyValues.size()]};
    }

    void Judge(DealtScreen& screen) const override {
        const CQaltimoResult result = Evaluate(screen);
        // A line win of 20 with a multiplier of 5 adds 100.
        for (const LineWin& win : result.listWin)
            screen.winCredit += win.winCredit * result.multipler;
        screen.freeGameCount = result.freeGameCount;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        WriteResult(Complete(screen), values);
    }

    static CQaltimoResult Complete(const DealtScreen& screen) {
        CQaltimoResult result{{screen}};
        // With an empty `extra` the result keeps its own initial multipler.
        result.multiplerOn = !screen.extra.empty();
        if (result.multiplerOn) result.multipler = int(screen.extra.front());
        return result;
    }

    CQaltimoResult Evaluate(const DealtScreen& screen) const {
        CQaltimoResult result = Complete(screen);
        ProcessGameResult(Tables(), 1, result);
        return result;
    }

    static bool WinsWithWild(const CQaltimoResult& result) {
        // Bit n of paylineMask stands for cell n.
        for (size_t cell = 0; cell < result.symbols.size(); cell++)
            if (result.paylineMask >> cell & 1 && result.symbols[cell] == CQaltimoResult::kWild) return true;
        return false;
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<QaltimoTitle>();
}

}  // namespace qaltimo
