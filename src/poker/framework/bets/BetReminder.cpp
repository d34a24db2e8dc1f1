#include "poker/framework/bets/BetReminder.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BetReminder);

void BetReminder::Describe(engine::Fields& fields) {
    fields("invitation", invitation)("label", label)("text", text);
}

void BetReminder::OnEnable() {
    Listen(BettingSystem::onBetChanged, &BetReminder::Refresh);
    ListenTo<PublicMessage::GameStateBegins>(&BetReminder::Refresh);
}

bool BetReminder::IsDue() const {
    return GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDeal &&
           !BettingSystem::instance->IsMaxBet();
}

void BetReminder::Refresh() {
    const int fullBet = BettingSystem::instance->GetMaximumTotalBet();
    if (label) {
        std::string shown = text;
        if (const size_t place = shown.find('#'); place != std::string::npos)
            shown.replace(place, 1, std::to_string(fullBet));
        label->SetText(shown);
    }
    if (invitation) invitation->SetActive(fullBet > 0 && IsDue());
}

}  // namespace casino::poker
