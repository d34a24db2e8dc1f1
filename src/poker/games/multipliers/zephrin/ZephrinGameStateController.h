// Delays every deal until the listener has applied the multipliers that wait for it.
#pragma once

#include "poker/framework/round/GameStateController.h"
#include "poker/games/multipliers/zephrin/ZephrinEventListener.h"

namespace casino::poker {

class ZephrinGameStateController : public GameStateController {
public:
    void Deal() { Continue(); }

protected:
    void Describe(engine::Fields& fields) override;
    bool InterceptGameState(GameStateType NextState) override;

private:
    engine::Ref<ZephrinEventListener> Listener;
};

}  // namespace casino::poker
