// The dealer, hand and play bar of a table whose ResultSounds have an all-held clip, the fanfare for a win
// that was held whole. It is heard to its end before the win is counted.
#pragma once

#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class AllHeldDealingSystem : public DealingSystem {
protected:
    bool MayRollUp() const override { return !ResultSounds::IsAllHeldPlaying(); }
};

// Plays the fanfare itself, for a dealer whose PlayWinSound does not.
class AllHeldHand : public Hand {
protected:
    void PlayResultSound(HandResultType result) override;
};

// On this play bar, COLLECT does nothing until the fanfare has ended.
class AllHeldPlayScreen : public PlayScreenInterfaceBehaviour {
public:
    void Jam() override;
};

// What Ostrevan, the first game that had them, calls them.
using OstrevanHand = AllHeldHand;
using OstrevanPlayScreen = AllHeldPlayScreen;

}  // namespace casino::poker
