// Pastrel's dealer. With the multiply bet it draws a multiplier before the first card; one above 1 stops the
// deal before one of the cards, until the bonus card has brought it to the hands.
#pragma once

#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/games/pastrel/pastrel/MultiplierLadder.h"

namespace casino::poker {

class PSLDealingSystem : public DealingSystem {
public:
    void BeginDealing() override;
    // What a tester has forced no longer counts: the next deal draws again.
    virtual void ClearPicks() { pickedMultiply.Clear(); }

protected:
    void OnEnable() override;

    bool MayStep() const override { return IsDealing() || DealingSystem::MayStep(); }
    void BeforeCard(const DealCardRequest& card) override;

    // Called when the bonus card has gone: the card that it held back can now be dealt.
    virtual void OnStartYarrowen() { Unlock(*this); }
    virtual void OnPickMultiplier(int picked) { pickedMultiply.Force(picked); }
    virtual void ResetMultiplier();
    // Draws the multiplier and the slot of its card.
    virtual void PickMultiplier();
    virtual const MultiplierLadder& GetLadder() const { return pastrelLadder; }
    // Takes a forced multiplier in place of a drawn one. False when none was forced.
    virtual bool UsePicks();

    int GenerateMultiplier() const;

    int multiply = 1;
    int multiplyCard = 0;
    int multiplyBet = 0;  // of each hand, in this deal

private:
    ForcedOutcome<int> pickedMultiply;
};

}  // namespace casino::poker
