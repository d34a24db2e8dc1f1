// Runs the rounds of keno on several boards. The three tables of a family share their credits and their last
// win, which the family's menu shows.
#pragma once

#include <string>

#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class OBSorrelinKenoGameStateManager : public KenoGameStateManager {
public:
    using KenoGameStateManager::SetState;
    // When the previous state is ignored, the current one may begin again.
    void SetState(GameState newState, bool ignorePreviousState);

    // The fewest hits that win on the spots that are picked now; 0 when they can win nothing.
    int GetMinHitsForWin();
    void StoreLastPaid(int winnings) const;

protected:
    virtual std::string StorageKey() const { return "OBQClassic"; }
    std::string CreditsKey() const override { return StorageKey() + StoredKeys::credits; }
    std::shared_ptr<KenoGameState> MakeState(GameState state) override;
};

}  // namespace casino::keno
