/*
 * Keeps a list of tournaments the player scored in, in memory and in the preferences, and works
 * through it until the prizes are settled. Update picks a contest that is over, first asks for the
 * place and, on a later call, claims the prize; a place outside the first three or a paid prize
 * removes the entry. Changes to what is stored are written by Store, so that Resume can go on
 * after a restart.
 */
#include "gamedata/tournament_prizes.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "engine/preferences.h"
#include "gamedata/tournament_manager.h"
#include "net/account_info.h"
#include "net/server_time_manager.h"

namespace {

constexpr int kPlaces = 3;
constexpr float kPause = 1, kLongPause = 10;  // the second when no panel waits for it

std::string GetKey() {
    return Format("tournaments.{0}", CAccountInfo::GetInstance().gameKey);
}

CTournamentManager& Tournament() {
    return CTournamentManager::GetInstance();
}

}  // namespace

// The other fields start anew in each session, so after a restart the place is asked for again
// before a claim.
const RecordType TournamentPrizes::Contest::kRecord{"TournamentContest",
                                                    {{"tournament", &Contest::tournament},
                                                     {"end", &Contest::end},
                                                     {"sessionsTried", &Contest::sessionsTried}}};

const RecordType TournamentPrizes::StoredContests::kRecord{"TournamentContests",
                                                           {{"contests", &StoredContests::contests}}};

TournamentPrizes& TournamentPrizes::GetInstance() {
    static TournamentPrizes instance;
    return instance;
}

void TournamentPrizes::Resume() {
    const std::string text = Preferences::Get().GetText(GetKey());
    if (text.empty()) return;
    // Text that cannot be read gives an empty list, and Store then deletes it.
    mContests = CreateFromJson<StoredContests>(text).value_or(StoredContests()).contests;
    std::erase_if(mContests,
                  [](const Contest& contest) { return contest.sessionsTried >= kMostSessionsTried; });
    Store();
}

void TournamentPrizes::Follow(int tournament) {
    if (IsFollowing(tournament)) return;
    const DateTime now = CServerTimeManager::GetInstance().GetCurrentServerTime();
    // The end is kept in server time because IsOver may have to judge it later without the
    // manager's clock: with 90 seconds left it is now plus 90.
    const DateTime end = now.PlusSeconds(double(Tournament().GetRemainedTournamentTime()));
    mContests.push_back({.tournament = tournament, .end = end.Ticks()});
    Store();
}

bool TournamentPrizes::IsFollowing(int tournament) const {
    return std::ranges::count(mContests, tournament, &Contest::tournament) > 0;
}

bool TournamentPrizes::IsBusy() const {
    return std::ranges::any_of(mContests, &Contest::IsOver);
}

// After a restart nothing is known of a tournament until its panel opens.
bool TournamentPrizes::Contest::IsOver() const {
    // The manager's clock goes first, as an answer can stop it before the stored end.
    if (tournament == Tournament().GetTournamentId()) return !Tournament().IsRunning(tournament);
    return CServerTimeManager::GetInstance().GetCurrentServerTime().Ticks() >= end;
}

void TournamentPrizes::Update(float seconds) {
    if (Tournament().IsEnding()) return;
    for (Contest& contest : mContests) {
        if (!contest.IsOver()) continue;
        contest.pause -= seconds;
        if (contest.pause > 0) continue;
        // Counted once a session and stored before the request, so a session that dies while
        // waiting still counts.
        if (!std::exchange(contest.isTried, true)) {
            ++contest.sessionsTried;
            Store();
        }
        contest.pause = contest.tournament == Tournament().GetTournamentId() ? kPause : kLongPause;
        return contest.place > 0 ? Claim(contest) : AskResult(contest.tournament);
    }
}

// The server needs a moment to count the last scores.
void TournamentPrizes::AskResult(int tournament) {
    auto take = [this, tournament](bool success, int place) {
        // Looked up again by id, since the list may have changed while the call ran.
        Contest* contest = Find(tournament);
        if (!success || !contest) return;
        if (place < 1 || place > kPlaces) return Drop(tournament);
        contest->place = place;
        // The claim need not wait out the pause.
        contest->pause = 0;
    };
    Tournament().LoadFinalResult(tournament, OnRequestResult2::Process(take));
}

void TournamentPrizes::Claim(Contest& contest) {
    // The server may have paid it in an earlier session.
    if (!std::exchange(contest.isClaimed, true) && contest.sessionsTried > 1) Ledger::ExpectRepeat();
    // The contest is copied because its entry in the list may move or vanish before the answer.
    auto take = [this, contest](bool success, Reward reward) {
        if (success) return OnPrize(contest, std::move(reward));
        LogWarn("The claim of a tournament prize failed and is repeated.");
    };
    Tournament().GetTMReward(contest.tournament, OnReward::Process(take));
}

// The server's own count of wins holds one of an earlier session.
void TournamentPrizes::OnPrize(Contest contest, Reward reward) {
    // The entry goes before the listener runs, so that IsBusy no longer counts it there.
    Drop(contest.tournament);
    if (contest.place == 1 && contest.sessionsTried == 1) Tournament().IncTotalWinCount();
    mListener(contest.place, std::move(reward));
}

TournamentPrizes::Contest* TournamentPrizes::Find(int tournament) {
    auto found = std::ranges::find(mContests, tournament, &Contest::tournament);
    return found == mContests.end() ? nullptr : &*found;
}

void TournamentPrizes::Drop(int tournament) {
    std::erase_if(mContests, [=](const Contest& contest) { return contest.tournament == tournament; });
    Store();
}

void TournamentPrizes::Store() const {
    if (mContests.empty()) return Preferences::Get().Delete(GetKey());
    Preferences::Get().SetText(GetKey(), ToJson(StoredContests{mContests}).Dump());
}

void TournamentPrizes::Clear() {
    // The stored text stays, so that Resume can bring the list back.
    mContests.clear();
    mListener = {};
}
