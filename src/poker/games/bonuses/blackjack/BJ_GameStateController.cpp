#include "poker/games/bonuses/blackjack/BJ_GameStateController.h"

#include "poker/games/bonuses/blackjack/BJ_Bonus.h"

namespace casino::poker {

REGISTER_COMPONENT(BJ_GameStateController);

bool BJ_GameStateController::InterceptGameState(GameStateType NextState) {
    BJ_Bonus& bonus = *BJ_Bonus::instance;
    if (!bonus.BJ_DealtBonus) {
        if (NextState == GameStateType::CollectWinnings) bonus.ShowBugIndicator(true);
    } else if (NextState == GameStateType::WaitingForDraw || NextState == GameStateType::WaitingForDeal) {
        bonus.ShowTopIndicator(NextState == GameStateType::WaitingForDraw);
    }
    return false;
}

}  // namespace casino::poker
