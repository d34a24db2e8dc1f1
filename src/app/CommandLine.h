// What was asked for when the program was started.
#pragma once

#include <filesystem>
#include <string>
#include <variant>

#include "foundation/App.h"

namespace casino {

struct CommandLine {
    App::AppType app = App::AppType::KestravaMobile;
    bool usesRedesignedLobby = false;
    bool hasNotch = false;
    std::string scene;             // the start-up scene unless given
    std::filesystem::path script;  // empty for a player at the window
    uint64_t seed = 1;             // of a script
    bool simulatesTime = false;
    std::filesystem::path data;  // if empty, all is kept in memory only
    bool hasFolderForEachCopy = false;
    std::filesystem::path settings;
    std::string link;
    int width = 0, height = 0;
    bool isSizeGiven = false;

    // Gives the exit code instead when the help has been printed or the arguments make no sense.
    static std::variant<CommandLine, int> Read(int count, char** words);

    // The folder that holds all that the program needs. The program itself is in its bin/.
    static std::filesystem::path Home();
};

}  // namespace casino
