/*
 * Judges line wins, a series started by special symbols, and a wheel that can turn both inside and
 * outside the series. In a series Shape draws the wheel's place first and Judge pays it; outside,
 * AddBonus draws and pays in one go. Either way the place travels in `extra` from DrawPlace to
 * PayWheel and on to Write, so the draw has to come before the payment.
 */
#include "titles/zorvel/rules.h"

#include <algorithm>
#include <array>
#include <bit>

#include "titles/slot_title.h"

namespace zorvel {

namespace {

constexpr int kSpecialsForSpins = 3, kSpinsForWheel = 3;
constexpr std::array kFreeGames = {8, 10, 15};          // for three, four and more
constexpr int kNewSpecialsForMore = 5, kMoreGames = 3;  // within a series

// Each of the wheel's places is as likely as the others. 1000 and 2000 are its jackpots.
constexpr std::array kWheel = {150, 500, 50,  400, 35,  100, 2000, 50,  150, 80,
                               300, 30,  250, 40,  150, 75,  1000, 100, 50,  350};
constexpr int kSmallJackpot = 1000, kGreatJackpot = 2000;

class ZorvelTitle : public SlotTitle {
  public:
    ZorvelTitle() : SlotTitle(kZorvelTables) {}

    std::vector<int> PoolStarts() const override { return {250, 100}; }

  private:
    int HeldSymbol() const override { return CZorvelResult::kSpecialSymbol; }

    bool HasBonusInSeries(const DealtScreen&) const override { return true; }

    // Only the held cells decide whether a free spin's wheel turns, so its place is drawn beforehand.
    void Shape(DealtScreen& screen, std::mt19937_64& random) const override {
        if (screen.isFreespin) DrawPlace(screen, random);
    }

    void Judge(DealtScreen& screen) const override {
        CZorvelResult result;
        static_cast<SlotScreen&>(result) = screen;
        int specials = result.CountSymbol(CZorvelResult::kSpecialSymbol);
        if (screen.isFreespin) {
            // Specials score in a series only when the held cells have changed. Both copies are
            // set, because the result was taken from the screen before the score was known.
            if (result.oldFreespinMask != result.newFreespinMask)
                screen.winCredit = result.winCredit =
                    Tables().scores[CZorvelResult::kSpecialSymbol].GetScore(specials);
            // Only cells that the old mask lacks count as landed: from 0b1 to 0b111111 there are
            // five, enough for three more games unless all cells are held.
            int landed = std::popcount(unsigned(result.newFreespinMask & ~result.oldFreespinMask));
            if (landed >= kNewSpecialsForMore && !result.HoldsAllCells()) screen.freeGameCount = kMoreGames;
            // Judge has no random source, so it can only pay a place that Shape has drawn.
            PayWheel(screen);
        } else if (specials >= kSpecialsForSpins) {
            size_t more = size_t(specials - kSpecialsForSpins);
            // The index stops at the last entry, so four specials give 10 games and six give 15,
            // as five do.
            screen.freeGameCount = kFreeGames[std::min(more, kFreeGames.size() - 1)];
        }
        ProcessGameResult(Tables(), 1, result);
        screen.jackpot = result.jackpotMode;
        // The line wins below belong to spins outside a series; a free spin keeps the score set
        // above.
        if (screen.isFreespin) return;
        for (const CZorvelWinInfo& win : result.listWin)
            screen.winCredit += win.winCredit;
    }

    // The unnamed flag has no effect, since the symbols alone decide whether the wheel turns.
    void AddBonus(DealtScreen& screen, bool, std::mt19937_64& random) const override {
        DrawPlace(screen, random);
        PayWheel(screen);
    }

    // `extra` holds where the wheel stops.
    static void DrawPlace(DealtScreen& screen, std::mt19937_64& random) {
        if (HasWheel(screen)) screen.extra = {kWheel[random() % kWheel.size()]};
    }

    static bool HasWheel(const DealtScreen& screen) {
        return std::ranges::count(screen.symbols, CZorvelResult::kSpinSymbol) >= kSpinsForWheel;
    }

    // Reads extra[0], so DrawPlace must have run before on a screen with enough wheel symbols.
    // Without enough of them `extra` is emptied, and Write then reports no stop.
    static void PayWheel(DealtScreen& screen) {
        if (!HasWheel(screen)) return screen.extra.clear();
        int64_t score = screen.extra[0];
        screen.bonusJackpot = score == kGreatJackpot   ? CZorvelResult::JACKPOT_GRAND
                              : score == kSmallJackpot ? CZorvelResult::JACKPOT_MAJOR
                                                       : 0;
        // A jackpot place leaves the bonus alone: 2000 sets only JACKPOT_GRAND, while 75 is paid
        // as 75.
        if (screen.bonusJackpot == 0) screen.bonus = score;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CZorvelResult result;
        static_cast<SlotScreen&>(result) = screen;
        // The written winCredit includes the wheel's bonus, which the screen keeps apart from the
        // win.
        result.winCredit += screen.bonus;
        result.bonusCredit = screen.bonus;
        if (!screen.extra.empty()) result.bonusScore = int(screen.extra[0]);
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<ZorvelTitle>();
}

}  // namespace zorvel
