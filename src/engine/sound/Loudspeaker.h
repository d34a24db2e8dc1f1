// Adds the voices that sound at this moment and hands them to the sound device. It knows nothing of game
// time: the mixer decides what counts as playing, even when its voice has given way here.
#pragma once

#include <array>
#include <cstdint>
#include <mutex>
#include <span>

#include "engine/sound/Clip.h"

namespace engine {

class Loudspeaker {
public:
    static constexpr int voices = 32;

    // It begins at the given volume, so that a muted app is silent from its first clip on.
    explicit Loudspeaker(float masterVolume) : masterVolume(masterVolume), masterGain(masterVolume) {}
    Loudspeaker(const Loudspeaker&) = delete;
    Loudspeaker& operator=(const Loudspeaker&) = delete;
    ~Loudspeaker();

    // False when this machine has no sound device.
    bool Open();

    // With all voices taken, the one that will be missed least gives way. Several starts of one clip at the
    // same moment are heard as one, which answers to the last id.
    void Start(uint64_t id, ClipPtr clip, float volume, float pitch, bool loop);
    void Stop(uint64_t id);
    void SetVolume(uint64_t id, float volume);
    void SetMasterVolume(float volume);
    void SetPaused(bool paused);

    // The next stretch of sound, left and right in turn. The device's own thread asks for it.
    void Mix(std::span<float> output);

private:
    struct Playing {
        uint64_t id = 0;
        ClipPtr clip;         // none: this voice is free
        double position = 0;  // in frames of the clip
        float pitch = 1;
        float volume = 1;  // where the gain is going
        float gain = 0;    // where it is: it moves in small steps, as a jump would click
        bool loop = false;
        bool ending = false;

        float Presence() const;
    };

    Playing* Find(uint64_t id);
    void Add(Playing& voice, std::span<float> output) const;

    std::mutex mutex;
    std::array<Playing, voices> playing;
    float masterVolume, masterGain;
    float limit = 1;
    unsigned device = 0;
};

}  // namespace engine
