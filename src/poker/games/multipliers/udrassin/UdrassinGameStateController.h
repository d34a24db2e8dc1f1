// Udrassin's feature: one game in six with the bonus bet rolls two dice, before its deal or before its draw,
// and their sum multiplies every win of that game.
#pragma once

#include <array>
#include <vector>

#include "engine/sound/SoundMixer.h"
#include "poker/features/forcing/ForcingButton.h"
#include "poker/features/multipliers/MultiplierBadge.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/games/multipliers/udrassin/UdrassinDice.h"

namespace casino::poker {

class UdrassinGameStateController : public GameStateController {
public:
    enum class DiceRollType { None, RollOnDeal, RollOnDraw };

    // How many of 48 games have each DiceRollType.
    static constexpr std::array rollWeights{40, 5, 3};

    bool IsRollDue() const { return rollType != DiceRollType::None; }
    // Ends when the multiplier has come to rest. It takes the same time at every speed.
    engine::Routine RollDice();

    engine::Ref<ForcingButton> forcedRoll;
    std::vector<engine::Ref<ForcingButton>> forcedDice;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    bool InterceptGameState(GameStateType NextState) override;

private:
    void SelectDiceRollType();
    void ShowLastGame();
    // Takes the dice and the multiplier off the table.
    void ClearRoll();

    std::vector<engine::Ref<UdrassinDice>> dice;
    engine::Ref<MultiplierBadge> multiplier;
    engine::Ref<engine::SceneObject> multiplierSpawn, lastGamePlayed, thisGame, logo;

    DiceRollType rollType = DiceRollType::None;  // of a roll that is still to come
    std::array<int, 2> rolled{1, 1};
    engine::Voice music;
};

}  // namespace casino::poker
