#include "ingame/MobileInGameUIManager.h"

#include "ingame/rounds/PokerRounds.h"

namespace casino {

REGISTER_COMPONENT(MobileInGameUIManager);

MobileInGameUIManager::MobileInGameUIManager()
    : MobileInGameUIManager(PokerRounds::Get(), {.basicGetsSession = true}) {}

}  // namespace casino
