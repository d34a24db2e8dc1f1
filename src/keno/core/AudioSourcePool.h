// How loud keno games are: four levels for all that sounds.
#pragma once

namespace casino::keno {

class AudioSourcePool {
public:
    static float GetActualVolume(int level);
    static void SetVolume(int level);
};

}  // namespace casino::keno
