// Norvell's bets and card picker.
#pragma once

#include "poker/features/sixcards/SixCardTable.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"

namespace casino::poker {

// Each press of bet one sounds a higher note, up to the last; the bonus starts them again. After a game at
// the maximum, bet one adds the bonus.
class NRVBettingSystem : public SixCardBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    void Describe(engine::Fields& fields) override;
    void PlaySoundForBet(BetButton button) override;

private:
    std::vector<std::string> betSounds;
    size_t nextBetSoundIdx = 1;  // the table opens with the first coin placed
};

// The sixth pick is hand 0's sixth card.
class NRVPickScreen : public UpdatedPickScreenInterfaceBehaviour {
public:
    void Reset() override;

protected:
    void SetProspectiveHand(int iNumCards) override;
};

}  // namespace casino::poker
