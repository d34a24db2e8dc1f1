#include "keno/core/KenoAudio.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoAudio);

void KenoAudio::Describe(engine::Fields& fields) {
    fields("pick", pick)("hit", hit)("miss", miss)("machine", machine)("rollup", rollup)("rollupEnds",
                                                                                         rollupEnds);
}

void KenoAudio::OnEnable() {
    Listen(KenoDrawAnimation::OnBeginDrawAnimation, &KenoAudio::OnBeginDrawAnimation);
    Listen(KenoDrawAnimation::OnCompleteDrawAnimation, &KenoAudio::OnCompleteDrawAnimation);
}

void KenoAudio::OnBeginDrawAnimation() { machineVoice = PlaySoundLoop(machine); }
void KenoAudio::OnCompleteDrawAnimation() { engine::TheSounds().Stop(machineVoice); }

engine::Voice KenoAudio::PlaySoundOnce(std::string_view clip, float pitch) {
    return engine::TheSounds().Play(clip, {.pitch = pitch});
}
engine::Voice KenoAudio::PlaySoundLoop(std::string_view clip) {
    return engine::TheSounds().Play(clip, {.loop = true});
}

void KenoAudio::Pick() {
    if (instance) PlaySoundOnce(instance->pick);
}
void KenoAudio::Hit(int hits) {
    // Up a scale of five tones.
    constexpr std::array pitches{1.0f, 9 / 8.0f, 5 / 4.0f, 3 / 2.0f, 5 / 3.0f, 2.0f};
    if (instance)
        PlaySoundOnce(instance->hit,
                      pitches[std::clamp<size_t>(static_cast<size_t>(hits), 1, pitches.size()) - 1]);
}
void KenoAudio::Miss() {
    if (instance) PlaySoundOnce(instance->miss);
}

void KenoAudio::Rollup(float seconds) { Start(PlayRollup(seconds)); }

engine::Routine KenoAudio::PlayRollup(float seconds) {
    rollupVoice = PlaySoundLoop(rollup);
    isRollingUp = true;
    co_await engine::Seconds(seconds);
    RollupEnd();
}

void KenoAudio::RollupEnd() {
    if (!isRollingUp) return;
    isRollingUp = false;
    engine::TheSounds().Stop(rollupVoice);
    PlaySoundOnce(rollupEnds.at(static_cast<size_t>(KenoGame::instance->GetWinSize())));
}

void KenoAudio::OnDisable() {
    engine::TheSounds().Stop(rollupVoice);
    engine::TheSounds().Stop(machineVoice);
    isRollingUp = false;
}

}  // namespace casino::keno
