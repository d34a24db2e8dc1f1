#include "poker/games/pastrel/psl25/ComboPSL25HandInterface.h"

#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(ComboPSL25HandInterface);

bool ComboPSL25HandInterface::SoundsItsWin() const {
    return PSLNoSplitHandInterface::SoundsItsWin() && !DealingSystem::instance->GetHand(0).AreAllCardsHeld();
}

}  // namespace casino::poker
