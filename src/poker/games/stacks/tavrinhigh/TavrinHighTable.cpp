// Where Tavrin High's hand, play bar, bet and pays differ from the house's.
#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/features/pays/PaytableFigure.h"
#include "poker/features/sounds/SoundedBettingSystem.h"
#include "poker/framework/guides/ScrollingSeePaysTable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/stacks/tavrinhigh/TavrinHighDealer.h"
#include "poker/games/stacks/tavrinhigh/TavrinHighRules.h"

namespace casino::poker {

namespace {

// How many hands play with the stack that this many trigger cards bring.
int64_t HandsWithStack(GameType type, int held) {
    return std::ssize(DealingSystem::instance->Hands) + GetBonusHandsForHeld(type, held);
}

}  // namespace

// A hand whose every tap is judged by the dealer, who also plays the sound.
class TavrinHighHand : public Hand {
public:
    void Click(int i) override {
        TavrinHighDealer& dealer = *Instance<TavrinHighDealer>();
        if (!GetCard(i) || dealer.tapLocks.IsLocked()) return;
        ToggleHold(i);
        dealer.CheckHeldBonusCards(i);
        PlayScreenInterfaceBehaviour::instance->CardClicked();
    }
};

class TavrinHighPlayScreen : public PlayScreenInterfaceBehaviour {
public:
    void Draw() override {
        const bool isAwaited = GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDraw;
        if (!isAwaited || !Instance<TavrinHighDealer>()->WarnOfLostStack())
            PlayScreenInterfaceBehaviour::Draw();
    }
};

// All hands always play, and their bets rise together.
class TavrinHighBetSystem : public SoundedBettingSystem {
public:
    BetLadder Ladder() const override {
        BetLadder ladder = SoundedBettingSystem::Ladder();
        ladder.initial = ladder.betAllHandsRestart = BetLadder::Start::AllHands;
        ladder.handsShowBonus = true;
        return ladder;
    }

protected:
    Bet NextBet(BetButton button, const Bet& from) const override {
        return SoundedBettingSystem::NextBet(button == BetButton::BetOne ? BetButton::BetAllHands : button,
                                             from);
    }
};

// The bonus bet buys the stack, and pays as the highest bet does.
class TavrinHighSeePays : public ScrollingSeePaysTable {
public:
    TavrinHighSeePays() { cyclesBets = true; }

protected:
    void Describe(engine::Fields& fields) override {
        ScrollingSeePaysTable::Describe(fields);
        fields("bonusActiveBox", bonusActiveBox)("triggerCards", triggerCards);
        fields("triggerTwo", triggerTwo)("triggerThree", triggerThree);
    }

    int OpeningBet() const override { return BettingSystem::instance->GetBet().hands.front().Total(); }

    std::string CellText(HandResultType result, const PayColumn& column) const override {
        return ScrollingSeePaysTable::CellText(
            result, {std::min(column.bet, BettingSystem::instance->MaximumBetPerHand)});
    }

    void ShowBet() override {
        ScrollingSeePaysTable::ShowBet();
        bonusActiveBox->SetActive(Bet == BetSteps().back());
        const GameType type = activePaytable->GetGameType();
        triggerCards->SetText(fmt::format("{} are bonus trigger cards and are sticky in the bonus!",
                                          AreDeucesWild(type) ? "Deuces" : "Aces"));
        for (const auto& [label, held] : {std::pair{triggerTwo, 2}, {triggerThree, 3}})
            label->SetText(fmt::format("Hold {} trigger cards to award a stack of {} hands.", held,
                                       HandsWithStack(type, held)));
    }

private:
    engine::Ref<engine::SceneObject> bonusActiveBox;
    engine::Ref<engine::Label> triggerCards, triggerTwo, triggerThree;
};

// Writes into a text of the help how many hands play with the highest stack.
class TavrinHighMostHands : public PaytableFigure {
protected:
    std::string FigureOf(const Paytable& paytable) const override {
        return std::to_string(HandsWithStack(paytable.GetGameType(), 3));
    }
};

REGISTER_COMPONENT(TavrinHighHand);
REGISTER_COMPONENT(TavrinHighPlayScreen);
REGISTER_COMPONENT(TavrinHighBetSystem);
REGISTER_COMPONENT(TavrinHighSeePays);
REGISTER_COMPONENT(TavrinHighMostHands);

}  // namespace casino::poker
