#pragma once

#include <cstdint>
#include <string>

class Database;
struct Call;

void CreateSpinTables(Database& database);
void ClearSpins(Database& database);

// The newest spin of the player's present game, and all that it won.
struct LastSpin {
    std::string name;  // empty when there is none
    int64_t won = 0;
};
LastSpin FindLastSpin(const Call& call, int64_t gameCode);
