/*
 * Judges line wins and a series started by special symbols, and turns a wheel for a bonus. Judge
 * settles the specials before it calls ProcessGameResult, so the result passed on already has a
 * free spin's score. AddBonus leaves the wheel's stop in `extra`, from which Write fills the bonus
 * fields.
 */
#include "titles/zorvel/rules.h"

#include <algorithm>
#include <array>

#include "titles/slot_title.h"

namespace {

constexpr int kSpecialsForSpins = 3, kSpinsForWheel = 3;
constexpr std::array kFreeGames = {8, 10, 15};  // for three, four and more

// Each of the wheel's places is as likely as the others. 1000 and 2000 are its jackpots.
constexpr std::array kWheel = {150, 500, 50,  400, 35,  100, 2000, 50,  150, 80,
                               300, 30,  250, 40,  150, 75,  1000, 100, 50,  350};
constexpr int kSmallJackpot = 1000, kGreatJackpot = 2000;

class ZorvelTitle : public SlotTitle {
  public:
    ZorvelTitle() : SlotTitle(38, "zorvel", kZorvelTables) {}

    std::vector<int> PoolStarts() const override { return {250, 100}; }

  private:
    int HeldSymbol() const override { return CZorvelResult::kSpecialSymbol; }

    void Judge(DealtScreen& screen) const override {
        CZorvelResult result;
        static_cast<SlotScreen&>(result) = screen;
        int specials = result.CountSymbol(CZorvelResult::kSpecialSymbol);
        if (screen.isFreespin) {
            // In a series the specials score only when the held cells have changed. The result was
            // copied from the screen earlier, so the score has to be set in both.
            if (result.oldFreespinMask != result.newFreespinMask)
                screen.winCredit = result.winCredit =
                    Tables().scores[CZorvelResult::kSpecialSymbol].GetScore(specials);
        } else if (specials >= kSpecialsForSpins) {
            size_t more = size_t(specials - kSpecialsForSpins);
            // Three specials take index 0 and 8 games, four take 10, and five or more stop at the
            // last entry, 15.
            screen.freeGameCount = kFreeGames[std::min(more, kFreeGames.size() - 1)];
        }
        ProcessGameResult(Tables(), 1, result);
        screen.jackpot = result.jackpotMode;
        // A free spin keeps its special score alone; the wins in listWin are added only outside a
        // series.
        if (screen.isFreespin) return;
        for (const CZorvelWinInfo& win : result.listWin)
            screen.winCredit += win.winCredit;
    }

    // A turn of the wheel. `extra` holds where it stops.
    void AddBonus(DealtScreen& screen, bool, std::mt19937_64& random) const override {
        if (std::ranges::count(screen.symbols, CZorvelResult::kSpinSymbol) < kSpinsForWheel) return;
        // A score's chance is how often it is listed: 150 has 3 of the 20 places, each jackpot
        // one.
        int score = kWheel[random() % kWheel.size()];
        screen.extra = {score};
        screen.bonusJackpot = score == kGreatJackpot   ? CZorvelResult::JACKPOT_GRAND
                              : score == kSmallJackpot ? CZorvelResult::JACKPOT_MAJOR
                                                       : 0;
        // A jackpot place pays no credits as a bonus: 1000 sets only JACKPOT_MAJOR, while 350
        // becomes the bonus.
        if (screen.bonusJackpot == 0) screen.bonus = score;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CZorvelResult result;
        static_cast<SlotScreen&>(result) = screen;
        result.winCredit += screen.bonus;
        result.bonusCredit = screen.bonus;
        if (!screen.extra.empty()) result.bonusScore = int(screen.extra[0]);
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeZorvel() {
    return std::make_unique<ZorvelTitle>();
}
