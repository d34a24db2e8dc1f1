#include "poker/games/bonuses/ostrevan/OstrevanSplitBetHandGuideBehaviour.h"

#include "poker/features/bonus/BonusManager.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanSplitBetHandGuideBehaviour);

bool OstrevanSplitBetHandGuideBehaviour::EarnsBonus(GameType type) const {
    return BonusManager::IsFourOfAKind(Hand, type);
}

}  // namespace casino::poker
