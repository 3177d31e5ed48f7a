#include <algorithm>

#include "titles/brasko/rules.h"
#include "titles/classic.h"

namespace brasko {

namespace {

class BraskoTitle : public ClassicTitle<CBraskoResult> {
  public:
    BraskoTitle() : ClassicTitle(kBraskoTables) {}

  private:
    // A hot fruit sets all others of its kind on fire.
    CBraskoResult Complete(const DealtScreen& screen) const override {
        CBraskoResult result{{screen}, screen.symbols};
        for (int& symbol : result.swapSymbols) {
            int hot = symbol - kBraskoFruits;
            if (std::ranges::find(screen.symbols, hot) != screen.symbols.end()) symbol = hot;
        }
        return result;
    }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<BraskoTitle>();
}

}  // namespace brasko
