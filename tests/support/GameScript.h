// A script of tests/games: a game's own test, and its album. Velloran.play plays each Velloran_* that has none of
// its own. It begins with that scene at rest in the real app, played by a gold member who may use the forcing
// screen. Each `shot NAME` checks the screen (engine/play/ScreenCheck.h).
#pragma once

#include <filesystem>
#include <string>
#include <vector>

class GameScript {
public:
    struct Shot {
        std::string name;
        std::vector<std::string> faults;
    };
    struct Result {
        std::vector<Shot> shots;
        std::string failure;  // the step at which it ended early, and why

        // The failure and the faults of all shots, one a line; empty when all is well.
        std::string Complaints() const;
    };

    // The size of the window; the build's own unless given.
    struct Size {
        int width = 0, height = 0;
    };

    // The scenes that have one, in order.
    static std::vector<std::string> All();

    // With a folder, each shot is also written there as NAME.png; a step that fails leaves "failure.png".
    static Result Play(const std::string& scene, Size size, const std::filesystem::path& pictures = {});

    struct Frame {
        double milliseconds;  // of the processor
        std::string nextShot;
    };
    // Plays it with every frame drawn, and takes no shots. The frames of a change of scene or of game type
    // are left out. Throws when a step fails.
    static std::vector<Frame> Time(const std::string& scene, Size size);
};
