/*
 * Builds the title from ClassicTitle, with its own result type and tables.
 */
#include "titles/braskohot/rules.h"
#include "titles/classic.h"

namespace braskohot {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<ClassicTitle<CBraskoHotResult>>(kBraskoHotTables);
}

}  // namespace braskohot
