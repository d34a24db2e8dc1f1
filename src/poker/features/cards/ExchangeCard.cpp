#include "poker/features/cards/ExchangeCard.h"

#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

void ExchangeCard(int slot, const Card& card) {
    for (const auto& hand : DealingSystem::instance->Hands) {
        const Card* old = hand->GetCard(slot);
        if (!old) continue;
        const bool isHeld = old->IsHeld();
        hand->SilentDeal(slot, card);
        if (isHeld) hand->ShowCard(slot);
    }
    Send<Message::HideStopLight>();
    Hand& main = DealingSystem::instance->GetHand(0);
    main.GetInterface().ShowCardSprite(slot);
    main.GetInterface().HideHandIndicator();
    main.SetResult(EvalManagerBehaviour::instance->FindResult(main.GetCodes(), main.GetWildcards()));
}

void ShowExchangedResult() {
    const Hand& main = DealingSystem::instance->GetHand(0);
    if (main.GetResult() == HandResultType::Nothing || main.CountHeld() > 0) return;
    main.GetInterface().ShowStandardEvaluation(main.GetResult());
    main.GetInterface().ShowProspectiveEvaluation(main.PayFor(main.GetResult()));
}

}  // namespace casino::poker
