#include "poker/framework/screen/DefaultDraw.h"

#include "foundation/DefaultAnswer.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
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
    const auto cards = hand.GetCodes();
    HandResultType dealt = hand.GetResult();
    HoldWorth::Choice best;
    if (std::ranges::max(cards) < worth->PackSize())
        best = worth->Best(cards);
    else  // with a game's own wild cards, which are in no pack
        dealt = EvalManagerBehaviour::instance->FindResult(cards, hand.GetWildcards() | jokerWild);
    // With such cards, or a sixth one, the deal can win more than five plain cards promise. That win is kept.
    return hand.PayFor(dealt) > best.worth ? HoldWorth::holdAll : best.hold;
}

}  // namespace casino::poker
