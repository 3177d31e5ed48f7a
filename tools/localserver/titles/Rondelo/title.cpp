/*
 * Puts coins with an expand mode on the reels. Shape draws the modes into `extra`, and Complete
 * turns them into the mask and modes of the result. Judge and Write both go through Complete, so
 * what is paid and what is sent rest on the same modes.
 */
#include <array>

#include "titles/rondelo/rules.h"
#include "titles/slot_title.h"

namespace rondelo {

namespace {

// `extra` holds each reel's expand mode, -1 for one without a coin. It is empty for a screen without any.
class RondeloTitle : public SlotTitle {
  public:
    RondeloTitle() : SlotTitle(kRondeloTables) {}

  private:
    static constexpr size_t kCoinReels = 5;
    static constexpr unsigned kPaidCoinPercent = 9, kFreeCoinPercent = 14;  // These hold for each reel.
    // Mode 0 comes up three times in seven, the others once each.
    static constexpr std::array kLikelyModes = {0, 0, 0, 1, 2, 3, 4};

    size_t WishedExtras() const override { return kCoinReels; }

    void Shape(DealtScreen& screen, std::mt19937_64& random) const override {
        const unsigned percent = screen.isFreespin ? kFreeCoinPercent : kPaidCoinPercent;
        // A screen that gets no coin keeps five EXPAND_MODE_NONE, which Complete treats like an
        // empty `extra`.
        screen.extra.assign(kCoinReels, CRondeloResult::EXPAND_MODE_NONE);
        // At 9 percent a reel, about 38 percent of paid screens get at least one coin.
        for (int64_t& mode : screen.extra)
            if (random() % 100 < percent) mode = kLikelyModes[random() % kLikelyModes.size()];
    }

    void Judge(DealtScreen& screen) const override {
        CRondeloResult result = Complete(screen);
        AddWins(result, screen);
        screen.freeGameCount = Tables().CountFreeGames(screen.symbols);
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        WriteResult(Complete(screen), values);
    }

    static CRondeloResult Complete(const DealtScreen& screen) {
        CRondeloResult result{{screen}};
        for (size_t reel = 0; reel < screen.extra.size(); reel++) {
            if (screen.extra[reel] == CRondeloResult::EXPAND_MODE_NONE) continue;
            // Coins on reels 0 and 3 give a mask of 9.
            result.expandMask |= 1 << reel;
            result.expandModes[reel] = int(screen.extra[reel]);
        }
        return result;
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<RondeloTitle>();
}

}  // namespace rondelo
