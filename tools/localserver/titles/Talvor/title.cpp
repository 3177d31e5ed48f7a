#include "titles/talvor/rules.h"

#include "titles/slot_title.h"

namespace talvor {

namespace {

constexpr unsigned kShownOfThousand = 529;  // stops on a symbol
constexpr int kAllReels = 7, kBestClass = 7, kJackpotSymbol = 10;

// The segments of the wheel, and what they multiply the win with.
struct Segment {
    int symbol, times;
};
constexpr Segment kWheel[] = {{11, 1}, {12, 1},  {6, 1},  {7, 2}, {13, 2}, {8, 3},
                              {4, 3},  {14, 10}, {10, 5}, {9, 5}, {12, 1}, {13, 2}};

class TalvorTitle : public SlotTitle {
  public:
    TalvorTitle() : SlotTitle(kTalvorTables) {}

    std::vector<int> PoolStarts() const override { return {1000}; }

  private:
    // A script may name the mask of the reels that stop on a symbol, and the segment of the wheel.
    size_t WishedExtras() const override { return 2; }

    // A reel may stop between two symbols; the wheel is turned for each spin.
    void Shape(DealtScreen& screen, std::mt19937_64& random) const override {
        int shown = 0;
        for (int reel = 0; reel < kThreeReels; reel++)
            if (random() % 1000 < kShownOfThousand) shown |= 1 << reel;
        screen.extra = {shown, int64_t(random() % std::size(kWheel))};
    }

    static const Segment& WheelOf(const DealtScreen& screen) {
        return kWheel[screen.extra.empty() ? 0 : size_t(screen.extra[1]) % std::size(kWheel)];
    }

    static CTalvorResult Complete(const DealtScreen& screen) {
        CTalvorResult result;
        int64_t line[kThreeReels], shown = screen.extra.empty() ? kAllReels : screen.extra[0];
        for (int reel = 0; reel < kThreeReels; reel++)
            line[reel] = shown >> reel & 1 ? screen.symbols[size_t(ThreeReelScreen::CellOf(reel))] : -1;
        ReadPayline(line, shown, result);
        result.winCredit = screen.winCredit;
        result.hotTimeEnabled = screen.hotTimeEnabled;
        result.wheelSymbol = WheelOf(screen).symbol;
        result.jackpot = screen.jackpot > 0;
        return result;
    }

    void Judge(DealtScreen& screen) const override {
        CTalvorResult result = Complete(screen);
        ProcessGameResult(Tables(), 1, result);
        screen.winCredit = result.score * WheelOf(screen).times;
        if (result.rowNumber != kBestClass || result.wheelSymbol != kJackpotSymbol) return;
        screen.jackpot = 1;
        screen.winCredit = 0;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        WriteResult(Complete(screen), values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<TalvorTitle>();
}

}  // namespace talvor
