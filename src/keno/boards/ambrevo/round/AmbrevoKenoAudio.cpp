#include "keno/boards/ambrevo/round/AmbrevoKenoAudio.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoAudio);

void AmbrevoKenoAudio::Describe(engine::Fields& fields) {
    KenoAudio::Describe(fields);
    fields("musicLoop", musicLoop)("multiClip", multiClip);
}

void AmbrevoKenoAudio::OnStart() {
    KenoAudio::OnStart();
    Preload({musicLoop, multiClip});
}

void AmbrevoKenoAudio::OnDisable() {
    KenoAudio::OnDisable();
    StopMusicLoop();
}

void AmbrevoKenoAudio::StopMusicLoop() const { engine::TheSounds().Stop(music); }

void AmbrevoKenoAudio::PlayMultiClip() {
    if (auto* audio = Instance<AmbrevoKenoAudio>())
        audio->chime = engine::TheSounds().Play(audio->multiClip, {.replaces = audio->chime});
}

}  // namespace casino::keno
