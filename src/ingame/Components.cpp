#include "ingame/Components.h"

#include "engine/core/ComponentType.h"
#include "ingame/FullScreenPlay.h"
#include "ingame/KenoInGameUIManager.h"
#include "ingame/MobileGameScalingManager.h"
#include "ingame/MobileGameUIController.h"
#include "ingame/StandaloneGameCreator.h"

namespace casino {

void AddInGameComponents(engine::ComponentTypes& types) {
    types.Add<FullScreenPlay, KenoInGameUIManager, KenoMobileInGameUIManager, MobileGameScalingManager,
              MobileGameUIController, StandaloneGameCreator>();
}

}  // namespace casino
