#include "poker/games/vantrel/VantrelAudioManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(VantrelAudioManager);

void VantrelAudioManager::PlayMultiplierSlide(int multi) {
    if (multi < 2) return;
    PlayOn(multiSource, multi >= 10                ? "vantrel-slide-high"
                        : multi == 7 || multi == 8 ? "vantrel-slide-middle"
                                                   : "vantrel-slide-low");
}

bool VantrelAudioManager::preRollupSoundsPlaying() const {
    return engine::TheSounds().IsPlaying(dealtWinAllHeldSource);
}

void VantrelAudioManager::StopAllInternal() {
    AudioManagerBehaviour::StopAllInternal();
    for (const engine::Voice source : {dealtWinAllHeldSource, multiSource, winSource})
        engine::TheSounds().Stop(source);
}

}  // namespace casino::poker
