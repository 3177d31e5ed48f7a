/*
 * Makes its title from the shared jackpot grid and adds nothing of its own.
 */
#include "titles/jackpot_grid.h"

namespace tobrun {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<JackpotGridTitle>();
}

}  // namespace tobrun
