// Morvanth's sounds: the results, and the hum and the tune that last as long as a bonus round.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class MorvanthAudioManager : public ResultSounds {
public:
    // They begin loud, and then step back. The better the deal, the livelier the tune.
    void StartBonusLoops(HandResultType dealt);
    void StopBonusLoops();

protected:
    void Describe(engine::Fields& fields) override;
    void StopAllInternal() override;
    int GetClipIndex(HandResultType result, GameType type) const override;

private:
    engine::Routine FadeBonusLoops();
    void StopAllLoops();

    std::string electricityLoop, transformerAppear, transformerRetract;
    std::vector<std::string> bonusIntros;  // two pairs, three of a kind, better

    engine::Voice electricity, intro;
    engine::RunningRoutine fading;
};

}  // namespace casino::poker
