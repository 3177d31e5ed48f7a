/*
 * Makes the title from its shared class and its own tables.
 */
#include "titles/kesmo.h"

namespace kesmo {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<KesmoTitle>(kKesmoTables);
}

}  // namespace kesmo
