// How loud keno games are: four levels for all that sounds.
#pragma once

namespace casino::keno {

class AudioSourcePool {
public:
    // The level of those who never chose one.
    static constexpr int loudest = 3;

    static float GetActualVolume(int level);
    static void SetVolume(int level);
};

}  // namespace casino::keno
