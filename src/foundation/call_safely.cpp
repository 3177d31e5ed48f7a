/*
 * Puts the failure's text into the caller's format and logs it as an error.
 */
#include "foundation/call_safely.h"

#include "base/format.h"
#include "base/log.h"

void LogCallFailure(std::string_view format, std::string_view problem) {
    LogError(Format(format, problem));
}
