// Presses DRAW for a player who has left. Cards that had been dealt keep their holds as they stand; a free
// game that is dealt later is held in the best way for its pay table.
#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "poker/paytables/HoldWorth.h"

namespace casino::poker {

class DefaultDraw : public engine::Component {
protected:
    void OnEnable() override;

private:
    void Decide();
    void HoldBest();

    bool isUnseenFreeGame = false;
    std::optional<HoldWorth> worth;  // nobody is there to change the pay table or the bet
};

}  // namespace casino::poker
