// What was asked for when the program was started.
#pragma once

#include <filesystem>
#include <optional>
#include <string>

namespace casino {

struct CommandLine {
    std::string scene;             // the start-up scene unless given
    std::filesystem::path script;  // empty for a player at the window
    std::optional<uint64_t> seed;
    std::filesystem::path data;  // empty keeps what is to outlive the run in memory only
    std::filesystem::path settings;
    int width = 1280, height = 720;

    static const char* const usage;

    // Throws std::invalid_argument with the word that makes no sense.
    static CommandLine Read(int count, char** words);

    // The program lies in bin/ of the folder that holds all it needs.
    static std::filesystem::path Home();
};

}  // namespace casino
