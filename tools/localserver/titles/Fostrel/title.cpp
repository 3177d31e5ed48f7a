/*
 * Builds a ClassicTitle from its own result type and tables.
 */
#include "titles/classic.h"
#include "titles/fostrel/rules.h"

namespace fostrel {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<ClassicTitle<CFostrelResult>>(kFostrelTables);
}

}  // namespace fostrel
