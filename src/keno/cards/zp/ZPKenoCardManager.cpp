#include "keno/cards/zp/ZPKenoCardManager.h"

#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoCardManager);

std::vector<ZPKenoCard*> ZPKenoCardManager::GetCards() {
    std::vector<ZPKenoCard*> cards;
    for (const auto& card : instance->GetAvailableCards()) cards.push_back(&dynamic_cast<ZPKenoCard&>(*card));
    return cards;
}

bool ZPKenoCardManager::IsPickingEnabled() const {
    return AcceptsInput() && ActiveCard() && KenoBettingSystem::instance->HasBet();
}

void ZPKenoCardManager::OnValuePicked() {
    KorvelleKenoBettingSystem::instance->recentlyDrawn = false;
    KenoGame::instance->ClearLastGame();
    KorvelleKenoCardManager::OnValuePicked();
}

}  // namespace casino::keno
