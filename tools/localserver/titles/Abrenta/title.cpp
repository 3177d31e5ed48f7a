/*
 * Judges a screen in two steps: AddWins works out the wins, then the number of free-spin symbols
 * in the result decides the free games.
 */
#include "titles/abrenta/rules.h"

#include "titles/slot_title.h"

namespace abrenta {

namespace {

class AbrentaTitle : public SlotTitle {
  public:
    AbrentaTitle() : SlotTitle(kAbrentaTables) {}

  private:
    void Judge(DealtScreen& screen) const override {
        CAbrentaResult result{screen};
        AddWins(result, screen);
        // Three symbols give 10 free games, four give 15.
        if (result.freespinSymbolCount >= 3) screen.freeGameCount = 5 * (result.freespinSymbolCount - 1);
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<AbrentaTitle>();
}

}  // namespace abrenta
