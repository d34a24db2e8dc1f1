#include <gmock/gmock.h>

#include "engine/core/Random.h"
#include "poker/features/cards/ComingDeal.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/games/pastrel/doublepsl/DPSLDealingSystem.h"
#include "poker/games/pastrel/psl100/Psl100WinIndicatorController.h"

namespace casino::poker {
namespace {

constexpr const char *dealtRoyal = "Th Jh Qh Kh Ah", *dealtFlush = "2h 5h 9h Jh Kh";

// A table of the family at its full bet, that notes each bonus card.
class PastrelTable : public PokerTable {
public:
    explicit PastrelTable(const std::string& name) : PokerTable(Scene{name}) {
        BetFully();
        const auto note = [this](const PSLCardMultiply& card) {
            cards.emplace_back(card.multiply, card.card);
        };
        listening = {On<PublicMessage::PSLTriggerMultiplier>().Add(note),
                     On<PublicMessage::DPSLTriggerMultiplier>().Add(note)};
    }
    ~PastrelTable() {
        for (engine::Subscription& subscription : listening) subscription.End();
    }

    static void Force(int onDeal, int onDraw = 0) {
        if (onDeal > 0) Send<PublicMessage::PSLPickMultiplier>(onDeal);
        if (onDraw > 0) Send<PublicMessage::DPSLPickMultiplier>(onDraw);
    }
    void Choose(GameType type) {
        PokerTable::Choose(type);
        BetFully();
    }
    // Holds all that is dealt, in long frames, and returns what each hand has won.
    int WinPerHand(std::string_view dealt) {
        cards.clear();
        Manager::SetCash(10'000);
        PressDeal(dealt);
        for (int frame = 0; frame < 500 && Manager::GetState() != GameStateType::WaitingForDeal; ++frame) {
            if (Manager::GetState() == GameStateType::WaitingForDraw) {
                Hold({0, 1, 2, 3, 4});
                PressDraw();
            }
            driver.Frame(5);
        }
        EXPECT_EQ(Manager::GetState(), GameStateType::WaitingForDeal);
        return Manager::Ledger().Credited() / BettingSystem::instance->GetHandsBet();
    }

    std::vector<std::pair<int, int>> cards;  // multiplier and slot

private:
    std::vector<engine::Subscription> listening;
};

// The other five coins are taken to return 99.54 %.
TEST(Pastrel, TheMultiplyCoinGivesBackMostOfItself) {
    for (const auto& [ladder, counts] : {std::pair{pastrelLadder, std::array{1400, 17, 33, 16, 24, 6, 3}},
                                         {doublePastrelLadder, {1400, 20, 31, 15, 24, 6, 3}}}) {
        std::map<int, int> rolled;
        double gain = 0;
        for (int roll = 0; roll < MultiplierLadder::rolls; ++roll) {
            ++rolled[ladder.MultiplierFor(roll)];
            gain += (ladder.MultiplierFor(roll) - 1) * 5 * 0.9954 / MultiplierLadder::rolls;
        }
        EXPECT_EQ((std::array{rolled[1], rolled[2], rolled[3], rolled[4], rolled[5], rolled[8], rolled[10]}),
                  counts);
        EXPECT_NEAR(gain, 0.98, 0.02);
    }
}

TEST(Pastrel, TheBetClimbsToTheMultiplyCoinWhichIsChargedAndNotPaidOn) {
    PastrelTable table("PSL3510_3H");
    EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 6), testing::ElementsAre(3, 6, 9, 12, 15, 18));

