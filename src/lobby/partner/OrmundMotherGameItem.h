// One game in the partner's lobby. It has no marks, and a press only tells the lobby.
#pragma once

#include "lobby/games/MotherGameItem.h"

namespace casino {

class OrmundMotherGameItem : public MotherGameItem {
protected:
    void LoadGame() override;
};

}  // namespace casino
