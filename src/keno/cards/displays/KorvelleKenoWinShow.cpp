#include "keno/cards/displays/KorvelleKenoWinShow.h"

#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoWinShow);

std::vector<engine::Ref<KenoBoardValue>> KorvelleKenoWinShow::GetShiningSpots() const {
    std::vector<engine::Ref<KenoBoardValue>> spots = KenoBoard::instance->GetHitValues();
    std::erase_if(spots, [](const auto& spot) {
        return std::ranges::none_of(
            KorvelleKenoCardManager::instance->GetAvailableCards(),
            [&](const auto& card) { return card->GetValue(spot->number).IsHit() && card->GetPayout() > 0; });
    });
    return spots;
}

}  // namespace casino::keno
