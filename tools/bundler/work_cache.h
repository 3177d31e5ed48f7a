#pragma once

#include <functional>
#include <string>
#include <string_view>

// Drawing, composing and encoding take most of the bundler's time, and a change to what all bundles share
// leaves nearly all of it the same. So their results are kept in the folder that CASINO_BUNDLER_CACHE names.
//
// Gives what `make` made of the same input before, with the same bundler; else calls it. An empty result
// stands for a failure and is not kept.
std::string Recall(std::string_view input, const std::function<std::string()>& make);
