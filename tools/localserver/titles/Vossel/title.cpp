/*
 * Builds a PointsTitle from five numbers and adds no behaviour.
 */
#include "titles/points.h"

namespace vossel {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<PointsTitle>(std::vector{1000, 5, 15, 50, 250});
}

}  // namespace vossel
