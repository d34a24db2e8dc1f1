// Peskovel's dealer. With the bonus bet, the player sees the next card of hand 0's pack before choosing the
// holds, and that card is the first that every hand draws. Hand 0's cards then fly in from the pack: on the
// deal all of them, in the draw the peek card alone, or all that are drawn if it was burned.
#pragma once

#include "poker/features/cards/FlyingCard.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/morecards/peskovel/PeelAnimation.h"

namespace casino::poker {

class PeskovelDealingSystem : public DealingSystem {
public:
    // From the end of a deal with the bonus bet until the next deal, unless it is burned.
    const std::optional<Card>& GetPeekCard() const { return peekCard; }
    HoldWorth::Hold ChooseHold(const HoldWorth& worth) override;

    void BeginDealing() override;
    void BeginDrawing() override;
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    // No pause stops the cards.
    bool MayStep() const override { return true; }
    bool MayEvaluate(int) const override { return cardsInFlight == 0; }
    void OnDrawCard(const DealCardRequest& R) override;
    void AfterCard(const DealCardRequest& card) override;
    void OnDealEnded(bool isTopAward) override;

    // Hand 0 has a royal flush: the player gets a short look at what would have come.
    virtual engine::Routine DelayShowPeekCard();
    virtual void ClearPack() { peelAnimation->Reset(); }

    static bool IsPeekOn();
    Card GetNextCard() const { return GetHand(0).GetActivePack().Peek(1).front(); }
    void AnimatePeekCard(const Card& card) { peelAnimation->Play(card, GetFrontSprite(card, 0)); }
    void ShowPeekIndicator(int iHand, int iCard) const;

    std::optional<Card> peekCard;

private:
    bool TakesPeekCard(const DealCardRequest& card) const;
    engine::Routine FlyIn(int slot);
    engine::Routine FlyPeekCardIn(int slot);

    engine::Ref<PeelAnimation> peelAnimation;
    std::vector<engine::Ref<FlyingCard>> flyingCards;  // one for each slot
    std::string dealPeekActiveClip, peekAppearsClip;
    engine::RunningRoutine shortLook;
    int cardsInFlight = 0;
};

}  // namespace casino::poker
