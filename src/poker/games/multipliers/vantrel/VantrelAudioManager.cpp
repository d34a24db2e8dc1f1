#include "poker/games/multipliers/vantrel/VantrelAudioManager.h"

#include "engine/Engine.h"

namespace casino::poker {

REGISTER_COMPONENT(VantrelAudioManager);

void VantrelAudioManager::PlayMultiplierSlide(int multi) {
    if (multi < 2) return;
    PlayOn(multiSource, multi >= 10                ? "vantrel-slide-high"
                        : multi == 7 || multi == 8 ? "vantrel-slide-middle"
                                                   : "vantrel-slide-low");
}

void VantrelAudioManager::StopAllInternal() {
    ResultSounds::StopAllInternal();
    for (const engine::Voice source : {multiSource, winSource}) engine::TheSounds().Stop(source);
}

}  // namespace casino::poker
