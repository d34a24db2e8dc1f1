#include "poker/games/bonuses/ostrevan/OstrevanSeePaysTableInterfaceBehaviour.h"

#include "poker/features/bonus/BonusManager.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanSeePaysTableInterfaceBehaviour);

std::string OstrevanSeePaysTableInterfaceBehaviour::MarkerFor(HandResultType result) const {
    return BonusManager::IsFourOfAKind(result, activePaytable->GetGameType()) ? "BONUS" : "";
}

}  // namespace casino::poker
