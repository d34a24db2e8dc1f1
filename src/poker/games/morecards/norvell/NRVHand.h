// Norvell's hand, which gets a sixth card from its own pack after its draw, and its view.
#pragma once

#include "poker/features/sixcards/SixCardHandView.h"

namespace casino::poker {

class NRVHand : public SixCardHand {
public:
    // The next card of the pack, unless a certain one is wanted.
    void DealSixthCard(const std::optional<Card>& wanted, bool bInstant);
    // Never while a sixth card is to come.
    bool AreAllCardsHeld() const override;
};

// Its result has one of three plates, and a border where the sixth card has made the win.
class NRVNoSplitHandInterface : public SixCardHandView {
public:
    void ShowHandIndicator() override;
    void HideHandIndicator() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void SetCardsColor();

    std::string plainPlate, sixthCardPlate, sixCardPlate;
    engine::Ref<engine::SceneObject> winBorder;
};

}  // namespace casino::poker
