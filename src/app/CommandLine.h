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
    std::filesystem::path data;  // empty keeps what is to outlive the run in memory only
    bool hasFolderForEachCopy = false;
    std::filesystem::path settings;
    std::string link;
    int width = 0, height = 0;
    bool isSizeGiven = false;

    // Or the code to end with, when the help has been printed or the words make no sense.
    static std::variant<CommandLine, int> Read(int count, char** words);

    // The program lies in bin/ of the folder that holds all it needs.
    static std::filesystem::path Home();
};

}  // namespace casino
