// The card picker, with the Wintrebe card in the joker's place. That card takes the last place of the hand,
// and makes the next deal at the full bet trigger the feature.
#pragma once

#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"

namespace casino::poker {

class WintrebePickScreen : public PickScreenInterfaceBehaviour {
public:
    ForcedOutcome<bool> WintrebePicked;

    std::vector<int> GetPickedCodes() const;
    void Reset() override;

protected:
    void SetJoker() override { joker->Object().SetActive(true); }
    bool CardButtonClicked(CardButton& button) override;
    void SetProspectiveHand(int iNumCards) override;
    void ClearButtonClicked(bool PlayAudio) override;

private:
    bool isPlaced = false;  // since the picker was opened
};

}  // namespace casino::poker
