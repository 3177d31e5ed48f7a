#pragma once

#include <vector>

#include "base/record.h"
#include "net/request_result.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// Follows each tournament in which the player has points to its prize. When its time is over, it asks for the
// result and claims the prize until the server has answered, whatever becomes of the panel, the game and the
// app: the phone keeps the list.
class TournamentPrizes : public SessionData {
  public:
    static TournamentPrizes& GetInstance();

    void Resume();  // what earlier sessions of this account have left
    void Update(float seconds);
    void Follow(int tournament);
    bool IsFollowing(int tournament) const;
    bool IsBusy() const;  // a tournament is over, and its result or prize is still to come

    // Gets each prize with its place. One that nobody shows is booked as it comes.
    void SetListener(Callback<int, Reward> listener) { mListener = std::move(listener); }
    void Clear() override;

  private:
    struct Contest {
        int tournament = 0;
        int64_t end = 0;        // in ticks of the server's time
        int sessionsTried = 0;  // in which the server was asked, with this one
        bool isTried = false;   // in this session, as the next
        bool isClaimed = false;
        int place = 0;    // once it is known to bring a prize
        float pause = 0;  // seconds until it asks again

        bool IsOver() const;
        static const RecordType kRecord;
    };
    struct StoredContests {
        std::vector<Contest> contests;
        static const RecordType kRecord;
    };
    void AskResult(int tournament);
    void Claim(Contest& contest);
    void OnPrize(Contest contest, Reward reward);
    Contest* Find(int tournament);
    void Drop(int tournament);
    void Store() const;

    std::vector<Contest> mContests;
    Callback<int, Reward> mListener;
};

}  // namespace GAMEDATA
