// The roles of Udrassin's table.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "poker/features/pays/PaytableFigure.h"
#include "poker/features/sounds/AllHeldWin.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/bets/BasicBetHandBettingSystem.h"
#include "poker/framework/guides/ScrollingSeePaysTable.h"
#include "poker/framework/guides/SideCatController.h"
#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"

namespace casino::poker {

// The step above the maximum brings in all hands, with the bonus.
class UdrassinBettingSystem : public BasicBetHandBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    Bet NextBet(BetButton button, const Bet& from) const override;
    void PlaySoundForBet(BetButton button) override;
};

class UdrassinDealingSystem : public AllHeldDealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    // A top award has no draw, so the dice that were due before it roll now.
    void OnDealEnded(bool isTopAward) override;

private:
    engine::Routine RollForTopAward();
};

// The view of a hand, which is in flames from the roll until the round is over.
class UdrassinHandInterface : public StandardNoSplitHandInterfaceBehaviour {
public:
    UdrassinHandInterface() { winText = WinTextForm::Product; }

protected:
    void OnEnable() override;
    void OnDraw(engine::Painter& painter, engine::Vec2 size) override;

private:
    engine::PictureRef flames;
};

// The guides show their pays times the dice, and catch fire one after the other.
class UdrassinHandGuides : public SideCatController {
protected:
    void OnEnable() override;

private:
    engine::Routine SpreadFlames(bool areLit);

    engine::RunningRoutine spreading;
};

// The bonus bet is paid as five coins are.
class UdrassinSeePaysTable : public ScrollingSeePaysTable {
protected:
    int OpeningBet() const override;
    std::vector<PayColumn> Columns() const override;
};

// Writes the pay table's return into a text of the help.
class UdrassinReturnText : public PaytableFigure {
protected:
    std::string FigureOf(const Paytable& paytable) const override { return paytable.percentage; }
};

}  // namespace casino::poker
