// Garrowind's own sounds. A number that a list does not have is silent.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class GarrowindAudioManagerBehaviour : public ResultSounds {
    using Self = GarrowindAudioManagerBehaviour;

public:
    static void PlayMultiplierIncrease(int step) { Play(&Self::MultiplierIncrease, step); }
    // Takes the multiplier minus one.
    static void PlayMultiplierAppearSound(int i) { Play(&Self::AppearSounds, i); }
    // For the first coin on a hand.
    static void PlayLowBetSound(int hand) { Play(&Self::LowBetSounds, hand); }
    // For a raise of all hands; the last sound is for the full bet.
    static void PlayHighBetSound(int i) { Play(&Self::HighBetSounds, i); }
    static void PlayDrawMaxSpeedSound();

private:
    static void Play(std::vector<std::string> Self::*clips, int index);

    std::vector<std::string> MultiplierIncrease = Numbered("garrowind-count-", 0, 6);
    std::vector<std::string> AppearSounds = Numbered("garrowind-appear-", 0, 4);
    std::vector<std::string> LowBetSounds = Numbered("garrowind-bet-low-", 0, 2);
    std::vector<std::string> HighBetSounds = Numbered("garrowind-bet-high-", 0, 4);
};

}  // namespace casino::poker
