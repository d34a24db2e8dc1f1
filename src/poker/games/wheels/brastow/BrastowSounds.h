// How Brastow sounds: a clip for each row of the pay table, and every card at every speed.
#pragma once

#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

class BrastowAudioManager : public ResultSounds {
protected:
    int GetClipIndex(HandResultType result, GameType) const override;
};

class BrastowHand : public Hand {
protected:
    void playDealCardSound(int, bool, bool) override { AudioManagerBehaviour::PlayDealCardSound(); }
};

}  // namespace casino::poker
