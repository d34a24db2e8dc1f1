#include "keno/cards/halvessa/KorvelleHalvessaKenoCard.h"

#include "keno/core/KenoGame.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleHalvessaKenoCard);

void KorvelleHalvessaKenoCard::ValueDrawn(int number) {
    const bool isBonusRound = FreeGames::instance->IsBonusRound();
    if (isBonusRound && !IsPlaying()) return;
    KorvelleKenoCard::ValueDrawn(number);
    if (!isBonusRound && ++ballCount == KenoGame::instance->numDrawnNumbers) scarabNumber = number;
}

void KorvelleHalvessaKenoCard::ClearDrawn() {
    KorvelleKenoCard::ClearDrawn();
    ballCount = scarabNumber = 0;
}

KorvelleKenoCard::Ornament KorvelleHalvessaKenoCard::GetOrnament(int number) const {
    return number == scarabNumber ? Ornament{"korvellehalvessa/last-ball"} : Ornament();
}

}  // namespace casino::keno
