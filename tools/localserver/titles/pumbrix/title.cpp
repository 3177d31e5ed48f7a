/*
 * Makes the title from Kesmo's class and its own tables.
 */
#include "titles/kesmo.h"
#include "titles/pumbrix/rules.h"

namespace pumbrix {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<KesmoTitle>(kPumbrixTables);
}

}  // namespace pumbrix
