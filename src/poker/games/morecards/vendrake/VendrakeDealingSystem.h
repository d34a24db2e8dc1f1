// Vendrake's dealer. With the bonus bet it deals three different hands, column by column, and counts their
// wins; then the bonus manager lets the player choose one. A top award on any of them is paid on all three.
#pragma once

#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/morecards/vendrake/VendrakeBonusManager.h"

namespace casino::poker {

class VendrakeDealingSystem : public DealingSystem {
public:
    void BeginDrawing() override;
    // The first hold ends the choice.
    void ShowOtherHands(int iCard, const Card& card) override;
    void PlayWinSound(int iHandIndex, HandResultType Result) override;
    // The best of the three is heard when the deal has ended.
    void PlayDealWinSound(int, HandResultType) override {}

protected:
    void Describe(engine::Fields& fields) override;

    std::vector<Step> OrderSteps(const std::vector<int>& hands) const override;
    float GetTimePerCard() const override;
    // No pause stops the cards, but the draw waits for each hand's clip.
    bool MayStep() const override;
    void OnDealEnded(bool) override;
    void CopyDealTo(Hand& hand) override;
    void RoyalFlushDealt(HandResultType HandResult) override;
    bool ShouldAddCashOnRF() const override { return false; }
    bool MayRollUp() const override;
    void TotalWinnings() override;

private:
    static bool IsBonusOn();
    std::optional<int> FindTopAward() const;
    engine::Routine ChooseHand(std::optional<int> topAward);

    engine::Ref<VendrakeBonusManager> bonusManager;
};

}  // namespace casino::poker
