#pragma once

#include <string_view>

// Whether an inquiry can be answered to this address.
bool IsMailAddress(std::string_view text);
