// Quenlow's mini hands, Ravensel's frenzy and Fennory's keno card.
#include <numeric>
#include <set>

#include <gtest/gtest.h>

#include "engine/sound/SoundMixer.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/dealing/ExtraHand.h"
#include "poker/games/bonuses/fennory/KenoManager.h"
#include "poker/games/bonuses/ravensel/RVS_Rules.h"

namespace casino::poker {
namespace {

std::vector<int> ExtraPlacesInPlay() {
    std::vector<int> places;
    for (int place = 0; const ExtraHand* hand : DealingSystem::instance->GetExtraHands()) {
        if (hand->IsInPlay()) places.push_back(place);
        ++place;
    }
    return places;
}

void BetFullyWithFixed(int credits) {
    Bet bet = BettingSystem::instance->Ladder().BetMax();
    bet.fixedBonus = credits;
    BettingSystem::instance->SetBet(bet);
}

bool IsDrawAlive() { return engine::Driver::Get<engine::Button>("PlayBar/Draw").IsAlive(); }

TEST(Quenlow, TheAcesStandInTheOpenMiniHandsAndDrawOnlyHurriesThem) {
    PokerTable table(PokerTable::Scene{"Quenlow_3H"});
    BetFullyWithFixed(5);
    table.Deal("As 9c Ah 4h Jc");
    table.PressDraw();
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDraw);
    table.driver.Wait(0.15);
    ASSERT_EQ(ExtraPlacesInPlay(), (std::vector{0, 1, 6, 7}));
    for (const int place : ExtraPlacesInPlay()) {
        const Hand& mini = table.HandAt(3 + place);
        EXPECT_EQ(mini.CountHeld(), 2);
        EXPECT_EQ(mini.GetCards()[2], table.HandAt(0).GetCards()[2]);
    }
    const engine::Voice last = engine::TheSounds().Play("button");
    table.HandAt(3).ReceiveEvaluation(HandResultType::Nothing);
    EXPECT_FALSE(engine::TheSounds().IsPlaying({last.id + 1})) << "a dozen losers would drown the wins";
    table.Stack(3, "9c 9d 9h");
    table.Leave();
    EXPECT_EQ(table.HandAt(3).GetWinnings(), 75) << "by their own pays, with a card that hand 0 was dealt";
}

TEST(Quenlow, ALevelOpensThemAndTheGameTypeDecidesOnTheirTriggerAndPays) {
    PokerTable table(PokerTable::Scene{"Quenlow_3H"});
    const auto opened = [&](int level, std::string_view cards) {
        BetFullyWithFixed(level);
        table.Deal(cards);
        const size_t count = ExtraPlacesInPlay().size();
        table.Leave();
        return count;
    };
    EXPECT_EQ(opened(0, "As 9c 7h 4h Jc"), 0u);
    EXPECT_EQ(opened(10, "As 9c 7h 4h Jc"), 8u);
    EXPECT_EQ(opened(15, "2s 9c 7h 4h Jc"), 0u);
    table.Choose(GameType::Deuces);
    EXPECT_EQ(opened(15, "As 9c 7h 4h Jc"), 0u);
    EXPECT_EQ(opened(15, "2s 9c 7h 4h Jc"), 12u);

    table.Deal("2s 9c 7h 4h Jc");
    table.Stack(3, "9s 9h 9d 9c");
    table.Leave();
    EXPECT_EQ(table.HandAt(3).GetWinnings(), 75) << "five of a kind";
}

TEST(Quenlow, ADealtRoyalPaysMainAndMiniHandsOnce) {
    PokerTable table(PokerTable::Scene{"Quenlow_3H"});
    BetFullyWithFixed(5);
    const int before = PokerTable::Manager::GetCash();
    table.PressDeal("Th Jh Qh Kh Ah");
    table.Await(GameStateType::Pause);
    for (const int place : {0, 1, 6, 7}) table.Stack(3 + place, "Ac As 3d 8c");
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::GetCash() - before, 3 * 4000 + 4 * 20 - 20);
}

TEST(RavenselRules, OnlyANaturalThreeOfAKindStartsAFrenzyOfTheTablesLadder) {
    const auto starts = [](std::string_view text) {
        const Codes codes = CodesOf(text);
        return FrenzyRank(std::span<const int, 5>(codes.data(), 5)).has_value();
    };
    EXPECT_TRUE(starts("2s 9c 2h 4h 2c"));
    for (const char* cards : {"Qs Qh Qc 4h 4c", "Qs Qh Qc Qd 4c", "Qs Qh 4h 4c 9c", "2s 2h Kc 4h 9c"})
        EXPECT_FALSE(starts(cards)) << cards;

    const FrenzyLadder ladder = FrenzyLadderFor(GameFamily::F1SF0, 5);
    EXPECT_EQ(ladder.weights.at(11 - ladder.fewest), 78);
    EXPECT_EQ(std::reduce(ladder.weights.begin(), ladder.weights.end()), 125);
    EXPECT_EQ(FrenzyLadderFor(GameFamily::F0SF2, 5).fewest, 0);
}

