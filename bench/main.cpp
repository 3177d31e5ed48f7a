// Plays the main screens and every title, and prints what their frames cost.
//   bench [SCRIPT]

#include <SDL.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "app/start_game.h"
#include "base/log.h"
#include "base/settings.h"
#include "engine/app.h"
#include "engine/sound/audio.h"
#include "frame_meter.h"
#include "pilot/child_process.h"
#include "pilot/player.h"
#include "pilot/script.h"
#include "pilot/server_process.h"

namespace {

using Lines = std::vector<ScriptLine>;

// Stands in when a "measure" line has no third word; "measure lobby 6" would pass 6 instead.
constexpr double kMostLayers = 4;

// False means that the line isn't one of the bench's own and goes on to the player. A "measure" or
// "reached" without a name falls through in the same way, so the player gets to judge it. The line
// must hold at least one word.
bool PlayOwnLine(const std::vector<std::string>& words, FrameMeter& meter) {
    if (words[0] == "measure" && words.size() > 1)
        meter.Measure(words[1], words.size() > 2 ? std::atof(words[2].c_str()) : kMostLayers);
    else if (words[0] == "reached" && words.size() > 1)
        meter.Reached(words[1]);
    else if (words[0] == "forget")
        meter.Forget();
    else
        return false;
    return true;
}

// False ends the run, because the loop in PlayRun stops at the first line that fails. The bench's
// own lines count as played and never reach the player.
bool PlayLine(const ScriptLine& line, Player& player, FrameMeter& meter) {
    meter.SetMoment(line.text);
    if (PlayOwnLine(line.words, meter)) return true;
    auto trouble = player.Play(line);
    if (trouble) player.TakePicture("failed");
    if (trouble)
        std::fprintf(stderr, "line %d: %s\n  %s\n", line.number, line.text.c_str(), trouble->c_str());
    return !trouble;
}

// One run of the game, to the next "restart" or the end.
[[noreturn]] void PlayRun(const Lines& lines, const std::string& data, const std::string& content,
                          const std::string& server) {
    FrameMeter meter;
    OpenLog({.file = data + "/game.log", .console = false});
    UseServer(server);
    std::string error;
    if (!App::Open({.contentFolder = content, .dataFolder = data + "/phone", .offscreen = true}, StartGame,
                   error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        _exit(1);
    }
    // Has to come before the audio device is opened, since SDL looks the driver up when its audio
    // starts.
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);  // sounds cost what they cost a player, but nobody hears them
    AudioDevice::Open();
    // The player asks for frames through this function and the meter plays them, so the frames
    // between two script lines are counted too. The meter keeps its own pace and ignores the
    // number it is handed.
    Player player("build/pictures", server, [&](float) { meter.Play(); });
    bool played = true;
    for (size_t i = 0; i < lines.size() && played; ++i)
        played = PlayLine(lines[i], player, meter);
    // _exit doesn't write out what stdio still holds, so table lines would be lost when the output
    // goes to a pipe or a file.
    std::fflush(stdout);
    _exit(played ? 0 : 1);
}

std::vector<Lines> SplitAtRestarts(const Lines& lines) {
    // Begins with one empty run so that back() exists before the first line. The lines "a,
    // restart, b" give the runs {a} and {b}; a "restart" at the very end adds an empty run, which
    // still opens the game.
    std::vector<Lines> runs(1);
    for (const ScriptLine& line : lines)
        if (line.words[0] == "restart")
            runs.emplace_back();
        else
            runs.back().push_back(line);
    return runs;
}

}  // namespace

int main(int count, char** words) {
    std::string error;
    const Lines lines = ReadScript(count > 1 ? words[1] : BENCH_SCRIPT, "", error);
    char folder[] = "/tmp/casino-bench-XXXXXX";
    const std::string programs = std::filesystem::canonical("/proc/self/exe").parent_path();
    const std::string content = programs + "/../content";
    ServerProcess server;
    // The order matters: mkdtemp writes the final name into `folder`, and the server's path is
    // built from it afterwards.
    if (lines.empty() || !mkdtemp(folder) ||
        !server.Start(programs + "/localserver", std::string(folder) + "/server", content, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 1;
    }
    FrameMeter::PrintHead();
    // The fork copies whatever stdio still holds, and each child would print the head again with
    // its own flush.
    std::fflush(stdout);
    bool allPlayed = true;  // a run that fails doesn't keep the others from being measured
    for (const Lines& run : SplitAtRestarts(lines)) {
        // Each run is a process of its own, so the game starts with fresh memory. The server and
        // the data folder stay the same, so a later run finds what earlier ones stored.
        pid_t game = ForkBoundChild();
        if (game == 0) PlayRun(run, folder, content, server.Address());
        int status = 0;
        // Waits before the next fork, so that two runs never compete for the machine. A run that a
        // signal ended has a status other than 0 as well and counts as failed.
        waitpid(game, &status, 0);
        allPlayed &= status == 0;
    }
    std::filesystem::remove_all(folder);
    return allPlayed ? 0 : 1;
}
