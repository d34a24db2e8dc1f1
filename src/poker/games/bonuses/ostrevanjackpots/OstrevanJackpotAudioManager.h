// The sounds of Ostrevan Jackpots: Ostrevan's, and those of the wheels.
#pragma once

#include "poker/games/bonuses/ostrevan/OstrevanAudioManager.h"

namespace casino::poker {

class OstrevanJackpotAudioManager : public OstrevanAudioManager {
public:
    static OstrevanJackpotAudioManager& Get() {
        return dynamic_cast<OstrevanJackpotAudioManager&>(*instance);
    }

    // Music, for as long as a wheel waits for the player.
    void PlayWheelPending();
    void PlayBonusAnnouncement() const { PlayClip("jackpots-announcement"); }
    void PlayWheelSpin();
    void PlayWheelSpinStop(bool isTopAward) {
        PlayOnWheel(isTopAward ? "jackpots-top-award" : "jackpots-stop");
    }
    void PlayValueFlies() const { PlayClip("jackpots-value-flies"); }

protected:
    const Categories& GetCategories() const override;
    void StopAllInternal() override;

private:
    engine::Routine LoopPending();
    void PlayOnWheel(std::string_view clip, bool loops = false);

    engine::Voice wheelSpinSource;
    engine::RunningRoutine pending;
};

}  // namespace casino::poker
