// Four cards with free games: a card that wins and has the last ball among its picks plays them, at double
// pay. All of it is paid at the end, as one round.
#pragma once

#include "keno/cards/round/KorvelleKenoGame.h"
#include "keno/features/WithFreeGames.h"

namespace casino::keno {

class KorvelleHalvessaKenoGame : public WithFreeGames<KorvelleKenoGame> {
protected:
    void OnEnable() override;
    void PaidDrawComplete() override;

private:
    void OnFirstAnimationEnded();
    void OnFinalAnimationEnded();
};

}  // namespace casino::keno
