// Makes the button beside it start the game that is free for everybody.
#pragma once

#include "engine/ui/Button.h"
#include "lobby/games/GameLoader.h"

namespace casino {

class MotherLoadFreeGame : public engine::Component {
protected:
    void OnEnable() override { Listen(Need<engine::Button>().OnClick, GameLoader::LoadFreeGame); }
};

}  // namespace casino
