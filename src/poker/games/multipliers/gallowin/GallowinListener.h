// Gallowin's feature: with the bonus bet, a deal that wins as it is opens a safe beside each hand, and what
// it reveals multiplies that hand. The multipliers count from the moment of the deal, so nobody has to wait
// for the safes to open.
#pragma once

#include <vector>

#include "engine/sound/SoundMixer.h"
#include "poker/cards/HandResultType.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/GameStateType.h"
#include "poker/games/multipliers/gallowin/GallowinReels.h"

namespace casino::poker {

class GallowinListener : public BusListener {
public:
    static inline engine::Ref<GallowinListener> instance;

    bool IsRevealing() const { return revealing.IsRunning(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void onAltDealReceived(HandResultType result);
    engine::Routine showMultipliers();
    engine::Routine Open(int hand);
    // Returns whether any were shown.
    bool hideMultipliers();
    void OnStateChange(GameStateType next);
    engine::Routine LetReelsClose();
    void Silence();

    std::vector<engine::Ref<GallowinReels>> reels;  // one for each hand
    engine::RunningRoutine revealing;
    std::vector<engine::RunningRoutine> openings;
    std::vector<engine::Voice> voices;
};

}  // namespace casino::poker
