// The game on this machine: a window, a folder for everything it writes, and the address of its server.

#include <cstdio>
#include <filesystem>
#include <map>
#include <string>

#include "app/start_game.h"
#include "base/file.h"
#include "base/log.h"
#include "base/settings.h"
#include "engine/app.h"

// Gives 2 for words or a scene name that it can't use, and 1 when the folder or the app fails.
int main(int count, char** words) {
    std::filesystem::path programs = std::filesystem::canonical("/proc/self/exe").parent_path();
    // The content is found from the place of the program, the data from the folder in which it was
    // started.
    std::string data = "build/data/phone", server, scene, content = programs / "../content";
    std::map<std::string, std::string*> known = {
        {"--data", &data}, {"--server", &server}, {"--content", &content}, {"--scene", &scene}};
    // Options come in pairs of name and value. With "casino --data" alone, i is 1 and i + 1 equals
    // the count of 2, so the usage is printed instead of reading past the end. An option given
    // twice keeps its last value.
    for (int i = 1; i < count; i += 2) {
        auto option = known.find(words[i]);
        if (option == known.end() || i + 1 == count) {
            std::fprintf(stderr, "casino [--server ADDRESS] [--data DIR] [--content DIR] [--scene NAME]\n");
            return 2;
        }
        *option->second = words[i + 1];
    }
    // Comes before the log is opened, because the log lies in this folder.
    if (!MakeFolders(data)) {
        std::fprintf(stderr, "The folder \"%s\" can't be made. Name another one with --data.\n",
                     data.c_str());
        return 1;
    }
    OpenLog({.file = data + "/game.log", .verbose = !scene.empty()});  // those scenes answer in the log
    ReadSettingsFromEnvironment();
    // Comes after the environment is read, so that the address from the command line is applied
    // last.
    if (!server.empty()) UseServer(server);

    std::string error;
    if (!App::Open({.title = "Lumo Casino", .contentFolder = content, .dataFolder = data}, StartGame,
                   error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 1;
    }
    // Needs the opened app and the scenes that StartGame has added to it. The app is open by now,
    // so a wrong name has to close it before leaving.
    if (!scene.empty() && !StartInDeveloperScene(scene, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        App::Close();
        return 2;
    }
    App::Run();
    App::Close();
    return 0;
}
