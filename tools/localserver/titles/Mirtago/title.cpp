#include "titles/mirtago/rules.h"

#include "titles/slot_title.h"

namespace mirtago {

namespace {

constexpr unsigned kShownOfThousand = 720;  // stops on a symbol
constexpr int kAllReels = 7;
constexpr int kPureRows = 2;  // the first rows of the pay table are paid as they stand

class MirtagoTitle : public SlotTitle {
  public:
    MirtagoTitle() : SlotTitle(kMirtagoTables) {}

  private:
    // A script may name the mask of the reels that stop on a symbol.
    size_t WishedExtras() const override { return 1; }

    // A reel may stop between two symbols.
    void Shape(DealtScreen& screen, std::mt19937_64& random) const override {
        int shown = 0;
        for (int reel = 0; reel < kThreeReels; reel++)
            if (random() % 1000 < kShownOfThousand) shown |= 1 << reel;
        screen.extra = {shown};
    }

    static CMirtagoResult Complete(const DealtScreen& screen) {
        CMirtagoResult result{{screen}};
        result.reelMask = screen.extra.empty() ? kAllReels : int(screen.extra[0]);
        return result;
    }

    void Judge(DealtScreen& screen) const override {
        CMirtagoResult result = Complete(screen);
        ProcessGameResult(Tables(), 1, result);
        screen.winCredit = result.score;
        for (int reel = 0; reel < kThreeReels && result.rowNumber > kPureRows; reel++)
            if (result.CheckReelStatus(reel) && CMirtagoResult::IsMultiplier(result.GetSymbol(reel)))
                screen.winCredit *= result.GetSymbol(reel) - CMirtagoResult::kFirstMultiplier + 2;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        WriteResult(Complete(screen), values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<MirtagoTitle>();
}

}  // namespace mirtago
