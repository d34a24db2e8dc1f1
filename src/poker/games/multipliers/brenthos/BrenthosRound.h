// The roles of a table with travelling badges.
#pragma once

#include <string>

#include "poker/features/sounds/AllHeldWin.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

// Lets the badges travel before the deal.
class BrenthosGameStateController : public GameStateController {
protected:
    bool InterceptGameState(GameStateType nextState) override;
};

class BrenthosDealingSystem : public AllHeldDealingSystem {
protected:
    // The new badge comes before a dealt top award is paid.
    void OnDealEnded(bool isTopAward) override;
};

// Spells a multiplied win out, on a plate of its own.
class BrenthosHandInterface : public StandardSplitHandInterfaceBehaviour {
public:
    BrenthosHandInterface() { winText = WinTextForm::WinFirst; }

    void HideHandIndicator() override;
    void SetGold(bool) override { StandardSplitHandInterfaceBehaviour::SetGold(true); }

protected:
    void Describe(engine::Fields& fields) override;
    void SetWinningIndicator(int win) override;

private:
    std::string bonusResult;
};

// Offers COLLECT only when the all-held clip is over and the counting begins.
class BrenthosPlayScreen : public PlayScreenInterfaceBehaviour {
protected:
    void SetJamButtonEnabled() override { Start(WaitForAllHeldSoundToEnableJam()); }

private:
    engine::Routine WaitForAllHeldSoundToEnableJam();
};

}  // namespace casino::poker
