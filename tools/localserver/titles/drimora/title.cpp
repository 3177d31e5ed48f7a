/*
 * Deals a title whose winning symbol stays in its cells while respins last. A paid screen with a
 * large enough win names the symbol and its cells; the base class then holds them from spin to
 * spin, and each spin that adds a cell earns another. A screen full of one symbol pays as a whole
 * instead of by its lines.
 */
#include "titles/drimora/rules.h"

#include <algorithm>

#include "titles/slot_title.h"

namespace drimora {

namespace {

// `bonusSymbol` is the one that a series holds.
class DrimoraTitle : public SlotTitle {
  public:
    DrimoraTitle() : SlotTitle(kDrimoraTables) {}

  private:
    static constexpr int kFewestForRespins = 7, kFirstRespins = 2;

    int HeldSymbolIn(const DealtScreen& screen) const override { return screen.bonusSymbol; }
    // Replaces the usual end at a full hold: only a fixed jackpot stops the series early.
    bool EndsSeries(const DealtScreen& screen) const override { return screen.isFixedJackpot; }

    void Judge(DealtScreen& screen) const override {
        CDrimoraResult result;
        static_cast<SlotScreen&>(result) = screen;
        ProcessGameResult(Tables(), 1, result);
        // Assigns the win and returns, so line wins aren't added and no more respins are given.
        if (result.FindCells(screen.symbols.front()).size() == screen.symbols.size()) {
            screen.winCredit = PayFullScreen(result);
            screen.isFixedJackpot = result.CheckJackpot();
            return;
        }
        for (const LineWin& win : result.listWin)
            screen.winCredit += win.winCredit;
        if (!screen.isFreespin) return AwardRespins(result, screen);
        // The cells are held before the screen is judged, so the masks differ just when a cell has
        // joined. DealSeries adds this one spin to its total.
        if (screen.newFreespinMask != screen.oldFreespinMask) screen.freeGameCount = 1;
    }

    // The jackpots are no pools: they pay as the screen's win.
    int PayFullScreen(const CDrimoraResult& result) const {
        // Modes count from 1, so mode 1 reads the first entry.
        if (result.CheckJackpot()) return kDrimoraJackpots[size_t(result.jackpotMode) - 1] * kStickyLines;
        return Tables().scores[size_t(result.symbols.front())].GetScore(int(result.symbols.size()));
    }

    // Of two symbols with seven cells each, the better one is held.
    static void AwardRespins(const CDrimoraResult& result, DealtScreen& screen) {
        auto most =
            std::ranges::max_element(result.listWin, {}, [](auto& win) { return win.winSymbols.size(); });
        // The test for an empty list must come first. Six cells win no respins; seven win two, and
        // their mask is what the first respin holds.
        if (most == result.listWin.end() || int(most->winSymbols.size()) < kFewestForRespins) return;
        screen.freeGameCount = kFirstRespins;
        screen.bonusSymbol = most->winSymbol;
        screen.newFreespinMask = most->GetWinSlotMask();
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CDrimoraResult result;
        static_cast<SlotScreen&>(result) = screen;
        result.freespinSymbolIndex = screen.bonusSymbol;
        WriteResult(result, values);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<DrimoraTitle>();
}

}  // namespace drimora
