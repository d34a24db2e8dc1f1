#include "poker/framework/screen/DefaultDraw.h"

#include "foundation/DefaultAnswer.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(DefaultDraw);

void DefaultDraw::OnEnable() { Listen(DefaultAnswer::OnDecide, &DefaultDraw::Decide); }

void DefaultDraw::Decide() {
    GameStateManagerBehaviour::Unpause();
    PlayScreenInterfaceBehaviour& screen = *PlayScreenInterfaceBehaviour::instance;
    if (!screen.IsDrawAwaited()) return;
    if (Hand& hand = DealingSystem::instance->GetHand(0); hand.CountHeld() == 0) {
        const HoldWorth::Hold best = BestHold();
        for (int slot = 0; slot < cardsInHand; ++slot)
            if (best >> slot & 1) hand.Click(slot);
    }
    screen.Draw();
}

HoldWorth::Hold DefaultDraw::BestHold() {
    const Hand& hand = DealingSystem::instance->GetHand(0);
    if (!worth) {
        const Paytable& paytable = *GameStateManagerBehaviour::GetActivePaytable();
        worth.emplace(paytable.GetValues(paytable.TableFor(0)), paytable.GetGameType());
        worth->SetPays([&hand](HandResultType result, auto) { return hand.PayFor(result); });
    }
    return DealingSystem::instance->ChooseHold(*worth);
}

}  // namespace casino::poker
