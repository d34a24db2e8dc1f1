// The view of a hand with an extra card. It lights the cards of the reading that is paid, wherever they lie.
#pragma once

#include "poker/features/sixcards/SixCardHand.h"
#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class SixCardHandView : public StandardNoSplitHandInterfaceBehaviour {
public:
    CardPicture& GetExtraSprite() const { return *extraSprite; }
    virtual void ShowExtraCard(const Card& card);
    virtual void HideExtraCard() { extraSprite->RemoveCard(); }

    void HideAllCards() override;
    void HideHandIndicator() override;

protected:
    void Describe(engine::Fields& fields) override;
    void LightWinningCards(HandResultType result) override;

    std::optional<Reading> GetReading() const { return Need<SixCardHand>().GetReading(); }

    engine::Ref<CardPicture> extraSprite;
};

}  // namespace casino::poker
