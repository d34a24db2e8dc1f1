// Stands in the scene of a poker game whose bonus can make another hold the best one. The trainer knows only
// pay scales, so while the bonus is bet it says that it ignores the bonus, or gives no verdict.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

class BonusChangesHolds : public engine::Component {
public:
    // Whether the trainer ignores a bonus in the running game, with its pay table and its bet.
    static bool IsLeftAside();
    // Whether it gives no verdict, since the bonus changes about every second hold.
    static bool IsDecisive() { return IsLeftAside() && instance->isDecisive; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }

private:
    static inline engine::Ref<BonusChangesHolds> instance;

    bool isInBonusScales = false;      // a table's own bonus family counts what the bonus is worth
    bool isDecisive = false;           // there is no verdict with the bonus
    int aboveBet = 0;                  // in a game without a bonus bet: higher bets have other pays
    std::vector<GameFamily> families;  // where given, only on these tables
};

}  // namespace casino::poker
