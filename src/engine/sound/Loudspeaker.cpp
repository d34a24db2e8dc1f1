#include "engine/sound/Loudspeaker.h"

#include <cstring>

#include <SDL.h>

namespace engine {

namespace {

constexpr float gainStep = 1.0f / (0.02f * Clip::rate);  // full volume to silence in 20 ms
// After a loud moment, back to full volume within about a second.
constexpr float limitRecovery = 1.0f / (0.3f * Clip::rate);
constexpr double sameMoment = 0.01 * Clip::rate;

float Approach(float value, float target) { return value + std::clamp(target - value, -gainStep, gainStep); }

}  // namespace

Loudspeaker::~Loudspeaker() {
    if (!device) return;
    SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool Loudspeaker::Open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    SDL_AudioSpec format{};
    format.freq = Clip::rate;
    format.format = AUDIO_F32SYS;
    format.channels = 2;
    format.samples = 1024;
    format.userdata = this;
    format.callback = [](void* self, Uint8* bytes, int size) {
        const auto count = static_cast<size_t>(size) / sizeof(float);
        static_cast<Loudspeaker*>(self)->Mix({reinterpret_cast<float*>(bytes), count});
    };
    device = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
    if (!device) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    SDL_PauseAudioDevice(device, 0);
    return true;
}

void Loudspeaker::Start(uint64_t id, ClipPtr clip, float volume, float pitch, bool loop) {
    const std::lock_guard lock(mutex);
    if (!loop) {
        for (Playing& voice : playing) {
            if (voice.clip != clip || voice.loop || voice.ending || voice.pitch != pitch) continue;
            if (voice.position >= sameMoment) continue;
            voice.volume = voice.gain = std::max(voice.volume, volume);
            // Whoever plays a clip again stops its previous voice, which must not end this one.
            voice.id = id;
            return;
        }
    }
    Playing& voice = *std::ranges::min_element(playing, {}, &Playing::Presence);
    // A loop comes in softly: its first moment carries the end of the previous pass.
    voice = {id, std::move(clip), 0, pitch, volume, loop ? 0 : volume, loop, false};
}

void Loudspeaker::Stop(uint64_t id) {
    const std::lock_guard lock(mutex);
    if (Playing* voice = Find(id)) {
        voice->volume = 0;
        voice->ending = true;
    }
}

void Loudspeaker::SetVolume(uint64_t id, float volume) {
    const std::lock_guard lock(mutex);
    Playing* voice = Find(id);
    if (voice && !voice->ending) voice->volume = volume;
}

void Loudspeaker::SetMasterVolume(float volume) {
    const std::lock_guard lock(mutex);
    masterVolume = volume;
}

void Loudspeaker::SetPaused(bool paused) {
    if (device) SDL_PauseAudioDevice(device, paused);
}

void Loudspeaker::Mix(std::span<float> output) {
    std::memset(output.data(), 0, output.size_bytes());
    const std::lock_guard lock(mutex);
    // Silence is asked for as often as sound, and a table at rest is mostly silent.
    if (std::ranges::none_of(playing, [](const Playing& voice) { return !!voice.clip; })) {
        masterGain = masterVolume;
        limit = 1;
        return;
    }
    for (Playing& voice : playing)
        if (voice.clip) Add(voice, output);

    for (size_t i = 0; i + 1 < output.size(); i += 2) {
        masterGain = Approach(masterGain, masterVolume);
        output[i] *= masterGain;
        output[i + 1] *= masterGain;
        // Many voices at once would overload the device: everything is turned down for a moment instead.
        const float peak = std::max(std::abs(output[i]), std::abs(output[i + 1]));
        limit = std::min(limit + (1 - limit) * limitRecovery, peak > 1 ? 1 / peak : 1.0f);
        output[i] *= limit;
        output[i + 1] *= limit;
    }
}

void Loudspeaker::Add(Playing& voice, std::span<float> output) const {
    const std::vector<int16_t>& samples = voice.clip->samples;
    const size_t frames = voice.clip->Frames();
    for (size_t i = 0; i + 1 < output.size(); i += 2) {
        const auto frame = static_cast<size_t>(voice.position);
        const size_t next = frame + 1 < frames ? frame + 1 : voice.loop ? 0 : frame;
        const auto between = static_cast<float>(voice.position - static_cast<double>(frame));
        voice.gain = Approach(voice.gain, voice.volume);
        for (size_t side = 0; side < 2; ++side) {
            const float here = samples[frame * 2 + side];
            const float there = samples[next * 2 + side];
            output[i + side] += (here + (there - here) * between) * voice.gain / 32768;
        }
        voice.position += voice.pitch;
        if (voice.position >= static_cast<double>(frames)) {
            if (voice.loop) {
                voice.position = std::fmod(voice.position, static_cast<double>(frames));
            } else {
                voice = {};
                return;
            }
        }
    }
    if (voice.ending && voice.gain == 0) voice = {};
}

Loudspeaker::Playing* Loudspeaker::Find(uint64_t id) {
    const auto found =
        std::ranges::find_if(playing, [&](const Playing& voice) { return voice.clip && voice.id == id; });
    return found == playing.end() ? nullptr : &*found;
}

// How much this voice would be missed now: a loop most, one near its end little, a free one not at all.
float Loudspeaker::Playing::Presence() const {
    if (!clip) return -1;
    if (loop) return volume;
    return volume * static_cast<float>(1 - position / static_cast<double>(clip->Frames()));
}

}  // namespace engine
