#include "steering.h"

#include <algorithm>
#include <utility>

namespace {

// Sent by the client's own clock. A fault that names no path waits for something that the player did.
bool IsBackground(std::string_view path) {
    return path == "cu.do" || path == "stat/comlog.do";
}

}  // namespace

Wish Steering::TakeWish() {
    return std::exchange(wish, {});
}

Fault Steering::TakeFault(std::string_view path) {
    auto found = std::ranges::find_if(faults, [&](const Fault& fault) {
        return fault.path.empty() ? !IsBackground(path) : fault.path == path;
    });
    if (found == faults.end()) return {};
    Fault fault = std::move(*found);
    faults.erase(found);
    return fault;
}
