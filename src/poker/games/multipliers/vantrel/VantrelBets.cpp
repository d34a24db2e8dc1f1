#include "poker/games/multipliers/vantrel/VantrelBets.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "poker/framework/menu/GameSelectMenu.h"
#include "poker/games/multipliers/vantrel/VantrelEventListener.h"

namespace casino::poker {

REGISTER_COMPONENT(VantrelCompleteBetHandBettingSystem);
REGISTER_COMPONENT(VantrelSeePays);
REGISTER_COMPONENT(VantrelInitialBetPrompt);

BetLadder VantrelCompleteBetHandBettingSystem::Ladder() const {
    BetLadder ladder = ComplexBetHandBettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::HandByHand;
    ladder.fullBetPlaysMaxSound = true;
    return ladder;
}

std::string VantrelSeePays::GetMultTextFor(int hands, HandResultType type) const {
    return VantrelEventListener::getMultiplierQueueForSeePays(activePaytable->family, hands, type);
}

void VantrelSeePays::ShowBet() {
    ZephrinSeePays::ShowBet();
    betLabel->SetText("BET " + std::to_string(Bet));
}

void VantrelInitialBetPrompt::Describe(engine::Fields& fields) { fields("targetPosition", targetPosition); }

void VantrelInitialBetPrompt::OnEnable() {
    Listen(engine::TheInput().OnAnyPress, [this](engine::Vec2) {
        // The table opens behind the game menu, and a player who touches that has not seen the prompt.
        if (!GameSelectMenu::instance->IsOpen()) Kill();
    });
    ListenTo<PublicMessage::PeekDealBegins>(&VantrelInitialBetPrompt::Close);
}

void VantrelInitialBetPrompt::Close() {
    engine::MovePositionTo(Object(), targetPosition, 0.5f).Ease(engine::Ease::InCubic);
    engine::ScaleTo(Object(), 0, 0.5f).OnDone([this] { Kill(); });
}

}  // namespace casino::poker
