// The choice among Vendrake's three deals. The most promising one comes to the main position, and the player
// may swap another in until the first hold or the draw: then all three hands take the cards that lie there.
#pragma once

#include "poker/games/morecards/vendrake/VendrakeHand.h"

namespace casino::poker {

class VendrakeBonusManager : public engine::Component {
public:
    // The hand whose best hold returns most, by the trainer's reckoning; of equal ones, the lowest.
    int FindVendrake() const;
    engine::Routine SetVendrakeToMainPosition(int hand);
    void OpenSwaps();
    // Once a deal, and only after OpenSwaps.
    void CopyMainHand();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    using View = VendrakeSplitHandInterfaceBehaviour;

    void SwapButtonClicked(int hand);
    engine::Routine SwapForPlayer(int hand);
    engine::Routine SwapHands(int hand);
    View& ViewOf(int hand) const { return hands.at(hand)->Need<View>(); }

    std::vector<engine::Ref<VendrakeHand>> hands;
    float handSwapTime = 0.5f;  // seconds
    int vendrakeIndex = 0;      // where the most promising deal lies now
    bool canSwapHands = false;
};

}  // namespace casino::poker
