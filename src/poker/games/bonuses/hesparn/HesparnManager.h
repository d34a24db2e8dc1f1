// Hesparn's feature: with the bonus bet, a deal may bring up to three magic cards, in the last places of
// every hand. The manager draws their number, shows it on the stage, and lets the cards fly out of the hat.
#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "poker/features/forcing/ForcingButton.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

class HesparnManager : public BusListener {
public:
    static inline engine::Ref<HesparnManager> instance;

    // Used up by the next deal, even without the bonus bet. What the picker's button asks for comes first.
    ForcedOutcome<int> debugNumberOfMagics;

    // In the current round.
    int NumberOfMagicCards() const { return numberOfMagics; }
    // The first slot that has one; 5 if there is none.
    int FirstMagicSlot() const { return cardsInHand - numberOfMagics; }

    // Ends when every hand shows its covers.
    engine::Routine AnimateMagicCards();
    void MagicWordBounce(int slot);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void CheckMagicCards();
    void SetMagicCards(int count);
    void Clear() { SetMagicCards(0); }
    engine::Routine FlyTo(int slot);

    engine::Ref<ForcingButton> magicButton;
    engine::Ref<engine::Animator> hat;
    std::vector<engine::Ref<engine::SceneObject>> flyingCovers;  // one for each magic card of a deal
    std::vector<engine::Ref<engine::SceneObject>> countSigns;    // for 0 to 3 cards
    std::vector<engine::Ref<engine::SceneObject>> magicWords;    // over the last three cards of hand 0
    int numberOfMagics = 0;
};

}  // namespace casino::poker
