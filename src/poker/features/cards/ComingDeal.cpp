#include "poker/features/cards/ComingDeal.h"

namespace casino::poker {

EvaluationHand ComingDeal(const Hand& hand) {
    std::vector<Card> cards;
    engine::Subscription answer = On<PublicMessage::BroadcastGaffedCards>().Add(
        [&](const auto& armed) { cards.assign(armed.begin(), armed.end()); });
    Send<PublicMessage::RequestGaffedCards>();
    answer.End();

    // An armed card is taken out of the pack, wherever it lies, and cannot come twice.
    for (const Card& next : hand.GetActivePack().Peek(cardsInHand))
        if (std::ranges::count(cards, next) == 0) cards.push_back(next);

    EvaluationHand coming;
    coming.Wildcards = hand.GetWildcards();
    for (int slot = 0; slot < cardsInHand; ++slot) coming.Cards.push_back(cards.at(slot).ToEval());
    return coming;
}

}  // namespace casino::poker
