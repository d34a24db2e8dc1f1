// The dealer of Jorvask 100. It pauses the draw at each Jorvask while the clip plays.
#pragma once

#include "poker/features/manyhands/KM100_DealingSystem.h"

namespace casino::poker {

class JV100DealingSystem : public KM100_DealingSystem {
public:
    // The Jorvask of a table with one kind of four of a kind is too common to wait for.
    static bool IsJV(HandResultType result);

protected:
    void OnEnable() override;
    void OnStart() override;

private:
    void onEvalReceived(HandResultType result);
    engine::Routine DelayMoveToNextHand();

    double JVManDelay = 1;  // seconds
};

}  // namespace casino::poker
