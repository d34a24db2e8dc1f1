#include "keno/cards/displays/KorvelleKenoGameInfo.h"

#include "keno/cards/round/KorvelleKenoBettingSystem.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoGameInfo);

void KorvelleKenoGameInfo::Open() {
    SetBet(KorvelleKenoBettingSystem::instance->GetHighestBet());
    KenoGameInfo::Open();
    UpdateMode(GameInfoMode::SeePays);
}

}  // namespace casino::keno
