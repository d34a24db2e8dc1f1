// Something in a scene that sounds: one clip at a time, which a new one replaces. An object may have several.
#pragma once

#include "engine/core/Component.h"
#include "engine/sound/SoundMixer.h"

namespace engine {

class SoundSource : public Component {
public:
    const std::string& Clip() const { return clip; }
    void SetClip(std::string_view name) { clip = name; }
    void SetLoops(bool newLoops) { loops = newLoops; }

    // From the start, also when it is playing already.
    void Play();
    void Play(std::string_view name);
    // Beside what it plays, not touched by Stop, and not looped.
    void PlayOnce(std::string_view name) const;
    void Stop();
    bool IsPlaying() const;
    // Of its clip, in seconds.
    double Length() const;

    float Volume() const { return volume; }
    void SetVolume(float newVolume);

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { Stop(); }

private:
    std::string clip;
    float volume = 1, pitch = 1;
    bool loops = false, plays = false;  // plays: as soon as it is there
    Voice voice;
};

}  // namespace engine
