// Plays a script on the game without a window: a fresh player, a local server of its own, and a clock that
// runs as fast as the machine allows. A line "restart" kills the game and starts it again with the same
// player.

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>

#include "app/start_game.h"
#include "base/clock.h"
#include "base/file.h"
#include "base/log.h"
#include "base/settings.h"
#include "child_process.h"
#include "engine/app.h"
#include "foundation/missing_names.h"
#include "player.h"
#include "script.h"
#include "server_process.h"

namespace {

enum Outcome { kDone = 0, kFailed = 1, kRestart = 75 };

struct Options {
    std::string script, pictures = "build/pictures", data, programs;
    bool list = false;
};

// Where the next run of the game goes on, kept in a small file between the runs. The next script with the
// same player begins at its own first line, but at the time where this one ends.
struct Bookmark {
    size_t line = 0;
    double passed = 0;  // seconds since the player's first start
    int touches = 0;    // that a monkey has done in this line
};

const DateTime kStart = *DateTime::From(2026, 3, 4, 10);

std::string BookmarkFile(const Options& options) {
    return options.data + "/bookmark";
}

Bookmark ReadBookmark(const Options& options) {
    Bookmark mark;
    if (auto text = ReadFile(BookmarkFile(options)))
        std::sscanf(text->c_str(), "%zu %lf %d", &mark.line, &mark.passed, &mark.touches);
    return mark;
}

void WriteBookmark(const Options& options, Bookmark mark) {
    WriteFileAtomic(BookmarkFile(options), std::to_string(mark.line) + " " + std::to_string(mark.passed) +
                                               " " + std::to_string(mark.touches));
}

[[noreturn]] void EndRun(const Options& options, const Player& player, Outcome outcome) {
    if (options.list)
        for (const std::string& picture : player.Pictures())
            std::printf("  %s\n", picture.c_str());
    std::fflush(stdout);
    _exit(outcome);
}

// The last errors in a log.
std::vector<std::string> FindErrors(const std::string& log) {
    constexpr size_t kMost = 3;
    std::vector<std::string> errors;
    std::ifstream in(log);
    for (std::string line; std::getline(in, line);) {
        const size_t error = line.find("[error] ");
        if (error == std::string::npos) continue;
        if (!errors.empty() && line.ends_with(errors.back())) continue;  // written again
        if (errors.size() == kMost) errors.erase(errors.begin());
        errors.push_back(line.substr(error));
    }
    return errors;
}

// A name that a screen missed or an error of the game is often why a line fails.
void Report(const Options& options, const ScriptLine& line, const std::string& trouble) {
    const char* data = options.data.c_str();
    std::fprintf(stderr, "%s:%d: %s\n  %s\n", options.script.c_str(), line.number, line.text.c_str(),
                 trouble.c_str());
    if (line.words[0] != "names")  // which has told them
        for (const std::string& name : MissingNames::List())
            std::fprintf(stderr, "  Looked for and not found: %s\n", name.c_str());
    for (const char* log : {"/game.log", "/server/server.log"})
        for (const std::string& error : FindErrors(options.data + log))
            std::fprintf(stderr, "  %s\n", error.c_str());
    std::fprintf(stderr,
                 "  The screen is in %s/failed.png, the logs in %s/game.log and %s/server/server.log.\n",
                 options.pictures.c_str(), data, data);
}

// Such an operation loses coins when its answer is lost, though every line of the script held.
bool TellUnmarkedValue(const std::string& log, size_t start) {
    std::ifstream in(log);
    in.seekg(std::streamoff(start));
    for (std::string line; std::getline(in, line);) {
        if (!line.ends_with(".carriesValue")) continue;
        line.erase(0, line.rfind("] ") + 2);
        std::fprintf(stderr, "%s; the log is %s.\n", line.c_str(), log.c_str());
        return true;
    }
    return false;
}

// One run of the game, from the bookmark to the end, a "restart" or a failure. It ends without tidying up, as
// a phone ends an app.
[[noreturn]] void PlayRun(const Options& options, const std::vector<ScriptLine>& lines,
                          const std::string& server) {
    Bookmark mark = ReadBookmark(options);
    OpenLog({.file = options.data + "/game.log", .console = false});
    UseServer(server);
    Clock::UseManual(kStart);
    Clock::Advance(mark.passed);
    int64_t began = Clock::Ticks();

    AppOptions app{.contentFolder = options.programs + "/../content", .dataFolder = options.data + "/phone"};
    app.offscreen = app.manualClock = true;
    std::string error;
    if (!App::Open(app, StartGame, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        _exit(kFailed);
    }
    Player player(options.pictures, server);
    player.FollowLog(options.data + "/game.log");
    player.SetMonkeyTouches(mark.touches);
    auto keepPlace = [&](size_t line, int touches) {
        WriteBookmark(options, {line, mark.passed + double(Clock::Ticks() - began) / 1e7, touches});
    };
    auto restartAt = [&](size_t line) {
        keepPlace(line, player.MonkeyTouches());
        LogInfo("pilot: restart");
        EndRun(options, player, kRestart);
    };
    for (size_t i = mark.line; i < lines.size(); ++i) {
        if (lines[i].words[0] == "restart") restartAt(i + 1);
        if (auto trouble = player.Play(lines[i])) {
            player.TakePicture("failed");
            keepPlace(0, 0);
            Report(options, lines[i], *trouble);
            _exit(kFailed);
        }
        if (player.WantsRestart()) restartAt(i);
    }
    keepPlace(0, 0);
    EndRun(options, player, kDone);
}

int PlayScript(const Options& options, const std::vector<ScriptLine>& lines) {
    WriteBookmark(options, {.passed = ReadBookmark(options).passed});
    ServerProcess server;
    std::string error;
    if (!server.Start(options.programs + "/localserver", options.data + "/server",
                      options.programs + "/../content", error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return kFailed;
    }
    const std::string log = options.data + "/game.log";
    const size_t logStart = ReadFile(log).value_or("").size();
    int outcome = kRestart;
    while (outcome == kRestart) {
        pid_t run = ForkBoundChild();
        if (run == 0) PlayRun(options, lines, server.Address());
        int status = 0;
        waitpid(run, &status, 0);
        outcome = WIFEXITED(status) ? WEXITSTATUS(status) : kFailed;
        if (WIFSIGNALED(status))
            std::fprintf(stderr, "The game crashed; its log is in %s/game.log.\n", options.data.c_str());
    }
    if (outcome == kDone && TellUnmarkedValue(log, logStart)) return kFailed;
    return outcome;
}

// Each case has a fresh player and a server of its own.
int PlayCase(Options options, const std::string& caseName) {
    std::string error;
    std::vector<ScriptLine> lines = ReadScript(options.script, caseName, error);
    if (lines.empty()) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 2;
    }
    bool ownData = options.data.empty();
    if (ownData) {
        char folder[] = "/tmp/casino-XXXXXX";
        if (!mkdtemp(folder)) {
            std::fprintf(stderr, "There is no room for a run in /tmp.\n");
            return kFailed;
        }
        options.data = folder;
    }
    if (!ownData && !caseName.empty()) options.data += "/" + caseName;
    int outcome = PlayScript(options, lines);
    if (ownData && outcome == kDone) std::filesystem::remove_all(options.data);
    return outcome;
}

bool ReadOptions(int count, char** words, Options& options) {
    options.programs = std::filesystem::canonical("/proc/self/exe").parent_path();
    std::map<std::string, std::string*> known = {
        {"--script", &options.script}, {"--pictures", &options.pictures}, {"--data", &options.data}};
    for (int i = 1; i < count; ++i) {
        if (std::string(words[i]) == "--list") {
            options.list = true;
        } else if (auto option = known.find(words[i]); option != known.end() && i + 1 < count) {
            *option->second = words[++i];
        } else {
            return false;
        }
    }
    return !options.script.empty();
}

}  // namespace

int main(int count, char** words) {
    Options options;
    if (!ReadOptions(count, words, options)) {
        std::fprintf(stderr, "pilot --script FILE [--pictures DIR] [--data DIR] [--list]\n");
        return 2;
    }
    for (const std::string& caseName : ReadCases(options.script)) {
        const int outcome = PlayCase(options, caseName);
        if (outcome == kDone) continue;
        if (!caseName.empty()) std::fprintf(stderr, "  The case is \"%s\".\n", caseName.c_str());
        return outcome;
    }
    return kDone;
}
