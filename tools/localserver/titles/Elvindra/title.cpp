/*
 * Leaves the play to ExpandingTitle, handing it the tables and the rule, and overrides only the
 * number of extra bet lines.
 */
#include "titles/elvindra/rules.h"
#include "titles/expanding.h"

namespace elvindra {

namespace {

class ElvindraTitle : public ExpandingTitle {
  public:
    ElvindraTitle() : ExpandingTitle(kElvindraTables, kElvindraRule) {}
    int ExtraBetLines() const override { return kExtraBetLines; }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<ElvindraTitle>();
}

}  // namespace elvindra