TEST(Ravensel, EveryHandOfAFrenzyKeepsTheThreeAndNothingElse) {
    PokerTable table(PokerTable::Scene{"Ravensel_3H"});
    table.Bet(5);
    table.Deal("Qs 4h Qh Qc 9c");
    table.Leave();
    EXPECT_TRUE(ExtraPlacesInPlay().empty()) << "without the bonus";

    table.BetFully();
    table.Deal("Qs 4h Qh Qc 9c");
    table.driver.Wait(0.1);
    table.driver.Until(IsDrawAlive, "the draw");
    table.Hold({0, 1});
    const std::vector<Hand*> all = DealingSystem::instance->GetAllHands();
    ASSERT_GT(all.size(), 3u);
    for (const Hand* hand : all) {
        EXPECT_EQ(hand->CountHeld(), 3);
        table.Stack(hand->HandIndex, "5d 7d");
    }
    EXPECT_EQ(table.Leave(), 15 * std::ssize(all));
}

TEST(FennoryRules, AFaultyPayTextLeavesNoKenoBet) {
    const auto bets = [](const std::string& entry) {
        return KenoConfig(R"(<keno><bet value="5"><mark value="2">)" + entry + "</mark></bet></keno>").Bets();
    };
    EXPECT_EQ(bets(R"(<entry hits="2" pay="22" multiply="5"/>)"), std::vector{5});
    for (const char* entry :
         {"", "<entry", R"(<entry hits="2" pay="2x" multiply="5"/>)", R"(<entry hits="2" pay="2"/>)"})
        EXPECT_TRUE(bets(entry).empty()) << entry;
}

TEST(Fennory, TheHitsMultiplyThePokerWinsAndAddTheirPay) {
    PokerTable table(PokerTable::Scene{"Fennory_3H"});
    KenoManager& keno = *KenoManager::instance;
    BetFullyWithFixed(10);
    table.PressDeal();
    EXPECT_TRUE(keno.IsBoardOpen()) << "no deal without marks";
    for (const int number : {7, 12, 40}) keno.SelectBall(number);

    // All twenty balls, of which two hit: 4 credits, and three times the poker wins.
    std::vector<int> balls(20);
    std::iota(balls.begin(), balls.end(), 1);
    keno.forcedBalls.Force(balls);
    table.Deal("Js Jh 4c 8d 9h");
    EXPECT_FALSE(keno.IsBoardOpen()) << "it would cover the cards";
    EXPECT_FALSE(keno.SelectBall(1));
    table.driver.Wait(0.05);
    table.driver.Until(IsDrawAlive, "the draw");
    EXPECT_EQ(keno.Balls().size(), 10u);
    table.Stack(0, "3s 3h 6c 6d Kh");
    table.Stack(1, "3s 5h 6c Td Kh");
    table.Stack(2, "3s 4h 5c 6d 7h");
    table.Draw();
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * (10 + 0 + 20) + 4);

    BetFullyWithFixed(5);
    keno.forcedBalls.Force({7, 12, 40});
    table.PressDeal("Th Jh Qh Kh Ah");
    EXPECT_EQ(table.Leave(), 8 * 3 * 4000 + 80);
    std::set<int> different;
    for (const KenoManager::Ball& ball : keno.Balls()) different.insert(ball.number);
    EXPECT_EQ(different.size(), 20u);

    BetFullyWithFixed(0);
    table.PressDeal("Th Jh Qh Kh Ah");
    EXPECT_EQ(table.Leave(), 3 * 4000);
    EXPECT_TRUE(keno.Balls().empty());
}

TEST(Fennory, TenMarksAtMostWhichANewPayTableErases) {
    PokerTable table(PokerTable::Scene{"Fennory_3H"});
    KenoManager& keno = *KenoManager::instance;
    for (int number = 1; number <= 11; ++number) EXPECT_EQ(keno.SelectBall(number), number <= 10);
    EXPECT_TRUE(keno.SelectBall(3));
    keno.QuickPick();
    EXPECT_EQ(keno.Marked(), 9);

    table.BetFully();
    BettingSystem::instance->BetAllHandsClicked();
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 3) << "the bet starts again, without keno";
    PaytableConfig::instance->LoadFamily(GameType::Deuces);
    table.driver.Wait(0.5);
    EXPECT_EQ(keno.Marked(), 0);
}

}  // namespace
}  // namespace casino::poker
