// The player of a keno game whose feature is its state Bonus.
#pragma once

#include "keno/core/KenoGameStateManager.h"

template <class Player>
class WithKenoBonus : public Player {
public:
    bool IsFeatureSeen() override {
        using Manager = casino::keno::KenoGameStateManager;
        return Manager::GetState() == Manager::GameState::Bonus;
    }
};
