#include "poker/games/wheels/brastow/BrastowSeePays.h"

#include "engine/ui/Label.h"
#include "poker/games/wheels/brastow/BrastowDealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(BrastowSeePays);

std::vector<SeePaysTable::PayColumn> BrastowSeePays::Columns() const {
    std::vector<PayColumn> columns = ZephrinSeePays::Columns();
    columns.erase(Bet == 1 ? columns.end() - 2 : columns.begin());
    return columns;
}

std::string BrastowSeePays::GetMultTextFor(int hands, HandResultType type) const {
    if (type == BrastowDealingSystem::GetActivatingResult()) return "Wheel Spin";
    return ZephrinSeePays::GetMultTextFor(hands, type);
}

void BrastowSeePays::ShowBet() {
    ZephrinSeePays::ShowBet();
    betLabel->SetText(Bet > 5 ? "BET 5 + BONUS" : "BET " + std::to_string(Bet));
}

}  // namespace casino::poker
