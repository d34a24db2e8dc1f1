// A scene on which a game is played: one that uses the prefab keno/table or poker/table, itself or through
// other prefabs. Tools and tests find the games by this, and name none.
#pragma once

#include <string>
#include <vector>

struct GameScene {
    std::string name;
    std::string kind;  // "keno" or "poker"

    // From the content's source files, without an engine. In the order of their names.
    static const std::vector<GameScene>& All();
    // Throws when there is none.
    static const GameScene& Named(const std::string& name);
};
