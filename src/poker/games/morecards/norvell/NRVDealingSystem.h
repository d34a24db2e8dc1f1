// Norvell's dealer. With the bonus on, every card of a draw plucks a string of the guitar, and the sixth
// string sends the hand a sixth card from the sound hole.
#pragma once

#include "poker/features/cards/FlyingCard.h"
#include "poker/features/sixcards/SixCardTable.h"
#include "poker/framework/kit/ForcedOutcome.h"

namespace casino::poker {

class NRVDealingSystem : public SixCardDealingSystem {
public:
    ForcedOutcome<Card> gaffCardSix;  // for hand 0

    void BeginDealing() override;
    HoldWorth::Hold ChooseHold(const HoldWorth& worth) override;
    // A dealt royal flush still counts as dealt when its sixth card has come, and has its fanfare.
    void SetRoyalFlushesDealt(bool isDealt) override {
        if (!IsDrawing()) SixCardDealingSystem::SetRoyalFlushesDealt(isDealt);
    }

protected:
    void Describe(engine::Fields& fields) override;
    // With the bonus on, a dealt royal flush is held on every hand and still gets its sixth card.
    void OnDealEnded(bool isTopAward) override;
    // No pause stops a draw.
    bool MayStep() const override { return IsDrawing() ? !IsHearingWin() : SixCardDealingSystem::MayStep(); }
    void AfterCard(const DealCardRequest& card) override;

private:
    void Pluck(int string);
    engine::Routine BringSixthCard(int handIndex);

    std::vector<engine::Ref<engine::SceneObject>> ringingStrings;
    engine::Ref<engine::SceneObject> soundHole;
    engine::Ref<FlyingCard> flyingCard;
    std::string sixthStringClip;
};

}  // namespace casino::poker
