/*
 * Makes a WexmoorTitle as it stands, with nothing passed in.
 */
#include "titles/wexmoor.h"

namespace wexmoor {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<WexmoorTitle>();
}

}  // namespace wexmoor
