// The sounds of a keno scene. Without one in the scene, all of this is silent.
#pragma once

#include <span>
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
    // The more hits a round has, the higher they ring. A clip that is named takes the place of the usual one.
    static void Hit(int hits = 1, std::string_view clip = {});
    static void Miss(std::string_view clip = {});
    // For what is pressed without a button of its own: buttons sound by themselves.
    static void ButtonPress();
    // Empty when there is none to choose from.
    static std::string_view GetRandomClipFromArray(std::span<const std::string> clips);
    static engine::Voice PlaySoundOnce(std::string_view clip, float pitch = 1);
    static engine::Voice PlaySoundLoop(std::string_view clip);

    // So that no frame waits for a file.
    void Preload(const std::vector<std::string>& clips);

    // Sounds until the time is up or somebody ends it, and then closes, once: the bigger the win, the fuller.
    void Rollup(float seconds);
    void RollupEnd();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override;

    virtual void OnBeginDrawAnimation() { StartMachine(); }
    virtual void OnDrawEnded() { StopMachine(); }
    void StartMachine();
    void StopMachine();

    std::string machine = "ball-machine";  // sounds for as long as a draw lasts; empty: nothing does

private:
    engine::Routine PlayRollup(float seconds);

    std::string pick = "pick", hit = "ball-hit", miss = "ball-drawn", rollup = "roll-up",
                buttonPress = "button";
    std::vector<engine::ClipPtr> loaded;
    bool isRollingUp = false;
    engine::RunningRoutine rollupTimer;
    engine::Voice rollupVoice, machineVoice;
};

}  // namespace casino::keno
