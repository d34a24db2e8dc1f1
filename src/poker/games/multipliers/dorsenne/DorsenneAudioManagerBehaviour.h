// Dorsenne's own sounds. In turbo play a draw has one sound for all its cards, and one for all its wins.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class DorsenneAudioManagerBehaviour : public ResultSounds {
public:
    static void PlayBoxMove();
    static void PlayAnyWinClip();
    // A box rises to this value: silent when a higher one has been heard in this game.
    static void PlayMultiplier(int multiplier);
    // A box lands with this value.
    static void PlayMultiplierMain(int multiplier);
    // The first coin on a hand, and the bet that all hands are raised to.
    static void PlayLineClip(int hand);
    static void PlayBetClip(int bet);
    static void PlayHandCategory(HandResultType result);

protected:
    void OnEnable() override;
    void PlayDealCardSoundOverride(int hand) override;
    int GetClipIndex(HandResultType result, GameType type) const override;

private:
    static DorsenneAudioManagerBehaviour& Sounds();
    void OnDrawBegins() const;

    int lastMultiplier = 0;
    bool winCardPlayed = false;
};

}  // namespace casino::poker
