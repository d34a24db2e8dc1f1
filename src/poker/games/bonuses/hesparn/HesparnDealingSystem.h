// Hesparn's dealer. It deals the magic cards covered, and in the draw turns each into the card that the hand
// needs, once that hand's other cards are known. The hand is then paid like any other.
#pragma once

#include <optional>

#include "poker/features/sounds/AllHeldWin.h"
#include "poker/games/bonuses/hesparn/MagicMapper.h"

namespace casino::poker {

class HesparnDealingSystem : public AllHeldDealingSystem {
public:
    void BeginDrawing() override;
    HoldWorth::Hold ChooseHold(const HoldWorth& worth) override;
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    void BeforeCard(const DealCardRequest& card) override;
    void OnDealCard(const DealCardRequest& R) override;
    void OnDealEnded(bool isTopAward) override;
    bool MayStep() const override;
    void OnDrawCard(const DealCardRequest& R) override;
    bool ShouldAddCashOnRF() const override { return false; }
    void TotalWinnings() override;

private:
    engine::Routine EndMagicDeal();
    engine::Routine RevealRoyal(HandResultType result);
    engine::Routine LetCoverTurn();

    std::optional<MagicHand> mapped;  // of the hand that is being drawn to
    bool dealMagicCardSoundPlayed = false;
};

}  // namespace casino::poker
