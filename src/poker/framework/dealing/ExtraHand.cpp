#include "poker/framework/dealing/ExtraHand.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(ExtraHand);

void ExtraHand::PutInPlay(int newStake, const Paytable* newPaytable) {
    stake = newStake;
    paytable = newPaytable;
    SetJoker(GetOwnPaytable()->GetGameType() == GameType::JokerPoker);
}

const Paytable* ExtraHand::GetOwnPaytable() const {
    return paytable ? paytable.Get() : GameStateManagerBehaviour::GetActivePaytable();
}

WildSet ExtraHand::GetWildcards() const {
    const GameType type = GetOwnPaytable()->GetGameType();
    return AreDeucesWild(type) ? deucesWild : jokerWild;
}

void ExtraHand::ClearWinnings() {
    Hand::ClearWinnings();
    TakeOutOfPlay();
}

}  // namespace casino::poker
