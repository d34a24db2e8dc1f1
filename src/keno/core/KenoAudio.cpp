#include "keno/core/KenoAudio.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoAudio);

namespace {

// By WinSize.
constexpr std::array rollupEnds{"roll-up-end-small", "roll-up-end-medium", "roll-up-end-big"};

}  // namespace

void KenoAudio::Describe(engine::Fields& fields) {
    fields("pick", pick)("hit", hit)("miss", miss)("machine", machine);
    fields("rollup", rollup)("buttonPress", buttonPress);
}

void KenoAudio::OnEnable() {
    Listen(KenoDrawAnimation::OnBeginDrawAnimation, &KenoAudio::OnBeginDrawAnimation);
    Listen(KenoDrawAnimation::OnDrawEnded, &KenoAudio::OnDrawEnded);
}

void KenoAudio::OnStart() {
    Preload({pick, hit, miss, machine, rollup});
    Preload({rollupEnds.begin(), rollupEnds.end()});
}

void KenoAudio::Preload(const std::vector<std::string>& clips) {
    for (const std::string& clip : clips)
        if (!clip.empty()) loaded.push_back(engine::TheSounds().Load(clip));
}

void KenoAudio::StartMachine() {
    StopMachine();
    if (!machine.empty()) machineVoice = PlaySoundLoop(machine);
}
void KenoAudio::StopMachine() { engine::TheSounds().Stop(machineVoice); }

engine::Voice KenoAudio::PlaySoundOnce(std::string_view clip, float pitch) {
    return engine::TheSounds().Play(clip, {.pitch = pitch});
}
engine::Voice KenoAudio::PlaySoundLoop(std::string_view clip) {
    return engine::TheSounds().Play(clip, {.loop = true});
}

void KenoAudio::Pick() {
    if (instance) PlaySoundOnce(instance->pick);
}
void KenoAudio::Hit(int hits, std::string_view clip) {
    // Up a scale of five tones.
    constexpr std::array pitches{1.0f, 9 / 8.0f, 5 / 4.0f, 3 / 2.0f, 5 / 3.0f, 2.0f};
    if (instance)
        PlaySoundOnce(clip.empty() ? instance->hit : clip,
                      pitches[std::clamp<size_t>(static_cast<size_t>(hits), 1, pitches.size()) - 1]);
}
void KenoAudio::Miss(std::string_view clip) {
    if (instance) PlaySoundOnce(clip.empty() ? instance->miss : clip);
}
void KenoAudio::ButtonPress() {
    if (instance) PlaySoundOnce(instance->buttonPress);
}

std::string_view KenoAudio::GetRandomClipFromArray(std::span<const std::string> clips) {
    if (clips.empty()) return {};
    return clips[static_cast<size_t>(engine::TheDecorRandom().Range(0, static_cast<int>(clips.size())))];
}

void KenoAudio::Rollup(float seconds) {
    rollupTimer.Stop();
    engine::TheSounds().Stop(rollupVoice);
    rollupTimer = Start(PlayRollup(seconds));
}

engine::Routine KenoAudio::PlayRollup(float seconds) {
    rollupVoice = PlaySoundLoop(rollup);
    isRollingUp = true;
    co_await engine::Seconds(seconds);
    RollupEnd();
}

void KenoAudio::RollupEnd() {
    if (!isRollingUp) return;
    isRollingUp = false;
    rollupTimer.Stop();
    engine::TheSounds().Stop(rollupVoice);
    PlaySoundOnce(rollupEnds.at(static_cast<size_t>(KenoGame::instance->GetWinSize())));
}

void KenoAudio::OnDisable() {
    engine::TheSounds().Stop(rollupVoice);
    engine::TheSounds().Stop(machineVoice);
    isRollingUp = false;
}

}  // namespace casino::keno
