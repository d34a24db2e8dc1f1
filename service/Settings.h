// The operator's settings: secrets shared with the app, and the rules of the house.
#pragma once

#include <array>
#include <filesystem>
#include <map>
#include <string>

#include <nlohmann/json.hpp>

namespace service {

struct Settings {
    // The two fixed words inside the hash of a score post.
    std::array<std::string, 2> scoreWords;
    // What the app's stand-in for the social network's sign-in presents as proof.
    std::string socialToken;
    // The secret paths of the team chat's hooks, by their names.
    std::map<std::string, std::string> webhooks;
    // The token that the cloud store asks everybody for.
    std::string cloudToken;
    struct Tracker {
        // The ids of the project that takes tickets, and of the message that takes uploads.
        int project = 0, message = 0;
        std::map<std::string, std::string> testers;  // passwords by name
        nlohmann::json people, milestones;           // as the tracker lists them
    } bugTracker;
    // Whether a new email address must be confirmed through a link before it counts.
    bool confirmAddresses = false;
    int startingBalance = 0;
    // No game takes or pays more in one round.
    int largestBet = 0, largestWin = 0;
    // Players'-club points that a member can earn by playing in one day.
    int pointsPerDay = 0;
    // From this win on the app photographs the screen.
    int bigHit = 0;

    // The folder of the settings file, which also holds content.json, club.json and the pictures.
    std::filesystem::path folder;

    // Throws when the file cannot be read or lacks a value.
    static Settings Read(const std::filesystem::path& file);
};

}  // namespace service
