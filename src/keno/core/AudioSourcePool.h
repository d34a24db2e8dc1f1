// The volume of the keno games, in four levels from silent to loudest.
#pragma once

namespace casino::keno {

class AudioSourcePool {
public:
    // The level until the player has chosen one.
    static constexpr int loudest = 3;

    static float GetActualVolume(int level);
    static void SetVolume(int level);
};

}  // namespace casino::keno
