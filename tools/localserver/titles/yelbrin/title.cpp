/*
 * Hands out the shared jackpot grid as this namespace's title, without changes.
 */
#include "titles/jackpot_grid.h"

namespace yelbrin {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<JackpotGridTitle>();
}

}  // namespace yelbrin
