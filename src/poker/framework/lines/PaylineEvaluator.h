// Pays the renderer's lines across the hands, always with the deuces wild and at the bet of hand 0. A game's
// controller starts it while it locks a change of state, which goes on once the wins have been shown.
#pragma once

#include "foundation/Instance.h"
#include "poker/framework/lines/PaylineRenderer.h"
#include "poker/framework/round/GameStateController.h"

namespace casino::poker {

class PaylineEvaluator : public engine::Component {
public:
    static inline engine::Ref<PaylineEvaluator> instance;

    // Evaluates all lines. Their total becomes the game-specific winnings.
    void EvaluatePaylines();
    void OnPaylineWinCycleComplete();

protected:
    void OnWake() override { TakeRole(instance, *this); }

private:
    void EvaluatePayline(int paylineIndex);
    void OnEvaluationReceived(int paylineIndex, HandResultType result);

    std::vector<PaylineWinInfo> winInfos;
    int totalWinnings = 0;
};

// The state controller of a game with such lines, which has them evaluated before the winnings are collected.
class PaylineGameStateController : public GameStateController {
protected:
    bool InterceptGameState(GameStateType next) override;
};

}  // namespace casino::poker
