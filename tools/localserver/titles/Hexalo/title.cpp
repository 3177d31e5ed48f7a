#include "titles/classic.h"
#include "titles/hexalo/rules.h"

namespace hexalo {

namespace {

class HexaloTitle : public ClassicTitle<CHexaloResult> {
  public:
    HexaloTitle() : ClassicTitle(kHexaloTables) {}

    // Five gold sevens, and five silver ones.
    std::vector<int> PoolStarts() const override { return {1000, 200}; }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<HexaloTitle>();
}

}  // namespace hexalo
