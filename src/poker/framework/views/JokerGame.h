// Whether the table is being played with a joker in the pack.
#pragma once

#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

inline bool IsJokerGame() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    return paytable && paytable->GetGameType() == GameType::JokerPoker;
}

}  // namespace casino::poker
