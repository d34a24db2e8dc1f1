// Mirabeth's dealer. What a hold is worth depends on the multipliers that came with the deal.
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/multipliers/mirabeth/MirabethMultiplierManager.h"

namespace casino::poker {

class MirabethDealingSystem : public DealingSystem {
public:
    HoldWorth::Hold ChooseHold(const HoldWorth& worth) override {
        const Hand& hand = GetHand(0);
        HoldWorth multiplied = worth;
        multiplied.SetPays([&hand](HandResultType result, auto) {
            return hand.PayFor(result) * MirabethMultiplierManager::instance->GetMultiplier(result);
        });
        return multiplied.Best(hand.GetCodes()).hold;
    }
};

REGISTER_COMPONENT(MirabethDealingSystem);

}  // namespace casino::poker
