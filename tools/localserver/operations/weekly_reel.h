#pragma once

#include <string_view>

#include "base/json.h"

struct Call;

// Kept by the day on which it was done; the calendar and the weekly reel share it.
inline constexpr std::string_view kCheckIn = "checkin";

bool IsCheckInDue(const Call& call);

// What the check-in is this week, as its test answers it: the calendar, or the reel with the days so far.
void AddCheckInKind(Call& call, Json& answer);
