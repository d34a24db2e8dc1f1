// Numbers that a game owes the player for the next rounds, such as a multiplier for each hand:
//
//     Listen(CreditsInPlay::OnOtherOwner, &MyFeature::TakeUp);    // and for each new pay table
//     multipliers.Open(std::vector(hands, 1), paytable->family);  // in TakeUp
//     multipliers.numbers[hand] = 5;                              // whenever the rules say so
//
// They are winnings, and so belong to the credits on which they were won, and to the scene: its game and its
// number of hands. The device keeps them when a round ends, and only then, in one step with the round. A
// round that a killed process cuts off has neither spent nor earned any.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

class CarriedOver {
public:
    CarriedOver();
    ~CarriedOver();
    CarriedOver(const CarriedOver&) = delete;
    CarriedOver& operator=(const CarriedOver&) = delete;

    // Takes up the numbers that belong to the credits in play, or `atRest` if there are none, as always in
    // practice. If a pay table is given, it has numbers of its own.
    void Open(std::vector<int> atRest, std::optional<GameFamily> table = {});

    std::vector<int> numbers;

private:
    void Keep() const;

    std::string key;  // empty in practice
    engine::Subscription rounds;
};

}  // namespace casino::poker
