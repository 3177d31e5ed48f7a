#pragma once

#include <string>

// A message of the server for everybody.
struct CLiveNotice {
    int ntp = 0;  // its kind; the top bar shows 0 and 1
    std::string desc;
    bool IsDescValid() const { return !desc.empty(); }
};
