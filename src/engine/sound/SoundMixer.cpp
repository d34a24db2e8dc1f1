#include "engine/sound/SoundMixer.h"

#include <SDL.h>

#include "engine/Log.h"
#include "engine/sound/Loudspeaker.h"

namespace engine {

namespace {

// Sums of frame lengths are not exact: a clip of half a second ends after 30 frames of 1/60 s, not 31.
constexpr double rounding = 1e-6;

}  // namespace

SoundMixer::SoundMixer(Loader loader, Output output)
    : loader(std::move(loader)), mayOpenSpeaker(output == Output::Loudspeaker) {}

SoundMixer::~SoundMixer() = default;

ClipPtr SoundMixer::Load(std::string_view name) {
    if (const auto found = clips.find(name); found != clips.end()) return found->second;

    auto clip = std::make_shared<Clip>();
    const std::string path = fmt::format("sounds/{}.wav", name);
    if (const auto file = loader(path); !file) {
        log::Warning("No sound {}: it stays silent", path);
    } else if (auto decoded = DecodeWav(*file)) {
        *clip = std::move(*decoded);
    } else {
        log::Warning("The sound {} cannot be read: it stays silent", path);
    }
    return clips.emplace(name, std::move(clip)).first->second;
}

void SoundMixer::Release(std::string_view name) {
    if (const auto found = clips.find(name); found != clips.end()) clips.erase(found);
}

Voice SoundMixer::Play(const ClipPtr& clip, const PlayOptions& options) {
    Stop(options.replaces);
    const Voice voice{++lastId};
    if (!clip || clip->samples.empty()) return voice;

    const float pitch = std::clamp(options.pitch, 0.1f, 10.0f);
    const double length = options.loop ? std::numeric_limits<double>::infinity() : clip->Length() / pitch;
    playing.push_back({voice, clock + length});
    if (Loudspeaker* speaker = isUnheard ? nullptr : Speaker())
        speaker->Start(voice.id, clip, std::clamp(options.volume, 0.0f, 1.0f), pitch, options.loop);
    return voice;
}

void SoundMixer::Stop(Voice voice) {
    if (std::erase_if(playing, [&](const Playing& entry) { return entry.voice == voice; }) && speaker)
        speaker->Stop(voice.id);
}

void SoundMixer::StopAll() {
    while (!playing.empty()) Stop(playing.back().voice);
}

bool SoundMixer::IsPlaying(Voice voice) const {
    return std::ranges::find(playing, voice, &Playing::voice) != playing.end();
}

void SoundMixer::SetVolume(Voice voice, float volume) {
    if (speaker) speaker->SetVolume(voice.id, std::clamp(volume, 0.0f, 1.0f));
}

void SoundMixer::SetMasterVolume(float volume) {
    masterVolume = std::clamp(volume, 0.0f, 1.0f);
    if (speaker) speaker->SetMasterVolume(isMuted ? 0 : masterVolume);
}

void SoundMixer::SetMuted(bool muted) {
    if (std::exchange(isMuted, muted) != muted) SetMasterVolume(masterVolume);
}

void SoundMixer::SetPaused(bool nowPaused) {
    paused = nowPaused;
    if (speaker) speaker->SetPaused(paused);
}

void SoundMixer::Update(double now) {
    if (!paused && lastUpdate) clock += std::max(0.0, now - *lastUpdate);
    lastUpdate = now;
    std::erase_if(playing, [&](const Playing& entry) { return entry.end <= clock + rounding; });
    // An open device wakes the program some forty times a second. The next clip opens it again.
    if (isMuted && speaker && playing.empty()) {
        speaker.reset();
        mayOpenSpeaker = true;
    }
}

void SoundMixer::Skip(double seconds) {
    clock += seconds;
    // The loudspeaker has not reached the end of these clips, and nobody could stop them later.
    for (size_t index = playing.size(); index-- > 0;)
        if (playing[index].end <= clock + rounding) Stop(playing[index].voice);
}

// Opened for the first clip that plays: the app's start does not wait for the sound device.
Loudspeaker* SoundMixer::Speaker() {
    if (!std::exchange(mayOpenSpeaker, false)) return speaker.get();
    speaker = std::make_unique<Loudspeaker>(isMuted ? 0 : masterVolume);
    if (!speaker->Open()) {
        log::Info("No sound device, the game plays silently: {}", SDL_GetError());
        speaker.reset();
        return nullptr;
    }
    speaker->SetPaused(paused);
    return speaker.get();
}

}  // namespace engine
