// The sounds of a keno scene. Without a KenoAudio in it, picks, hits, misses and touches are silent.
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
    // The more hits the round has, the higher this rings. A `clip` that is given replaces the usual one.
    static void Hit(int hits = 1, std::string_view clip = {});
    static void Miss(std::string_view clip = {});
    // For touches on anything that is not a button: buttons make their own sound.
    static void ButtonPress();
    // Empty when there is none to choose from.
    static std::string_view GetRandomClipFromArray(std::span<const std::string> clips);
    static engine::Voice PlaySoundOnce(std::string_view clip, float pitch = 1);
    static engine::Voice PlaySoundLoop(std::string_view clip);

    // Reads the clips now, so that no later frame waits for a file.
    void Preload(const std::vector<std::string>& clips);

    // Plays the sound of a win being counted, until the time is up or RollupEnd is called, and then one
    // closing clip, fuller for a bigger win.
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

    std::string machine = "ball-machine";  // plays for as long as a draw lasts; empty for none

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
