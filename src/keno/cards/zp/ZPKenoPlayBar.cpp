#include "keno/cards/zp/ZPKenoPlayBar.h"

#include "keno/cards/round/KorvelleKenoBettingSystem.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoPlayBar);

KorvelleKenoPlayBar::ButtonRules ZPKenoPlayBar::GetButtonRules(const KorvelleKenoCard*) const {
    const KorvelleKenoBettingSystem& bets = *KorvelleKenoBettingSystem::instance;
    return {.start = bets.CanStartRound(), .bet = true, .quickPick = bets.HasBet(), .erase = true};
}

}  // namespace casino::keno
