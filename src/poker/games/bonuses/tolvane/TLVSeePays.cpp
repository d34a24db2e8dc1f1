#include "poker/games/bonuses/tolvane/TLVSeePays.h"

#include "poker/features/bonus/BonusManager.h"

namespace casino::poker {

REGISTER_COMPONENT(TLVSeePays);

std::string TLVSeePays::MarkerFor(HandResultType result) const {
    return BonusManager::IsBonusedPaycat(result, activePaytable->GetGameType() == GameType::Deuces)
               ? "+ PICKS"
               : "";
}

}  // namespace casino::poker
