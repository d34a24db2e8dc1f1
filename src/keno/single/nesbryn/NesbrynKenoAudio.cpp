#include "keno/single/nesbryn/NesbrynKenoAudio.h"

#include "engine/core/Fields.h"

namespace casino::keno {

REGISTER_COMPONENT(NesbrynKenoAudio);

void NesbrynKenoAudio::Describe(engine::Fields& fields) {
    KenoAudio::Describe(fields);
    fields("bounces", bounceClips)("strike", nesbrynWinClip);
}

void NesbrynKenoAudio::Bounce() {
    if (const auto* sounds = Instance<NesbrynKenoAudio>())
        PlaySoundOnce(GetRandomClipFromArray(sounds->bounceClips));
}

void NesbrynKenoAudio::Strike() {
    if (const auto* sounds = Instance<NesbrynKenoAudio>()) PlaySoundOnce(sounds->nesbrynWinClip);
}

}  // namespace casino::keno
