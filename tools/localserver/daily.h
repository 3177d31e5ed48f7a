#pragma once

#include <string_view>

#include "operation.h"

// Help for what a player gets once a day, once in a while, or once for each serial.

inline constexpr int64_t kSecondsOfDay = 86'400;
int64_t DayNumber(const Call& call);  // counts up; the missions' serial and the lottery's

// Free spins, rolls and tickets. Players of a script get them only when it says so ("player presents 1"), so
// that no popup comes in its way.
bool HasPresents(const Call& call);
bool IsDueToday(const Call& call, std::string_view present);
void MarkTaken(const Call& call, std::string_view present);

double SecondsSince(const Call& call, const Json& ticks);

// A request that names what it is about: when it is repeated, because its answer was lost, it gets the first
// success again and books nothing.
Json AnswerOnce(Call& call, std::string_view subject, Json (*answer)(Call& call));

// Plays that were won elsewhere. Each is kept until it is played.
void GiveWonPlay(const Call& call, std::string_view kind);
bool UseWonPlay(const Call& call, std::string_view kind);  // false when there is none

// Bonus games name a serial that was fetched before.
int64_t IssueSerial(const Call& call);
Json PlayOnce(Call& call, Json (*play)(Call& call));