    BettingSystem::instance->SelectHandsClicked();
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 6)
        << "dropped hands take their multiply bets with them";
    table.Force(1);
    EXPECT_EQ(table.WinPerHand(dealtFlush), 30);
    EXPECT_EQ(PokerTable::Manager::GetCash(), 10'000 - 6 + 30);

    table.Bet(5);
    table.Force(10);
    EXPECT_EQ(table.WinPerHand(dealtFlush), 30) << "no multiplier without the multiply bet";
}

TEST(Pastrel, TheDealWaitsForTheBonusCard) {
    PastrelTable table("PSL3510_3H");
    table.Force(8);
    table.PressDeal(dealtFlush);
    table.driver.Wait(3);
    EXPECT_TRUE(table.HandAt(0).GetCard(3) && !table.HandAt(0).GetCard(4));
    EXPECT_EQ(table.HandAt(2).GetMultiplier(), 1);
    table.Await(GameStateType::WaitingForDraw);
    EXPECT_EQ(table.HandAt(2).GetMultiplier(), 8);
    EXPECT_EQ(engine::Driver::Get<engine::Label>("Hand0/ResultWin").Text(), "240");
}

TEST(Pastrel, TheBoxShowsTheMultiplierUntilTheNextDeal) {
    PastrelTable table("PSL3510_3H");
    table.Force(8);
    table.WinPerHand(dealtFlush);
    EXPECT_TRUE(table.IsShown("MultiplyWon"));
    table.Force(1);
    table.Deal();
    EXPECT_FALSE(table.IsShown("MultiplyWon"));
}

TEST(Pastrel, BonusCardsAndDealtRoyalsPayAtEverySpeed) {
    const struct {
        const char* scene;
        int speeds, flush, royal;  // with 3 forced on the deal, and 5 on the draw
    } games[] = {{"PSL3510_5H", 4, 3, 3},
                 {"DoublePSL_3H", 4, 8, 20},
                 {"PSL25_25H", 2, 3, 3},
                 {"PSL100_100H", 2, 3, 2}};
    for (const auto& game : games) {
        PastrelTable table(game.scene);
        int turbos = 0;
        for (int speed = 0; speed < game.speeds; ++speed) {
            SCOPED_TRACE(fmt::format("{}, speed {}", game.scene, speed));
            turbos += PokerTable::Manager::IsTurboSpeed();
            table.Force(3, 5);
            EXPECT_EQ(table.WinPerHand(dealtFlush), 30 * game.flush);
            table.Force(3, 5);
            EXPECT_EQ(table.WinPerHand(dealtRoyal), 4000 * game.royal);
            engine::Driver::Get<engine::Button>("PlayBar/Speed").Click();
        }
        EXPECT_EQ(turbos, 1);
    }
}

// Seeds the generator so that the next roll brings a multiplier, or none.
void SeedPastrelRoll(bool bringsOne) {
    for (uint64_t seed = 1;; ++seed) {
        engine::TheRandom().Seed(seed);
        if ((pastrelLadder.MultiplierFor(engine::TheRandom().Range(0, MultiplierLadder::rolls)) > 1) ==
            bringsOne)
            return engine::TheRandom().Seed(seed);
    }
}

TEST(Pastrel, ThePickersResetLeavesTheDrawToChanceAndTrackedPlayForgetsIt) {
    PastrelTable table("PSL3510_3H");
    bool bringsOne = true;
    engine::Subscription seeding =
        On<PublicMessage::DealEvaluationsBegin>().Add([&](bool) { SeedPastrelRoll(bringsOne); });

    table.Force(1);
    Send<Message::ResetPickedCards>();
    EXPECT_GT(table.WinPerHand(dealtFlush), 30);
    EXPECT_THAT(table.cards, testing::ElementsAre(testing::Pair(testing::_, testing::Lt(4))));

    bringsOne = false;
    table.Force(10);
    Send<PublicMessage::TrackingModeSet>();
    EXPECT_EQ(table.WinPerHand(dealtFlush), 30);
    seeding.End();
}

TEST(DoublePastrel, TheDrawsCardCoversADrawnCardAndNeedsTheSecondCoin) {
    PastrelTable table("DoublePSL_3H");
    table.Force(0, 4);
    table.Deal(dealtFlush);
    table.Hold({0, 1, 3});
    table.Draw();
    EXPECT_THAT(table.cards, testing::ElementsAre(std::pair{4, 2}));

    table.Force(0, 4);
    EXPECT_EQ(table.WinPerHand(dealtRoyal), 4 * 4000) << "no draw follows, so it comes with the deal";

    BettingSystem::instance->SetBet({{{.coins = 5, .side = 1}, {}, {}}});
    table.Force(2, 4);
    EXPECT_EQ(table.WinPerHand(dealtFlush), 2 * 30);
    table.Force(2, 4);
    EXPECT_EQ(table.WinPerHand(dealtRoyal), 2 * 4000);
}

TEST(Pastrel, TheLookAheadSeesTheDealThatComes) {
    PastrelTable table("PSL3510_3H");
    std::vector<int> foreseen;
    engine::Subscription looking = On<PublicMessage::DealEvaluationsBegin>().Add([&](bool) {
        table.Stack(0, "2c Ah 3c 4c 5c");
        foreseen = ComingDeal(table.HandAt(0)).Cards;
    });
    table.Deal("Ah Kh");
    looking.End();
    EXPECT_THAT(foreseen, testing::ElementsAreArray(table.HandAt(0).GetCodes()));
}

TEST(Pastrel25, RemembersItsTurbo) {
    PastrelTable table("PSL25_25H");
    table.driver.Tap("PlayBar/Speed");
    table.Open();
    EXPECT_TRUE(PokerTable::Manager::IsTurboSpeed());
}

TEST(Pastrel100, FourAcesWithAKickerAreCappedInDoubleDoubleBonusOnly) {
    PastrelTable table("PSL100_100H");
    const struct {
        GameType type;
        int forced, shown;
    } cases[] = {{GameType::DoubleDoubleBonus, 8, 5},
                 {GameType::DoubleDoubleBonus, 3, 3},
                 {GameType::TripleDoubleBonus, 8, 8}};
    for (const auto& [type, forced, shown] : cases) {
        table.Choose(type);
        table.Force(forced);
        table.WinPerHand("Ac Ad Ah As 3c");
        EXPECT_THAT(table.cards, testing::ElementsAre(std::pair{shown, 4}));
    }
}

TEST(Pastrel100, EveryOfferedResultHasAColourAndJokerTablesTheirJoker) {
    PastrelTable table("PSL100_100H");
    for (const Paytable* paytable : PaytableConfig::instance->Object().GetAll<Paytable>())
        for (const PaytableValue& row : paytable->GetValues())
            EXPECT_NE(Psl100WinIndicatorController::GetWinColor(row.eval), engine::white);
    table.Choose(GameType::JokerPoker);
    EXPECT_EQ(table.HandAt(99).GetPack()->Cards.size(), 53);
}

}  // namespace
}  // namespace casino::poker
