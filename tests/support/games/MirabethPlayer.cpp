#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/multipliers/mirabeth/MirabethMultiplierManager.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

// Knows the column of multipliers before it chooses what to hold.
class MirabethPlayer : public PokerPlayer {
    using Multipliers = MirabethMultiplierManager;

    void ForceFeature() override {
        ForceDeal("Js Jh Jd 4c 4h");
        int column = 0;
        while (Multipliers::GetMultiplier(Table(), HandResultType::FullHouse, column) == 1) ++column;
        Multipliers::instance->forcedColumn.Force(column);
    }

    HoldWorth::Hold ChooseHold() override {
        const std::optional<int> column = Multipliers::instance->Column();
        return column ? WorthOf(*column).Best(DealtCards()).hold : PokerPlayer::ChooseHold();
    }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        double sum = 0;
        for (int column = 0; column < Multipliers::columns; ++column) sum += WorthOf(column).Average();
        return ReturnOf(sum / Multipliers::columns);
    }

    const HoldWorth& WorthOf(int column) {
        if (std::exchange(columnsTable, &Table()) != &Table()) ofColumn = {};
        std::optional<HoldWorth>& worth = ofColumn.at(column);
        if (!worth)
            worth.emplace(Worth()).SetPays([&](HandResultType result, std::span<const int>) {
                return PayFor(result) * Multipliers::GetMultiplier(Table(), result, column);
            });
        return *worth;
    }

    std::array<std::optional<HoldWorth>, Multipliers::columns> ofColumn;
    const Paytable* columnsTable = nullptr;
};

REGISTER_PLAYER(MirabethPlayer, Game::Mirabeth);

}  // namespace
}  // namespace casino::poker
