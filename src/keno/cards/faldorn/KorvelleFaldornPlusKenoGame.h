// Eggs on four cards, and three extra balls for every card that wins with two or more of its eggs hatched.
#pragma once

#include <vector>

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoGame.h"

namespace casino::keno {

class KorvelleFaldornPlusKenoGame : public KorvelleKenoGame {
public:
    // Shows the banner, then draws the extra balls. The round goes on after them.
    void StartBonus() override { Start(PlayBonus()); }

protected:
    void DrawAnimationsComplete() override;

private:
    engine::Routine PlayBonus();
    void DrawBonusValue(int number);

    std::vector<engine::Ref<KorvelleKenoCard>> cardsWithBonusWin;
};

}  // namespace casino::keno
