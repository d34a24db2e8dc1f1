// Drelvin's sounds. The music of the mine, the turning wheel and the counting of the prize share one voice,
// and follow one another.
#pragma once

#include "poker/features/sounds/ResultSounds.h"
#include "poker/games/wheels/drelvin/DrelvinActivation.h"

namespace casino::poker {

class DrelvinAudioManager : public ResultSounds {
public:
    static void Play(std::string_view clip) { instance->PlayClip(clip); }

    // Plays the wheel's fanfare with the intro, and after that the music.
    void PlayWheelWon(WheelType type);
    // Plays a loop in place of the intro or the last loop.
    void PlayLoop(std::string_view clip);
    void EndLoopWith(std::string_view closingClip);

protected:
    void OnStart() override;
    void StopAllInternal() override;

private:
    engine::Routine PlayBonusIntro();
    void StopLoop();

    engine::Voice bonusVoice;
    engine::RunningRoutine intro;
};

}  // namespace casino::poker
