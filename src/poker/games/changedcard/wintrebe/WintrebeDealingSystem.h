// Now and then a deal at the full bet is not the pack's but four good cards and their best fifth, which waits
// for its reveal.
#pragma once

#include "poker/features/sounds/AllHeldWin.h"

namespace casino::poker {

class WintrebeDealingSystem : public AllHeldDealingSystem {
public:
    // Of the last deal.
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
