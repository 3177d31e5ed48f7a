#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/record.h"

// A player's place in the tournament.
struct CTournamentRanking {
    std::string userId;
    std::string userName;
    int tId = 0;
    int64_t score = 0;
    int64_t gameKey = 0;
    int ranking = 0;
    int tmspin = 0;
    bool mHighOrder = false;  // comes first among equal scores

    static const RecordType kRecord;
};

using TournamentTop = std::array<std::optional<CTournamentRanking>, 3>;

// The first three travel as texts with short keys. None when it belongs to another tournament.
std::optional<CTournamentRanking> ParseTopPlayer(std::string_view text, int tournamentId);

// The part of the ranking around the player, as the server sent it. `me` brings his present score: his row
// moves to where it belongs, and the first three join once he has reached them.
void SortRanking(std::vector<CTournamentRanking>& window, const CTournamentRanking& me,
                 const TournamentTop& top);
