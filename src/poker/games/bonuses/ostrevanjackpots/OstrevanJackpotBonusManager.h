// Counts the wheels that a draw has won, and stops the round before its roll-up until all of them have been
// spun, one at a time.
#pragma once

#include <vector>

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/GameStateType.h"
#include "poker/games/bonuses/ostrevanjackpots/JackpotRules.h"

namespace casino::poker {

class OstrevanJackpotSplitHandInterface;

class OstrevanJackpotBonusManager : public BusListener {
public:
    static inline engine::Ref<OstrevanJackpotBonusManager> instance;
    static OstrevanJackpotBonusManager* GetInstance() { return instance.Get(); }

    static bool IsBonusBet();
    // The weights for the active paytable; null when it has no wheel.
    static const jackpots::Weights* GetWeights();
    // At the current bet, on the active paytable.
    static bool EarnsWheel(HandResultType result);

    bool IsWheelSpinning() const { return isWheelCurrentlySpinning; }
    int GetSpinsRemaining() const { return spinsRemaining; }
    // False counts a spin as done.
    void SetWheelSpinning(bool isSpinning);
    bool DoSaveWheels() const { return doSaveWheels; }

    OstrevanJackpotSplitHandInterface& GetHandInterface(int hand) const;

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnStart() override;

private:
    void OnStateChange(GameStateType next);
    engine::Routine ActivateWheelsWhereValid(std::vector<int> hands);
    void HideWheels();
    void ClearLastSpins();
    void ModeStarted(bool isTracking);

    std::vector<engine::Ref<OstrevanJackpotSplitHandInterface>> handInterfaces;
    int spinsRemaining = 0;
    bool isWheelCurrentlySpinning = false, doSaveWheels = true;
    engine::DelayedCall resumingMusic;
};

}  // namespace casino::poker
