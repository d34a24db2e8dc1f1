#include "engine/sound/SoundSource.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"

namespace engine {

REGISTER_COMPONENT(SoundSource);

void SoundSource::Describe(Fields& fields) {
    fields("clip", clip)("volume", volume)("pitch", pitch)("loops", loops)("plays", plays);
}

// A clip is read before it is needed.
void SoundSource::OnWake() {
    if (!clip.empty()) TheSounds().Load(clip);
}

void SoundSource::OnEnable() {
    if (plays) Play();
}

void SoundSource::Play() {
    Stop();
    if (!clip.empty() && IsActing())
        voice = TheSounds().Play(clip, {.volume = volume, .pitch = pitch, .loop = loops});
}

void SoundSource::Play(std::string_view name) {
    SetClip(name);
    Play();
}

void SoundSource::PlayOnce(std::string_view name) const {
    if (IsActing()) TheSounds().Play(name, {.volume = volume, .pitch = pitch});
}

void SoundSource::Stop() { TheSounds().Stop(std::exchange(voice, {})); }

bool SoundSource::IsPlaying() const { return TheSounds().IsPlaying(voice); }

double SoundSource::Length() const { return clip.empty() ? 0 : TheSounds().Load(clip)->Length() / pitch; }

void SoundSource::SetVolume(float newVolume) {
    volume = newVolume;
    TheSounds().SetVolume(voice, volume);
}

}  // namespace engine
