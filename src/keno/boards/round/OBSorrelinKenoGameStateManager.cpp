#include "keno/boards/round/OBSorrelinKenoGameStateManager.h"

#include "engine/Engine.h"
#include "engine/store/Preferences.h"
#include "foundation/StoredKeys.h"
#include "keno/boards/round/OBSorrelinKenoGameState.h"
#include "keno/core/KenoBoard.h"
#include "webclient/APIInterface.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoGameStateManager);

void OBSorrelinKenoGameStateManager::SetState(GameState newState, bool ignorePreviousState) {
    ignorePreviousState ? ChangeState(newState) : SetState(newState);
}

int OBSorrelinKenoGameStateManager::GetMinHitsForWin() {
    return GetPaytable().GetLowestPayingHits(KenoBoard::instance->NumPicked());
}

void OBSorrelinKenoGameStateManager::StoreLastPaid(int winnings) const {
    engine::ThePreferences().SetInt(StorageKey() + StoredKeys::lastPaid, winnings);
    engine::ThePreferences().SetInt(StorageKey() + StoredKeys::lastPaidTo, APIInterface::GetUser().lmid);
}

std::shared_ptr<KenoGameState> OBSorrelinKenoGameStateManager::MakeState(GameState state) {
    if (state == GameState::Pick) return std::make_shared<PickOBSorrelinKenoGameState>();
    if (state == GameState::CollectWinnings) return std::make_shared<CollectWinsOBSorrelinKenoGameState>();
    return KenoGameStateManager::MakeState(state);
}

}  // namespace casino::keno
