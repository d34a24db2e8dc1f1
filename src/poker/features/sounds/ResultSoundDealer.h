// The dealer at a table with a VelloranAudioManager: each hand has the clip of its result, or the lose clip.
#pragma once

#include "poker/features/sounds/VelloranAudioManager.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateType.h"

namespace casino::poker {

class ResultSoundDealer : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;
    void PlayDealWinSound(int iHandIndex, HandResultType Result) override {
        PlayWinSound(iHandIndex, Result);
    }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    static VelloranAudioManager& Sounds();

private:
    void OnStateChange(GameStateType next);
    engine::Routine WaitForDealtWinnerSound();

    bool announcesHeldWin = false;  // the draw waits for the dealt-win clip when a win is held whole
};

}  // namespace casino::poker
