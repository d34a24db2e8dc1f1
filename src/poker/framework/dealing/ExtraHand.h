// A hand that a feature plays beside the main ones, with a pack, a stake and if need be a paytable of its
// own: the active paytable is never switched for it. It is put in play for one deal, and drawn to once, after
// the main hands. Games use whole sets of them: see ExtraHands.
#pragma once

#include <string>

#include "poker/framework/dealing/Hand.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class ExtraHand : public Hand {
public:
    struct Manner {
        bool followsHolds = false;  // it holds what hand 0 holds, and shares its dealt top award
        int batch = 0;              // the lowest is drawn to first
        bool keepsPace = false;     // card by card, even after an instant draw
        float idleAlpha = 0;        // while it is not in play
        std::string faces = "cards/mini/";
    };
    Manner manner;

    // Raised when the hand has been drawn to and shows its result.
    engine::Event<HandResultType> OnResult;

    // It begins empty, without a multiplier and with its pack shuffled. If no paytable is given, the active
    // one pays. At a stake of 0 the hand has results, but wins nothing.
    void PutInPlay(int newStake, const Paytable* newPaytable = nullptr);
    // Clears the hand's win too. The next deal calls this in any case.
    void TakeOutOfPlay();
    bool IsInPlay() const { return isInPlay; }
    bool IsFollowing() const { return isInPlay && manner.followsHolds; }

    // The name of the card's picture.
    std::string GetFace(const Card& card) const;

    int GetStake() const override { return stake; }
    int PayFor(HandResultType result) const override;
    int GetWinMultiplier() const override { return Multiplier; }
    bool AreDeucesWild() const override;
    void EvaluateMe(int ind) override;
    void ReceiveEvaluation(HandResultType result) override;
    void TakeTopAward(HandResultType result) override;
    void ClearWinnings() override { TakeOutOfPlay(); }

protected:
    void PlayResultSound(HandResultType result) override;

private:
    friend class DealingSystem;

    const Paytable& GetPaytable() const;

    bool isInPlay = false, awaitsDraw = false;
    int stake = 0;
    engine::Ref<const Paytable> paytable;
};

}  // namespace casino::poker
