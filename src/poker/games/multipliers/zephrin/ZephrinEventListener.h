// Zephrin's feature: with the bonus bet, a win earns the same hand a multiplier for the next game, whatever
// is bet then. The multipliers that wait are kept for each pay table, and shown on the hand's rack.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "poker/features/multipliers/MultiplierRack.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/CarriedOver.h"
#include "poker/framework/round/Records.h"
#include "poker/games/multipliers/zephrin/ZephrinTables.h"

namespace casino::poker {

class ZephrinGameStateController;

class ZephrinEventListener : public BusListener {
public:
    // The change to Dealing is locked until the multipliers have been applied.
    virtual void onDealIntercepted();
    // What a result earns with the active paytable; 1 for nothing.
    int getMultiplier(int handCount, HandResultType handType) const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    // For how many of its next games a hand can have multipliers.
    virtual int GetGamesAhead() const { return 1; }
    virtual std::span<const WinIndicatorRow> WinIndicators() const { return ZephrinWinIndicators(); }

    // Loads the multipliers that wait for this paytable.
    virtual void GetSavedMultipliers();
    virtual void OnPaytableSet(const Paytable& paytable);
    virtual void onBonusBetChanges(bool beEnabled);
    // What waits for a hand without a bet is dimmed: the next deal does not play it.
    virtual void OnHandInPlay(int hand, bool plays) { RackOf(hand).SetFrozen(!plays); }
    virtual void SelectWinIndicator(const HandResultInfo& info);

    virtual engine::Routine continueDeal();
    virtual void dealMultipliers();
    // Called once for each hand, in the order of the hands, when its win has been worked out.
    virtual void onFinalEvaluationReceived(HandResultType result);
    virtual bool ResultCanActivateMultiplier(HandResultType) const { return true; }
    // Makes the multiplier wait for that hand's next game, and shows it.
    void displayNextHandMultipliers(int index, int multiplier);

    // The multipliers of a hand's next games; 1 where none waits.
    std::span<int> WaitingFor(int hand);
    MultiplierRack& RackOf(int hand) const;
    // Removes the multipliers of the game on the table; those that wait stay.
    void RemoveCurrentMultipliers();

    CarriedOver multipliers;  // hand 0's first, then hand 1's, and so on
    int highestMultiplier = 12;
    int currentHandIndex = 0;  // whose final result comes next
    GameFamily family = GameFamily::F0SF0;
    int hands = 0;  // 0 until there is a paytable

private:
    engine::Ref<ZephrinGameStateController> GSController;
    std::vector<engine::Ref<MultiplierRack>> racks;  // one for each hand
    engine::Ref<engine::SceneObject> activeLogo, inactiveLogo;
    // For a deal whose largest multiplier is below 5, below 10, or higher.
    std::string multiplierClip1, multiplierClip2, multiplierClip3;
};

}  // namespace casino::poker
