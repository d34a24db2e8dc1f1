#include "poker/framework/screen/DefaultDraw.h"

#include "foundation/DefaultAnswer.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "webclient/RoundBook.h"

namespace casino::poker {

REGISTER_COMPONENT(DefaultDraw);

void DefaultDraw::OnEnable() {
    Listen(DefaultAnswer::OnDecide, &DefaultDraw::Decide);
    Listen(On<PublicMessage::GameStateBegins>(), [this](const GameState& state) {
        if (state.GetState() != GameStateType::Dealing) return;
        const auto& controller = GameStateController::instance;
        isUnseenFreeGame = RoundBook::IsPlayingUnseen() && controller && controller->IsPlayingBonusHands();
    });
}

void DefaultDraw::Decide() {
    GameStateManagerBehaviour::Unpause();
    PlayScreenInterfaceBehaviour& screen = *PlayScreenInterfaceBehaviour::instance;
    if (!screen.IsDrawAwaited()) return;
    if (isUnseenFreeGame) HoldBest();
    screen.Draw();
}

void DefaultDraw::HoldBest() {
    if (!worth) {
        const Paytable& paytable = *GameStateManagerBehaviour::GetActivePaytable();
        worth.emplace(paytable.GetValues(paytable.TableFor(0)), paytable.GetGameType());
    }
    Hand& hand = DealingSystem::instance->GetHand(0);
    const HoldWorth::Hold best = worth->Best(hand.GetCodes()).hold;
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (const bool isWanted = best >> slot & 1; isWanted != hand.GetCard(slot)->IsHeld())
            hand.Click(slot);
}

}  // namespace casino::poker
