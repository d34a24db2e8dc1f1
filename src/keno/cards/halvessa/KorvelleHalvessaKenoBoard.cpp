#include "keno/cards/halvessa/KorvelleHalvessaKenoBoard.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "keno/cards/halvessa/KorvelleHalvessaKenoCardManager.h"
#include "keno/core/KenoGame.h"
#include "keno/features/DrawRecord.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleHalvessaKenoBoard);

void KorvelleHalvessaKenoBoard::Describe(engine::Fields& fields) {
    KorvelleKenoBoard::Describe(fields);
    freeGamesLook.Describe(fields);
    fields("background", background)("defaultBackground", defaultBackground);
    fields("bonusBackground", defaultBackgroundBonus);
}

void KorvelleHalvessaKenoBoard::OnEnable() {
    KorvelleKenoBoard::OnEnable();
    Listen(FreeGames::OnFirstAnimationEnded, [this] { ShowBonusLook(true); });
    Listen(FreeGames::OnFinalAnimationEnded, [this] { ShowBonusLook(false); });
}

void KorvelleHalvessaKenoBoard::ShowBonusLook(bool isBonus) {
    freeGamesLook.Show(*this, isBonus);
    background->SetName(isBonus ? defaultBackgroundBonus : defaultBackground);
}

void KorvelleHalvessaKenoBoard::PlayHitSound(int number) {
    const DrawRecord& draw = Instance<KorvelleHalvessaKenoCardManager>()->GetPreBonusBoard();
    if (FreeGames::instance->IsBonusRound() || draw.Count() < KenoGame::instance->numDrawnNumbers)
        KorvelleKenoBoard::PlayHitSound(number);
}

}  // namespace casino::keno
