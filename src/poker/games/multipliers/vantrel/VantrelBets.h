// How Vantrel's bet is built, and what tells the player about it.
#pragma once

#include "poker/framework/bets/ComplexBetHandBettingSystem.h"
#include "poker/games/multipliers/zephrin/ZephrinSeePays.h"

namespace casino::poker {

// The bet button adds the hands one at a time.
class VantrelCompleteBetHandBettingSystem : public ComplexBetHandBettingSystem {
public:
    BetLadder Ladder() const override;
};

// The pay table, whose last column lists each result's streak of multipliers.
class VantrelSeePays : public ZephrinSeePays {
protected:
    std::string GetMultTextFor(int hands, HandResultType type) const override;
    void ShowBet() override;
};

// Greets the player with a word on the bonus bet, until the first touch or deal.
class VantrelInitialBetPrompt : public BusListener {
public:
    void Kill() { Object().Destroy(); }
    // Shrinks away towards its target.
    void Close();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Vec2 targetPosition;
};

}  // namespace casino::poker
