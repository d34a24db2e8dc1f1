#include "poker/games/wheels/drelvin/DrelvinAudioManager.h"

#include "engine/Engine.h"

namespace casino::poker {

REGISTER_COMPONENT(DrelvinAudioManager);

void DrelvinAudioManager::OnStart() {
    ResultSounds::OnStart();
    Preload(Numbered("drelvin-wheel-won-", 1, 3));
    Preload({"drelvin-intro", "drelvin-music", "drelvin-spin", "drelvin-credits"});
}

void DrelvinAudioManager::PlayWheelWon(WheelType type) {
    PlayClip(fmt::format("drelvin-wheel-won-{}", static_cast<int>(type)));
    StopLoop();
    intro = Start(PlayBonusIntro());
}

engine::Routine DrelvinAudioManager::PlayBonusIntro() {
    bonusVoice = PlayClip("drelvin-intro");
    while (engine::TheSounds().IsPlaying(bonusVoice)) co_await engine::NextFrame();
    bonusVoice = engine::TheSounds().Play("drelvin-music", {.loop = true});
}

void DrelvinAudioManager::PlayLoop(std::string_view clip) {
    StopLoop();
    bonusVoice = engine::TheSounds().Play(clip, {.loop = true});
}

void DrelvinAudioManager::EndLoopWith(std::string_view closingClip) {
    StopLoop();
    PlayClip(closingClip);
}

void DrelvinAudioManager::StopLoop() {
    intro.Stop();
    engine::TheSounds().Stop(bonusVoice);
}

void DrelvinAudioManager::StopAllInternal() {
    ResultSounds::StopAllInternal();
    StopLoop();
}

}  // namespace casino::poker
