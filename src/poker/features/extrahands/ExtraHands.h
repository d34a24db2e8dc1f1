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
// between them. After the round's draw, or in its place: co_await
// DealingSystem::instance->DrawToExtraHands().
#pragma once

#include <span>
#include <vector>

#include "poker/framework/dealing/ExtraHand.h"

namespace casino::poker {

class ExtraHands : public engine::Component {
public:
    // A hand of the set has its result.
    engine::Event<ExtraHand&> OnResult;
    // Its own table; without one the active table pays.
    engine::Ref<Paytable> paytable;

    // The first so many, or those at these places; the others leave play. At a stake of 0 they win nothing.
    void PutInPlay(int count, int stake);
    void PutInPlay(std::span<const int> places, int stake);
    // Their wins go with them: to put them out of sight after the draw, hide their panel.
    void TakeOutOfPlay();

    int Size() const { return static_cast<int>(hands.size()); }
    ExtraHand& At(int place) const { return *hands.at(static_cast<size_t>(place)); }
    // In the order of their places.
    std::vector<ExtraHand*> InPlay() const;
    int GetWinnings() const;

    // Every hand in play holds this card there, face up. Hand::MatchCard does it for one hand.
    void Keep(int slot, const Card& card) const;
    // Every slot that is not held gets hand 0's card, face down, so that it cannot be drawn. Where the set
    // follows the holds, those that stand are taken over.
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
