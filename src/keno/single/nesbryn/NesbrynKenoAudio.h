// The sounds of the storm: balls that bounce, and lightning.
#pragma once

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class NesbrynKenoAudio : public KenoAudio {
public:
    static void Bounce();
    static void Strike();

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::vector<std::string> bounceClips;
    std::string nesbrynWinClip;
};

}  // namespace casino::keno
