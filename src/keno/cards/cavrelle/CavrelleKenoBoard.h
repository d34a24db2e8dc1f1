// The game board for twenty cards. A spot has one badge: the letter of its card, or a plus for several.
#pragma once

#include "keno/cards/displays/KorvelleKenoBoard.h"
#include "keno/cards/displays/KorvelleKenoBoardValue.h"
#include "keno/cards/round/KorvelleKenoCard.h"

namespace casino::keno {

class CavrelleKenoBoard : public KorvelleKenoBoard {
protected:
    void AddPick(KorvelleKenoBoardValue::Marks& marks, const KorvelleKenoCard& card) const override;
    void PlayHitSound(int number) override;
};

}  // namespace casino::keno
