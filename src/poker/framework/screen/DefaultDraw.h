// Presses DRAW for a player who has left. Holds stay as they are; a hand without any is held as the dealer
// says.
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
    HoldWorth::Hold BestHold();

    std::optional<HoldWorth> worth;  // nobody is there to change the pay table or the bet
};

}  // namespace casino::poker
