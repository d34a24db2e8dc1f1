#include "keno/cards/zp/ZPKenoBettingSystem.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoBettingSystem);

void ZPKenoBettingSystem::Describe(engine::Fields& fields) {
    KorvelleKenoBettingSystem::Describe(fields);
    fields("costPerLevel", costPerLevel);
}

bool ZPKenoBettingSystem::IncreaseBet(int amount) {
    SetLevel(GetLevel() + amount > maxBet ? amount : GetLevel() + amount);
    return true;
}

void ZPKenoBettingSystem::MaxBet() {
    SetLevel(maxBet);
    OnBetMaxPressed.Raise();
}

void ZPKenoBettingSystem::SetLevel(int level) {
    std::ranges::fill(currentBets, level);
    if (std::exchange(recentlyDrawn, false)) KenoGame::instance->ClearLastGame();
    DisplayBet();
    OnBetChanged.Raise(level);
}

void ZPKenoBettingSystem::DisplayBet() { KenoPlayBar::instance->SetBetLabel(GetTotalBet()); }

}  // namespace casino::keno
