// Vantrel's feature: with the bonus bet, a win gives the same hand a streak of multipliers for the next
// games, or raises those that still wait to the highest. Only deals with the bonus bet play them.
#pragma once

#include "poker/games/multipliers/vantrel/VantrelTables.h"
#include "poker/games/multipliers/zephrin/ZephrinEventListener.h"

namespace casino::poker {

class VantrelEventListener : public ZephrinEventListener {
public:
    // "2X, 4X, 8X", or "1X" for none.
    static std::string getMultiplierQueueForSeePays(GameFamily gameFamily, int handCount,
                                                    HandResultType result);

protected:
    void Describe(engine::Fields& fields) override;

    int GetGamesAhead() const override { return longestStreak; }
    std::span<const WinIndicatorRow> WinIndicators() const override { return VantrelWinIndicators(); }
    void GetSavedMultipliers() override;
    void onBonusBetChanges(bool beEnabled) override;
    // A streak waits for the bonus bet, not for that of its own hand.
    void OnHandInPlay(int, bool) override {}
    void dealMultipliers() override;
    void onFinalEvaluationReceived(HandResultType result) override;

private:
    bool QueueExistsAtIndex(int handIndex) { return WaitingFor(handIndex).front() > 1; }
    void AddNewMultiplierQueue(int handIndex, const std::vector<int>& streak);
    void MaxOutMultipliersAtIndex(int handIndex);
    void UpdateMultiplierQueues();

    engine::Ref<engine::SceneObject> betMaxPulseGraphic;
};

}  // namespace casino::poker
