// The sounds of a keno scene. Without one in the scene, all of this is silent.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/sound/SoundMixer.h"
#include "foundation/Instance.h"

namespace casino::keno {

class KenoAudio : public engine::Component {
public:
    static inline engine::Ref<KenoAudio> instance;

    static void Pick();
    // The more hits a round has, the higher they ring.
    static void Hit(int hits = 1);
    static void Miss();
    static engine::Voice PlaySoundOnce(std::string_view clip, float pitch = 1);
    static engine::Voice PlaySoundLoop(std::string_view clip);

    // Sounds until the time is up or somebody ends it, and then closes, once.
    void Rollup(float seconds);
    void RollupEnd();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnDisable() override;

private:
    engine::Routine PlayRollup(float seconds);

    std::string pick = "pick", hit = "ball-hit", miss = "ball-drawn", rollup = "roll-up",
                rollupEnd = "roll-up-end-small";
    bool isRollingUp = false;
    engine::Voice rollupVoice;
};

}  // namespace casino::keno
