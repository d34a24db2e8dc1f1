// A set of extra hands, made once by the scene. A feature puts as many of them in play as it has awarded and
// gives them their cards; the dealer draws to them after the main hands, counts their wins in the round's
// total, and takes them out of play at the next deal.
//
//     <object name="Stack">
//       <ExtraHands hands="Extra*" followsHolds="true"/>
//       <grid count="9" ...><use prefab="poker/small-hand" name="Extra{n}" hand="ExtraHand" .../></grid>
//     </object>
//
//     stack->PutInPlay(6, 5);  // six hands, at five credits each
//     stack->CopyMainHand();
//
// Sets with different `batch` numbers are drawn to one after the other, with the dealer's OnBatchDrawn
// between them. To draw to a set outside the round's draw, await the dealer's DrawToExtraHands.
#pragma once

#include <span>
#include <vector>

#include "poker/framework/dealing/ExtraHand.h"

namespace casino::poker {

class ExtraHands : public engine::Component {
public:
    // Raised when a hand of the set has its result.
    engine::Event<ExtraHand&> OnResult;
    // The set's own pay table; without one, the active table pays.
    engine::Ref<Paytable> paytable;

    // Puts the first `count` hands in play, or those at these places, and takes the others out. Hands with a
    // stake of 0 win nothing.
    void PutInPlay(int count, int stake);
    void PutInPlay(std::span<const int> places, int stake);
    // Clears their wins too: to put the hands out of sight after the draw, hide their panel instead.
    void TakeOutOfPlay();

    int Size() const { return static_cast<int>(hands.size()); }
    ExtraHand& At(int place) const { return *hands.at(static_cast<size_t>(place)); }
    // In the order of their places.
    std::vector<ExtraHand*> InPlay() const;
    int GetWinnings() const;

    // Makes every hand in play hold this card in the slot, face up. Hand::MatchCard does so for one hand.
    void Keep(int slot, const Card& card) const;
    // Puts hand 0's card into every slot that is not held, face down, so that it cannot be drawn. If the set
    // follows the holds, the cards that hand 0 holds already are held here too.
    void CopyMainHand() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override { JoinDealer(); }

private:
    void JoinDealer();

    std::vector<engine::Ref<ExtraHand>> hands;
    ExtraHand::Manner manner;
    std::string firstFaces;  // where the first hand is larger than the others
    bool hasJoined = false;
};

}  // namespace casino::poker
