// Mendrix's dealer. With the bonus bet, two dealt royal cards of one suit start two rounds of three bonus
// hands, which follow the main draw and hold just those cards. Round two also holds the other royal cards of
// that suit that round one has found.
#pragma once

#include "poker/features/sounds/AllHeldWin.h"
#include "poker/games/bonuses/mendrix/MendrixKnightController.h"
#include "poker/games/bonuses/mendrix/MendrixPanel.h"

namespace casino::poker {

class MendrixDealingSystem : public AllHeldDealingSystem {
public:
    // None outside a bonus, which stays in view until the next bet or deal.
    std::optional<Card::Suit> GetChosenSuit() const { return chosenSuit; }

    void BeginDealing() override;
    void HideAllCards() override;
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override { StopCheering(); }
    void OnPaytableSet(const Paytable& paytable) override;
    bool MayStep() const override { return IsDrawing() || DealingSystem::MayStep(); }
    // A bonus hand's held cards take their time too.
    bool ShouldDraw(int iHand, int iCard) const override;
    void OnDealEnded(bool isTopAward) override;
    void RoyalFlushDealt(HandResultType HandResult) override;
    void OnMainHandsDrawn() override;
    void AfterCard(const DealCardRequest& card) override;
    void OnBatchDrawn() override;
    void TotalWinnings() override;

private:
    void SetUpBonusRound();
    engine::Routine BeginRoundOne();
    engine::Routine BeginRoundTwo();
    engine::Routine EndRoundTwo();
    void FadeMainHands(bool fadeIn);
    void StopCheering();
    void ResetBonusRound();

    engine::Ref<MendrixPanel> roundOne, roundTwo;
    engine::Ref<MendrixKnightController> knights;
    std::string cheeringClip;

    std::optional<Card::Suit> chosenSuit;
    int dealtRoyals = 0;
    bool isRoundTwo = false;
    engine::Voice cheering;
};

}  // namespace casino::poker
