// How Zephrin sounds: a clip for each result, and a single one for a whole draw at the fastest speed.
#pragma once

#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class ZephrinAudioManagerBehaviour : public ResultSounds {
public:
    static void PlayFastDealSound();

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::string fastDealClip;
};

class ZephrinDealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override {
        ResultSounds::PlayForHand(iHandIndex, Result);
    }
};

class ZephrinHand : public Hand {
protected:
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;
};

}  // namespace casino::poker
