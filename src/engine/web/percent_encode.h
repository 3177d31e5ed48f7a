#pragma once

#include <string>
#include <string_view>

// For form fields and file names: all but letters, digits and "-_.~" as "%2F".
std::string PercentEncode(std::string_view text);
