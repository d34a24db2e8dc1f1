#include "keno/core/AudioSourcePool.h"

#include <array>

#include "engine/Engine.h"
#include "engine/sound/SoundMixer.h"

namespace casino::keno {

float AudioSourcePool::GetActualVolume(int level) {
    constexpr std::array volumes{0.0f, 0.3f, 0.4f, 0.5f};
    return level >= 0 && level < std::ssize(volumes) ? volumes[static_cast<size_t>(level)] : 0.4f;
}

void AudioSourcePool::SetVolume(int level) {
    // The levels end at a half, which is quiet for a phone, and the clips leave room for twice that.
    engine::TheSounds().SetMasterVolume(2 * GetActualVolume(level));
}

}  // namespace casino::keno
