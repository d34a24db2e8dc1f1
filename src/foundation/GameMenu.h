// Gives a game's scene its identity. Keys of stored choices are built on it, and the shell around the game
// asks it what is being played.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "foundation/GameManagementInterface.h"

namespace casino {

class GameMenu : public engine::Component {
public:
    static inline engine::Ref<GameMenu> Instance;

    Game gameType = Game::Null;

    // On the service; -1 outside games and for a game that the catalogue does not have.
    static int GetGameIdentifier() {
        return Instance ? GameManagementInterface::GetGameId(Instance->gameType) : -1;
    }

protected:
    void Describe(engine::Fields& fields) override { fields("game", gameType); }
    void OnWake() override { Instance = this; }
};

}  // namespace casino
