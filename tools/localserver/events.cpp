#include <array>

#include "operation.h"

// Events that this server never holds. The game asks for them all the same.

namespace {

Json NoTournament(Call&) {
    return Success();
}

Json NoTournamentInfo(Call&) {
    constexpr const char* kSecondsToNext = "86400";
    return Success().Set("tmid", 0).Set("tmst", 0).Set("tmtm", kSecondsToNext);
}

constexpr std::array kOperations = {
    Operation{"tm/tmc.do", Caller::Player, NoTournament},
    Operation{"tm/tminfo.do", Caller::Player, NoTournamentInfo},
};

}  // namespace

std::span<const Operation> EventOperations() {
    return kOperations;
}
