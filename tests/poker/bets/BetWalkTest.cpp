#include <set>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "support/GameScene.h"

namespace casino::poker {
namespace {

using Manager = GameStateManagerBehaviour;

std::string TextOf(const Bet& bet) {
    std::string text;
    for (const HandBet& hand : bet.hands) text += fmt::format("{}+{}+{} ", hand.coins, hand.bonus, hand.side);
    return text + fmt::format("x{} +{}", bet.lines, bet.fixedBonus);
}

// Presses the bet buttons of the open game from every bet to which they lead, and finds the steps that no
// player should meet. Nothing is dealt: after a press that would deal, the round counts as over.
class BetWalk {
public:
    BetWalk() {
        PlayScreenInterfaceBehaviour::instance->SetEnabled(false);
        On<Message::Deal>().Add(&Bets(), [this](float) { hasDealt = true; });
    }

    // Each call must be given no more credits than the one before.
    void With(int affordable) {
        Manager::CollectBet(Manager::GetCash() - affordable);
        credits = affordable;
        seen.clear();
        Visit(Bets().Ladder().InitialBet(), true);
        while (!waiting.empty()) {
            const State from = waiting.back();
            waiting.pop_back();
            Leave(from);
        }
    }

    std::set<std::string> faults;

private:
    struct State {
        Bet bet;
        bool isBeingBuilt;  // or else it is the last round's
    };

    static BettingSystem& Bets() { return *BettingSystem::instance; }

    void Visit(const Bet& bet, bool isBeingBuilt) {
        if (seen.insert(TextOf(bet) + (isBeingBuilt ? "" : "!")).second)
            waiting.push_back({bet, isBeingBuilt});
    }

    void Leave(const State& from) {
        // Above ten hands, whole tens are enough.
        if (const int hands = from.bet.HandsPlayed();
            hands > 10 && hands % 10 > 0 && hands < Bets().GetNumberOfHandsAvailable())
            return;
        for (engine::Button* button : Bets().GetInterface()->Object().GetAll<engine::Button>()) {
            Place(from);
            Press(*button, from.bet);
        }
        if (!from.isBeingBuilt || from.bet.Total() > credits) return;
        Visit(from.bet, false);
        if (credits == Bets().GetMaximumTotalBet()) ComeBackFromPractice(from.bet);
    }

    static void Place(const State& state) {
        Bets().SetBet(state.bet);
        Bets().SetAnyBetButtonPressed(state.isBeingBuilt);
        Send<Message::TestBetButtons>();
    }

    void Press(engine::Button& button, const Bet& from) {
        if (!button.IsAlive()) return;
        hasDealt = false;
        button.Click();
        const Bet& bet = Bets().GetBet();
        const std::string step =
            fmt::format("{} -> {} -> {} with {}", TextOf(from), button.Object().name, TextOf(bet), credits);
        const BetLadder ladder = Bets().Ladder();
        for (const HandBet& hand : bet.hands)
            if (hand.coins > ladder.maximum || hand.bonus > ladder.bonus || hand.side > ladder.sideMaximum)
                faults.insert("above the maximum: " + step);
        if (bet.Total() >= ladder.BetMax().Total() && !Bets().EveryHandHasBonus())
            faults.insert("full without the feature: " + step);
        if (bet.Total() > credits && bet.Total() >= from.Total() && bet != from)
            faults.insert("above the credits: " + step);
        Visit(bet, !hasDealt);
    }

    // The bet from before practice stands again, and every button goes on from there.
    void ComeBackFromPractice(const Bet& bet) {
        for (const bool isBeingBuilt : {false, true})
            for (engine::Button* button : Bets().GetInterface()->Object().GetAll<engine::Button>()) {
                Bets().SetBet(bet);
                PokerTable::SetMode(GameMode::Training);
                Bets().SetAnyBetButtonPressed(isBeingBuilt);
                PokerTable::SetMode(GameMode::Tracking);
                if (!button->IsAlive()) continue;
                hasDealt = false;
                button->Click();
                if (Bets().GetBet() == bet && !hasDealt)
                    faults.insert(
                        fmt::format("dead after practice: {} at {}", button->Object().name, TextOf(bet)));
            }
    }

    int credits = 0;
    bool hasDealt = false;
    std::set<std::string> seen;
    std::vector<State> waiting;
};

TEST(BetWalk, NoButtonLeadsAboveTheMaximumOrToAFullBetWithoutItsFeatureOrNowhere) {
    PokerTable table(PokerTable::Scene{"Drelvin_3H"});
    for (const GameScene& scene : GameScene::All()) {
        if (scene.kind != "poker") continue;
        table.driver.Open(scene.name);
        table.driver.Until([] { return BettingSystem::instance->GetTotalBet() > 0; });
        BetWalk walk;
        const int full = BettingSystem::instance->GetMaximumTotalBet();
        for (const int credits : {full, full - 1, full / 3}) walk.With(credits);
        EXPECT_THAT(walk.faults, testing::IsEmpty()) << scene.name;
    }
}

}  // namespace
}  // namespace casino::poker
