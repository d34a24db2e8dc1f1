// Plays all sounds. It keeps its own account of what is playing, on the game's clock: a clip lasts just as
// long when it is muted, when there is no sound device and when nobody watches, so games may wait for clips.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/sound/Clip.h"

namespace engine {

class Loudspeaker;

// One playback of a clip. It stays valid, and silent, after its end.
struct Voice {
    uint64_t id = 0;
    bool operator==(const Voice&) const = default;
};

struct PlayOptions {
    float volume = 1;
    float pitch = 1;  // 2 is an octave up, and half as long
    bool loop = false;
    Voice replaces{};  // stops as this one starts
};

class SoundMixer {
public:
    // Gives the bytes of a file by its path in the content: "sounds/coin.wav".
    using Loader = std::function<std::optional<std::vector<std::byte>>(std::string_view path)>;
    enum class Output : uint8_t { Loudspeaker, Nothing };

    explicit SoundMixer(Loader loader, Output output = Output::Loudspeaker);
    ~SoundMixer();

    // The clip "sounds/NAME.wav", read on first use and then kept. That frame waits for the file, unless a
    // component has preloaded the clip. A missing clip is a silent one of no length.
    ClipPtr Load(std::string_view name);
    // Reads the clip again next time; whoever holds or plays it goes on with the old one.
    void Release(std::string_view name);

    Voice Play(std::string_view name, const PlayOptions& options = {}) { return Play(Load(name), options); }
    Voice Play(const ClipPtr& clip, const PlayOptions& options = {});
    void Stop(Voice voice);
    void StopAll();
    bool IsPlaying(Voice voice) const;
    void SetVolume(Voice voice, float volume);

    void SetMasterVolume(float volume);
    float MasterVolume() const { return masterVolume; }
    // While the app is minimised. What plays goes on, and is heard again at the volume set by then.
    void SetMuted(bool muted);
    // While paused, nothing sounds and nothing ends.
    void SetPaused(bool paused);

    // Once a frame, with the game's time in seconds.
    void Update(double now);
    // For a scene that runs ahead: clips that begin meanwhile keep their length but are never heard, and Skip
    // moves the mixer's own clock on.
    void SetUnheard(bool unheard) { isUnheard = unheard; }
    void Skip(double seconds);

private:
    struct Playing {
        Voice voice;
        double end;  // on the mixer's own clock, which stands still while paused
    };

    Loudspeaker* Speaker();

    Loader loader;
    std::map<std::string, ClipPtr, std::less<>> clips;
    std::vector<Playing> playing;
    uint64_t lastId = 0;
    double clock = 0;
    std::optional<double> lastUpdate;
    float masterVolume = 1;
    bool paused = false, isMuted = false;
    bool isUnheard = false;
    bool mayOpenSpeaker;
    std::unique_ptr<Loudspeaker> speaker;
};

}  // namespace engine
