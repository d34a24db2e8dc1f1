#include "ingame/rounds/RoundAdManager.h"

namespace casino {

REGISTER_COMPONENT(KenoAdManager);
REGISTER_COMPONENT(PokerAdManager);

void RoundAdManager::OnEnable() {
    AdManager::OnEnable();
    Listen(rounds.OnRoundBegins, [this] { OnRoundBegins(); });
    Listen(rounds.OnIdle, [this] { OnRoundEnded(); });
}

}  // namespace casino
