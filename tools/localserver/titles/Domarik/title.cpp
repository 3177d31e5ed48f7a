/*
 * Makes a plain WexmoorTitle, without tables or rules of its own.
 */
#include "titles/wexmoor.h"

namespace domarik {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<WexmoorTitle>();
}

}  // namespace domarik
