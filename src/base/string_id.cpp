/*
 * Fills the {0} of `ST_CON2` with the text of a problem.
 */
#include "base/string_id.h"

#include "base/format.h"

std::string CStringId::GetConString(std::string_view problem) {
    return Format(ST_CON2, problem);
}
