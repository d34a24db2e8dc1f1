// What the catalogue knows of one game.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "foundation/catalogue/Game.h"

namespace casino {

// Who may play a game now.
enum class Availability : uint8_t { Available, Gold, Hidden };

struct GameInformation {
    int id = -1;                  // on the web service
    std::string sceneNamePrefix;  // identifies the game in a scene's name
    std::string formattedName;    // the title that players see
    std::string assetBundleName;  // empty for a game that is built into the app
    std::string rootSceneName;    // the scene that starts it
    std::vector<std::string> dependencyBundleNames;
    bool isKeno = true;
    std::vector<int> handCounts;     // of a poker game
    std::string availability = "s";  // a letter: s not yet set, a available, g gold members only, h hidden

    casino::Availability GetAvailability() const;
    void UpdateAvailability(std::string_view letter) { availability = letter; }
    // True when this changed something.
    bool UpdateAvailability(casino::Availability value);
};

}  // namespace casino
