// The sounds of a line game: turning reels, a clip for each number of lines and each bet, and one for each
// result. The static operations do nothing at any other table.
#pragma once

#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class LineAudioManager : public AudioManagerBehaviour {
public:
    // Both count from 1.
    static void PlaySelectLineSound(int iLine);
    static void PlayBetPerLineSound(int iBet);
    static void PlayReelStopSound();
    static void PlayDealSpinReelSound() { Loop(&LineAudioManager::DealSpinReelSound); }
    static void PlayDrawSpinReelSound() { Loop(&LineAudioManager::DrawSpinReelSound); }
    static void StopLoopingSound();
    static void PlayWinSoundFromResult(HandResultType result);

protected:
    void Describe(engine::Fields& fields) override;
    void OnDisable() override;
    float GetFallbackVolume() const override { return 0.5f; }

private:
    static void Loop(std::string LineAudioManager::*clip);

    std::vector<std::string> SelectLineSound;
    std::vector<std::string> BetPerLineSound;
    std::string DealSpinReelSound, DrawSpinReelSound, ReelStopSound;
    // From the best result down.
    std::vector<std::string> CategorySound{"royal-flush", "result-6", "result-5", "result-5", "result-5",
                                           "result-4",    "result-4", "result-4", "result-3", "result-3",
                                           "result-2",    "result-2", "result-1", "result-1"};
    engine::Voice loopVoice;
};

}  // namespace casino::poker
