/*
 * Its title is the shared jackpot grid as it stands, with no rules added here.
 */
#include "titles/jackpot_grid.h"

namespace wendrix {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<JackpotGridTitle>();
}

}  // namespace wendrix
