#include "poker/features/extrahands/MainHandGuides.h"

#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(MainHandGuides);

void MainHandGuides::Flash(HandResultType result) {
    const DealingSystem& dealer = *DealingSystem::instance;
    if (!dealer.IsDrawing() || dealer.NextHand < std::ssize(dealer.Hands)) SideCatController::Flash(result);
}

}  // namespace casino::poker
