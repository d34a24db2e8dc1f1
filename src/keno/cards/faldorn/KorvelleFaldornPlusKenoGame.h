// Eggs on four cards, and three extra balls for every card that wins with two or more of its eggs hatched.
#pragma once

#include <vector>

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoGame.h"

namespace casino::keno {

class KorvelleFaldornPlusKenoGame : public KorvelleKenoGame {
protected:
    void OnEnable() override;
    void DrawAnimationsComplete() override;

private:
    engine::Routine PlayBonus();
    void DrawBonusValue(int number);

    std::vector<engine::Ref<KorvelleKenoCard>> cardsWithBonusWin;
};

}  // namespace casino::keno
