// Keno with free games: they are earned when the last ball of a round that wins falls on a pick.
#pragma once

#include "keno/features/WithFreeGames.h"

namespace casino::keno {

class HalvessaKenoGame : public WithFreeGames<KenoGame> {
public:
    // No win of this game can be collected early.
    void CollectWins() override;

protected:
    void PaidDrawComplete() override;
};

}  // namespace casino::keno
