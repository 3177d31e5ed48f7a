#pragma once

#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <random>
#include <set>
#include <string>
#include <string_view>

#include "base/date_time.h"
#include "base/json.h"
#include "database.h"
#include "operation.h"
#include "player.h"
#include "sessions.h"
#include "steady_time.h"
#include "steering.h"
#include "titles/slot_title.h"

struct WorldSetup {
    std::string data;    // folder for the database; created when missing
    std::string tables;  // folder with a folder of tables for each title
    bool control = false;
    uint64_t seed = 0;  // 0: other outcomes on every run
};

// Everything that the server knows, without the network: accounts, sessions, titles and the wishes of the
// control interface. Requests are answered one after the other.
class ServerWorld {
  public:
    explicit ServerWorld(const WorldSetup& setup);

    struct Answer {
        std::string body;
        Fault fault;  // what becomes of it on the way
    };
    // `time` is the game's own date, which counts only while the control interface is on.
    Answer Ask(std::string_view path, const std::map<std::string, std::string>& form,
               const std::string& time);

    // For the control interface: a command and its values, answered by a JSON object with "ok".
    bool HasControl() const { return mControl; }
    Json Control(std::string_view command, const Json& values);
    void NoteRequest(const std::string& path, std::string text);  // its fields as they came, for "sent"

    const SlotTitle* FindTitle(int64_t gameCode) const;
    const std::vector<std::unique_ptr<SlotTitle>>& Titles() const { return mTitles; }

    Database database;
    Players players;
    Sessions sessions;
    Steering steering;
    std::mt19937_64 random;

  private:
    Json Answered(std::string_view path, const std::map<std::string, std::string>& form,
                  const std::string& time);
    std::optional<Json> Identify(Caller caller, Call& call, std::optional<Player>& player);
    void NameOnce(std::string_view path);

    std::mutex mMutex;
    SteadyTime mTime;
    std::vector<std::unique_ptr<SlotTitle>> mTitles;
    std::set<std::string, std::less<>> mUnbuilt;
    bool mControl;
};
