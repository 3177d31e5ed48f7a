/*
 * Makes an ExpandingTitle with its default tables and rule.
 */
#include "titles/expanding.h"

namespace istrada {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<ExpandingTitle>();
}

}  // namespace istrada
