// The phases of a round that differ on several boards. The round passes through them once for every board,
// but only its first `Pick` and its last `CollectWinnings` do anything for the player.
#pragma once

#include "keno/core/KenoGameState.h"

namespace casino::keno {

class PickOBSorrelinKenoGameState : public PickKenoGameState {
public:
    void OnStateBegins() override;
    void OnStateEnds() override;
};

class CollectWinsOBSorrelinKenoGameState : public CollectWinsKenoGameState {
public:
    void OnStateBegins() override;
    void OnStateEnds() override;

private:
    bool isBetweenDraws = false;
};

}  // namespace casino::keno
