#include "poker/games/bonuses/tolvane/TLVBonusHandGuide.h"

#include "poker/features/bonus/BonusManager.h"

namespace casino::poker {

REGISTER_COMPONENT(TLVBonusHandGuide);

bool TLVBonusHandGuide::EarnsBonus(GameType type) const {
    return BonusManager::IsBonusedPaycat(Hand, type == GameType::Deuces);
}

}  // namespace casino::poker
