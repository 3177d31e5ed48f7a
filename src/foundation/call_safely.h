#pragma once

#include <exception>
#include <string_view>

void LogCallFailure(std::string_view format, std::string_view problem);

// For calls into code of screens that must not take others down: a failure is logged and goes no further.
// "{0}" in the format is its text.
template <class F>
void CallSafely(std::string_view format, F&& call) {
    try {
        call();
    } catch (const std::exception& failure) {
        LogCallFailure(format, failure.what());
    }
}
