// The pay-table panel with a sixth step for the bonus bet, which has no column, and with the feature's odds.
#include <cmath>

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/guides/ScrollingSeePaysTable.h"
#include "poker/games/pastrel/pslwheel/PSLWheelBonusLogic.h"

namespace casino::poker {

class PSLWheelSeePays : public ScrollingSeePaysTable {
public:
    PSLWheelSeePays() { cyclesBets = true; }

    void Open() override {
        litBet = BettingSystem::instance->MaximumBetPerHand;
        ScrollingSeePaysTable::Open();
    }

protected:
    void Describe(engine::Fields& fields) override {
        ScrollingSeePaysTable::Describe(fields);
        fields("bonusBetActive", bonusBetActiveObject)("gameInfo", gameInfo);
    }
    std::vector<PayColumn> Columns() const override { return SeePaysTable::Columns(); }

    void PlayStepSound() const override {
        if (!IsAtBonus()) ScrollingSeePaysTable::PlayStepSound();
    }
    void ShowBet() override {
        ScrollingSeePaysTable::ShowBet();
        if (!IsAtBonus()) litBet = Bet;
        grid->LightColumn(litBet - 1);
        bonusBetActiveObject->SetActive(IsAtBonus());
    }

    void OnPaytableSet(const Paytable& paytable) override {
        ScrollingSeePaysTable::OnPaytableSet(paytable);
        const PSLWheelBonusLogic::Odds odds = PSLWheelBonusLogic::For(paytable).GetOdds();
        gameInfo->SetText(fmt::format(
            "Bet 5 credits per hand on all hands plus an additional 5 credits per hand to qualify for the "
            "Pastrel Feature. The Feature may award a multiplier or a Wheel spin on the initial deal. A "
            "multiplier is awarded an average of <color=accent>1 in {}</color> games with an average "
            "multiplier of <color=accent>{}</color>, and multiplies the win from 2X to 10X. A Wheel spin is "
            "awarded an average of <color=accent>1 in {}</color> games with an average Wheel win of "
            "<color=accent>{}</color> credits. When a multiplier has been awarded, values on the game "
            "screen have been multiplied by the Pastrel Feature multiplier.",
            ToCents(1 / odds.multiplierChance), ToCents(odds.averageMultiplier),
            std::nearbyint(ToCents(1 / odds.wheelChance)), ToCents(odds.averageWheelWin)));
    }

private:
    static double ToCents(double figure) { return std::nearbyint(figure * 100) / 100; }
    bool IsAtBonus() const { return Bet > BettingSystem::instance->MaximumBetPerHand; }

    engine::Ref<engine::SceneObject> bonusBetActiveObject;
    engine::Ref<engine::Label> gameInfo;
    int litBet = 1;
};

REGISTER_COMPONENT(PSLWheelSeePays);

}  // namespace casino::poker
