/*
 * Reads the top three from their short texts and rebuilds the rows around the player after his
 * score has changed. SortRanking puts his row and those of the top three he has reached into the
 * window, sorts it, and numbers it afresh from a first place worked out from the old numbers.
 */
#include "gamedata/tournament_ranking.h"

#include <algorithm>
#include <tuple>

#include "net/json_mng2.h"

const RecordType CTournamentRanking::kRecord{"CTournamentRanking",
                                             {{"userId", &CTournamentRanking::userId},
                                              {"userName", &CTournamentRanking::userName},
                                              {"tId", &CTournamentRanking::tId},
                                              {"score", &CTournamentRanking::score},
                                              {"gameKey", &CTournamentRanking::gameKey},
                                              {"ranking", &CTournamentRanking::ranking},
                                              {"tmspin", &CTournamentRanking::tmspin}}};

namespace {

constexpr int kBehindEqualScores = 1'000'000;

using Window = std::vector<CTournamentRanking>;

auto FindPlayer(Window& window, const std::string& userId) {
    return std::ranges::find(window, userId, &CTournamentRanking::userId);
}

void PlacePlayer(Window& window, const CTournamentRanking& me) {
    auto row = FindPlayer(window, me.userId);
    if (row != window.end()) {
        row->score = me.score;
        return;
    }
    window.push_back(me);
    // A million puts the new row behind the server's rows in a tie: at 500 points each, rank 12
    // sorts before 1,000,000.
    window.back().ranking = kBehindEqualScores;
}

// Whoever is reached brings those above along, so that the places stay whole.
void PlaceTop(Window& window, const CTournamentRanking& me, const TournamentTop& top) {
    for (size_t place = 0; place < top.size(); ++place) {
        if (!top[place] || top[place]->userId == me.userId) continue;
        auto row = FindPlayer(window, top[place]->userId);
        if (row != window.end()) {
            row->score = top[place]->score;
            continue;
        }
        // With a top of 900, 700 and 500 and a player at 720, the first is not reached, the second
        // brings the first along, and the third joins too, giving 900, 720, 700, 500.
        if (me.score < top[place]->score) continue;
        for (size_t above = 0; above <= place; ++above) {
            if (!top[above] || FindPlayer(window, top[above]->userId) != window.end()) continue;
            window.push_back(*top[above]);
            window.back().mHighOrder = place == 0;
        }
    }
}

// The window is sorted by now but still has its old numbers. If the player leads it and the row
// after him was 58, it starts at 57.
int FindFirstNumber(Window& window, const CTournamentRanking& me, const TournamentTop& top) {
    // Reaching the first one's score has brought that row in, so the window starts at 1 even in a
    // tie.
    if (window.size() == 1 || (top[0] && me.score >= top[0]->score)) return 1;
    if (window[0].userId != me.userId) return window[0].ranking;
    return top[0] && top[0]->userId == me.userId ? 1 : window[1].ranking - 1;
}

}  // namespace

std::optional<CTournamentRanking> ParseTopPlayer(std::string_view text, int tournamentId) {
    const CJSONMng2 json = CJSONMng2::Create(text);
    if (!json || json.GetInt("tid", -1) != tournamentId) return std::nullopt;
    return CTournamentRanking{.userId = json.GetString("id"),
                              .userName = json.GetString("nm"),
                              .tId = tournamentId,
                              .score = json.GetLong("sc", 0),
                              .gameKey = json.GetLong("gk", 0),
                              .ranking = json.GetInt("rk", 0),
                              .tmspin = json.GetInt("sp", 0)};
}

void SortRanking(Window& window, const CTournamentRanking& me, const TournamentTop& top) {
    PlacePlayer(window, me);
    PlaceTop(window, me, top);
    std::ranges::stable_sort(window, {}, [](const CTournamentRanking& row) {
        return std::tuple(-row.score, !row.mHighOrder, row.ranking);
    });
    // Must come before the loop, which overwrites the numbers it reads.
    int number = FindFirstNumber(window, me, top);
    for (CTournamentRanking& row : window)
        row.ranking = number++;
}
