#include "keno/cards/halvessa/KorvelleHalvessaKenoCardManager.h"

#include "keno/core/KenoDrawAnimation.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleHalvessaKenoCardManager);

void KorvelleHalvessaKenoCardManager::OnEnable() {
    ViewSwitchCardManager::OnEnable();
    Listen(KenoDrawAnimation::OnBeginDrawAnimation, [this] {
        if (!FreeGames::instance->IsBonusRound()) preBonusBoard.Clear();
    });
}

void KorvelleHalvessaKenoCardManager::ValueDrawn(int number) {
    if (!FreeGames::instance->IsBonusRound()) preBonusBoard.Note(number);
    ViewSwitchCardManager::ValueDrawn(number);
}

void KorvelleHalvessaKenoCardManager::ShowPreBonusCards() {
    SetBonusCards({});
    EraseAllDrawn();
    for (const int number : preBonusBoard.Numbers()) ViewSwitchCardManager::ValueDrawn(number);
}

}  // namespace casino::keno
