#pragma once

#include <string>

#include "base/log.h"

// The developer scenes tell each result in the log: the callback's name, then "True" or "False".
inline std::string FlagLine(const std::string& what, bool flag) {
    return what + (flag ? " : True" : " : False");
}

inline void LogFlag(const std::string& what, bool flag) {
    LogInfo(FlagLine(what, flag));
}
