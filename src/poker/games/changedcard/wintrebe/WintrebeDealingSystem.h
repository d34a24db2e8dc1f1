// Wintrebe's dealer. Now and then, a deal at the full bet does not come from the pack: it brings four good
// cards, and the fifth that suits them best, which waits to be revealed.
#pragma once

#include "poker/features/sounds/AllHeldWin.h"

namespace casino::poker {

class WintrebeDealingSystem : public AllHeldDealingSystem {
public:
    // Whether the last deal has brought the feature.
    bool IsTriggered() const { return chosenCards.has_value(); }

    void BeginDealing() override;
    void PlayWinSound(int iHandIndex, HandResultType result) override;
    void PlayDealWinSound(int iHandIndex, HandResultType result) override {
        PlayWinSound(iHandIndex, result);
    }

protected:
    void OnDealCard(const DealCardRequest& R) override;
    void BeforeCard(const DealCardRequest& R) override;

private:
    static bool ShallTrigger();

    std::optional<std::array<int, cardsInHand>> chosenCards;
};

}  // namespace casino::poker
