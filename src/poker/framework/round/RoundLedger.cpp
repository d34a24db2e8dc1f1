#include "poker/framework/round/RoundLedger.h"

#include "engine/Numbers.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

int RoundLedger::Won() const {
    if (!isOpen) return credited;
    return std::max(DealingSystem::instance->GetGameWinnings(), credited);
}

void RoundLedger::AddFeatureWin(int amount) { featureWin = engine::ToMoney(int64_t{featureWin} + amount); }

void RoundLedger::PayOut() {
    const int unpaid = Unpaid();
    if (unpaid <= 0) return;
    credited = engine::ToMoney(int64_t{credited} + unpaid);
    GameStateManagerBehaviour& manager = *GameStateManagerBehaviour::instance;
    manager.StoreCash(int64_t{manager.GetCash()} + unpaid);
    Send<Message::SetCash>(manager.GetCash());
    Send<Message::SetWinLabel>(credited);
}

void RoundLedger::BeginDeal() {
    *this = {};
    isOpen = true;
}

void RoundLedger::Close() {
    PayOut();
    isOpen = false;
}

}  // namespace casino::poker
