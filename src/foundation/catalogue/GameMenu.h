// Says which game a scene belongs to, for the keys under which choices are stored and for the shell around
// the game.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "foundation/catalogue/GameManagementInterface.h"

namespace casino {

class GameMenu : public engine::Component {
public:
    static inline engine::Ref<GameMenu> instance;
    // The menu of a poker game has opened, or closed.
    static inline engine::Event<bool> onGameMenuStateChanged;

    Game gameType = Game::Null;

    // The game's id on the service; -1 outside games and for a game that the catalogue does not have.
    static int GetGameIdentifier() {
        return instance ? GameManagementInterface::GetGameId(instance->gameType) : -1;
    }

protected:
    void Describe(engine::Fields& fields) override { fields("game", gameType); }
    void OnWake() override { instance = this; }
};

}  // namespace casino
