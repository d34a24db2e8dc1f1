#include "keno/cards/faldorn/KorvelleFaldornKenoCardManager.h"

#include "keno/cards/faldorn/KorvelleFaldornKenoCard.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/features/EggField.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornKenoCardManager);

void KorvelleFaldornKenoCardManager::CreateEggs() {
    const auto layWave = [this] {
        for (const auto& card : GetAvailableCards())
            if (card->GetBet() > 0) dynamic_cast<KorvelleFaldornKenoCard&>(*card).CreateEgg();
        MarkChanged();
    };
    Start(EggField::LayInWaves(*this, layWave, KenoGameStateManager::GetGameSpeed()));
}

bool KorvelleFaldornKenoCardManager::ShowsPicksOf(const KorvelleKenoCard& card, View shown) const {
    return shown == View::Overview || ViewSwitchCardManager::ShowsPicksOf(card, shown);
}

}  // namespace casino::keno
