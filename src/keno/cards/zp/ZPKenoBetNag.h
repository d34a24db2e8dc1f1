// A prompt that shows its messages in turn while the player picks, and nothing during a round.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class ZPKenoBetNag : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnGameStateBegins(KenoGameStateManager::GameState state);
    engine::Routine CycleNagMessageRoutine();

    std::vector<std::string> nagMessages;
    engine::RunningRoutine cycling;
};

}  // namespace casino::keno
