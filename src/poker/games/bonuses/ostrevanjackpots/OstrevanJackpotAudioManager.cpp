#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotAudioManager.h"

#include "engine/Engine.h"
#include "poker/features/sounds/SharedClips.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotAudioManager);

const OstrevanAudioManager::Categories& OstrevanJackpotAudioManager::GetCategories() const {
    return ResultsByClip();
}

void OstrevanJackpotAudioManager::PlayOnWheel(std::string_view clip, bool loops) {
    wheelSpinSource = engine::TheSounds().Play(clip, {.loop = loops, .replaces = wheelSpinSource});
}

void OstrevanJackpotAudioManager::PlayWheelPending() {
    pending.Stop();
    pending = Start(LoopPending());
}

engine::Routine OstrevanJackpotAudioManager::LoopPending() {
    PlayOnWheel("jackpots-pending-intro");
    co_await engine::Seconds(0.5);
    PlayBonusAnnouncement();
    while (engine::TheSounds().IsPlaying(wheelSpinSource)) co_await engine::NextFrame();
    PlayOnWheel("jackpots-pending", true);
}

void OstrevanJackpotAudioManager::PlayWheelSpin() {
    pending.Stop();
    PlayOnWheel("jackpots-spin");
}

void OstrevanJackpotAudioManager::StopAllInternal() {
    OstrevanAudioManager::StopAllInternal();
    pending.Stop();
    engine::TheSounds().Stop(wheelSpinSource);
}

}  // namespace casino::poker
