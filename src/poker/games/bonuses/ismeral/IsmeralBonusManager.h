// Ismeral's feature: any game with the bonus bet may win free games. Each of them is a round of its own,
// which is credited and posted when it ends. Only the credits on the screen stand still, and catch up after
// the last free game.
#pragma once

#include <optional>
#include <vector>

#include "poker/features/forcing/ForcingButton.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/games/bonuses/ismeral/FreeGames.h"
#include "poker/games/bonuses/ismeral/IsmeralBonusDisplay.h"

namespace casino::poker {

class IsmeralBonusManager : public GameStateController {
public:
    static IsmeralBonusManager& Get();
    // True from the game that wins the free games until their end screen.
    static bool InBonus() { return Get().games.has_value(); }

    const ismeral::FreeGames& Games() const { return games.value(); }

    bool CanChangeGameMode() const override { return !games; }
    bool IsPlayingBonusHands() const override { return games.has_value(); }

    engine::Ref<ForcingButton> forcedGames, forcedMultiplier;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    bool InterceptGameState(GameStateType NextState) override;

private:
    struct SavedHand {
        Hand::Slots cards;
        HandResultType result;
        int win;
    };

    void OnDealBegins();
    void OnGameDecided();
    std::optional<ismeral::Award> RollForAward();
    engine::Routine AfterGame();
    engine::Routine FinishBonus();
    void SavePreviousGameState();
    void RestorePreviousGameState() const;

    engine::Ref<IsmeralBonusDisplay> display;

    std::optional<ismeral::FreeGames> games;
    int totalBonusWin = 0, previousGameWin = 0;
    std::vector<SavedHand> previousHands;  // of the game that has won the free games
};

}  // namespace casino::poker
