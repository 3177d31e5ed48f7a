/*
 * Makes an ExpandingTitle as it stands, with nothing passed in.
 */
#include "titles/expanding.h"

namespace kelvarn {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<ExpandingTitle>();
}

}  // namespace kelvarn
