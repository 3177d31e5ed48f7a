/*
 * Builds a PointsTitle from five numbers and adds no behaviour.
 */
#include "titles/points.h"

namespace carvello {

std::unique_ptr<SlotTitle> MakeTitle() {
    return std::make_unique<PointsTitle>(std::vector{1000, 10, 50, 100, 500});
}

}  // namespace carvello
