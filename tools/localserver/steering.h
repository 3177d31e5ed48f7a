#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "base/json.h"

// What the control interface has asked for, until it is used up.

// How the next paid spin ends.
struct Wish {
    enum Kind { Any, Free, Lose, Win, Screen };
    Kind kind = Any;
    int times = 0;             // Win: the smallest win of at least this many total bets
    bool more = false;         // with more free spins won inside, or with repeats of the win
    bool full = false;         // the series comes to hold every cell, in titles that hold any
    std::vector<int> symbols;  // Screen: by cell
};

// What happens to the next answer.
struct Fault {
    enum Kind { None, Late, Lost, Broken, Refused };
    Kind kind = None;
    double seconds = 0;  // Late
    int ret = 0;         // Refused
    std::string path;    // only for this operation; empty: whatever the player does next
};

// One value of the next answer that is other than the server would send it.
struct AnswerEdit {
    std::string key;            // "rc", or "ufblist/0/totalbonus" for one further inside
    std::optional<Json> value;  // none: the key is left out
    std::string path;           // as a fault's
};

// The client's row of the version list. The one in the game is 67.
struct ClientVersion {
    int number = 67;
    bool forced = false;
};

// A tournament for a script, and when it has begun: in seconds, 0 for none and for not yet.
struct TournamentWish {
    int64_t seconds = 0;
    int64_t begin = 0;
};

class Steering {
  public:
    Wish TakeWish();
    Fault TakeFault(std::string_view path);
    Json Edit(std::string_view path, Json answer);  // uses up all edits that wait for this operation

    Wish wish;
    std::vector<Fault> faults;
    std::vector<AnswerEdit> edits;
    std::map<std::string, std::string> lastRequests;       // by path, for scripts to look at
    std::map<std::string, int64_t, std::less<>> bookings;  // by path: requests that changed coins or rubies
    std::vector<std::string> missedDrops;  // keys that were to be left out of an answer that lacked them
    ClientVersion clientVersion;
    TournamentWish tournament;
};
