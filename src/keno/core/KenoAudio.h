// The sounds of a keno scene. Without one in the scene, all of this is silent.
#pragma once

#include <string>
#include <vector>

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

    // Sounds until the time is up or somebody ends it, and then closes, once: the bigger the win, the fuller.
    void Rollup(float seconds);
    void RollupEnd();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnEnable() override;
    void OnDisable() override;

    virtual void OnBeginDrawAnimation();
    virtual void OnCompleteDrawAnimation();

private:
    engine::Routine PlayRollup(float seconds);

    std::string pick = "pick", hit = "ball-hit", miss = "ball-drawn", machine = "ball-machine",
                rollup = "roll-up";
    std::vector<std::string> rollupEnds{"roll-up-end-small", "roll-up-end-medium", "roll-up-end-big"};
    bool isRollingUp = false;
    engine::Voice rollupVoice, machineVoice;
};

}  // namespace casino::keno
