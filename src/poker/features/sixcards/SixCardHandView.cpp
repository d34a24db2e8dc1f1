#include "poker/features/sixcards/SixCardHandView.h"

#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/WinningCards.h"

namespace casino::poker {

void SixCardHandView::Describe(engine::Fields& fields) {
    StandardNoSplitHandInterfaceBehaviour::Describe(fields);
    fields("extraCard", extraSprite);
}

void SixCardHandView::ShowExtraCard(const Card& card) {
    extraSprite->SetCard(card, DealingSystem::instance->GetFrontSprite(card, GetHandIndex()));
}

void SixCardHandView::HideAllCards() {
    StandardNoSplitHandInterfaceBehaviour::HideAllCards();
    HideExtraCard();
}

void SixCardHandView::HideHandIndicator() {
    StandardNoSplitHandInterfaceBehaviour::HideHandIndicator();
    extraSprite->SetLight(CardPicture::Light::Plain);
}

void SixCardHandView::LightWinningCards(HandResultType result) {
    const std::optional<Reading> reading = GetReading();
    if (!reading) return StandardNoSplitHandInterfaceBehaviour::LightWinningCards(result);

    std::vector<CardPicture*> counted;
    std::vector<Card> cards;
    const bool isDecided = GameStateManagerBehaviour::GetState() != GameStateType::Dealing ||
                           DealingSystem::instance->GetRoyalFlushesDealt();
    for (int slot = 0; slot <= Reading::extraSlot; ++slot) {
        CardPicture& picture = slot == Reading::extraSlot ? *extraSprite : GetCardSprite(slot);
        picture.SetLight(isDecided ? CardPicture::Light::Dimmed : CardPicture::Light::Plain);
        if (slot == reading->leftOut) continue;
        counted.push_back(&picture);
        cards.push_back(picture.GetCard().value());
    }
    const auto winning =
        WinningCards(std::span(cards).first<cardsInHand>(), GetHand().AreDeucesWild(), result);
    for (size_t place = 0; place < counted.size(); ++place)
        if (reading->leftOut == Reading::none || winning[place])
            counted[place]->SetLight(CardPicture::Light::Lit);
}

}  // namespace casino::poker
