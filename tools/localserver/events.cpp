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

Json NoHotTime(Call&) {
    return Success().Set("tt", 0);
}

Json NoOffers(Call&) {
    return Success().Set("hottimeList", Json::Array());
}

constexpr std::array kOperations = {
    Operation{"tm/tmc.do", Caller::Player, NoTournament},
    Operation{"tm/tminfo.do", Caller::Player, NoTournamentInfo},
    Operation{"prom/hott.do", Caller::Player, NoHotTime},
    Operation{"prom/hotsp.do", Caller::Player, NoOffers},
};

}  // namespace

std::span<const Operation> EventOperations() {
    return kOperations;
}
