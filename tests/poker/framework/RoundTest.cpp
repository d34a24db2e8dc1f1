// Whole rounds on the real table: their messages, their states, and what they pay.
#include <fmt/ranges.h>
#include <gmock/gmock.h>

#include "engine/Log.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/sound/SoundMixer.h"
#include "engine/store/Preferences.h"
#include "foundation/dialogs/AlertPanel.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using enum GameStateType;
using Manager = GameStateManagerBehaviour;

constexpr const char *pairOfJacks = "Js Jh 4c 8d 9h", *royal = "Th Jh Qh Kh Ah", *rubbish = "2s 4h 7c 9d Js";

// The names of the messages that are sent while it lives.
class Messages {
public:
    ~Messages() {
        for (engine::Subscription& subscription : subscriptions) subscription.End();
    }
    template <auto... messages>
    void Note() {
        (subscriptions.push_back(On<messages>().Add(
             [this](PayloadOf<messages>) { heard.emplace_back(engine::EnumName(messages)); })),
         ...);
    }
    std::string Take() { return fmt::format("{}", fmt::join(std::exchange(heard, {}), " ")); }

private:
    std::vector<std::string> heard;
    std::vector<engine::Subscription> subscriptions;
};

// A second bet of one credit on each hand, for what it is dealt.
class DealBetModel : public BettingSystem {
public:
    BetSystemType GetBetSystemType() const override { return BetSystemType::SplitBet; }
    int GetCurrentDealBet(int) const override { return 1; }
    int GetDealHandsBet() const override { return GetHandsBet(); }
};
REGISTER_COMPONENT(DealBetModel);

// Every hand is dealt cards of its own.
PokerTable DealBetTable() {
    return PokerTable(R"(families="F0SF0" model="DealBetModel")",
                      R"(<change path="Round"><DealingSystem dealsToAllHands="true"/>
                                              <GameStateManagerBehaviour winOnDeal="true"/></change>)");
}

void SetTurbo(bool isTurbo) { Manager::SetGameSpeed(isTurbo, 0.1f); }

TEST(PokerRound, SendsItsMessagesInOrder) {
    PokerTable table(R"(hands="1" families="F0SF0")");
    Messages messages;
    using enum MessengerMessageType;
    using enum PublicMessengerMessageType;
    messages.Note<ReplaceAllCardsInAllPacksAndShuffle, DisablePickButton, PeekDealReceived, ZeroAllResults,
                  AnnounceHandsBet, CollectAllBets, HideStopLight, DealEvaluationsBegin, DealMiniCard,
                  DealEvaluationReceived, AltDealEvaluationReceived, JVEvaluationComplete, FinalCardDealt,
                  EnableDrawButton, PeekDrawReceived, HideAllUnheldCards, EvaluationsBegin, DrawCard,
                  FinalEvaluationReceived, FinalCardDrawn, ResetStopLightAttempts, AnnounceRollupDuration,
                  RollUpWinnings, ResetPickedCards, SetJamButtonEnabled, RollUpFinished, SetJamButtonDisabled,
                  ActivateAllBetButtons, EnableDealButton, ResetAnyBetButtonPressed, EnablePickButton>();

    table.Deal(pairOfJacks);
    EXPECT_EQ(messages.Take(),
              "ReplaceAllCardsInAllPacksAndShuffle DisablePickButton PeekDealReceived "
              "ZeroAllResults AnnounceHandsBet CollectAllBets HideStopLight DealEvaluationsBegin "
              "DealMiniCard DealMiniCard DealMiniCard DealMiniCard DealMiniCard "
              "AltDealEvaluationReceived DealEvaluationReceived JVEvaluationComplete "
              "FinalCardDealt EnableDrawButton");
    table.Hold({0, 1});
    table.Draw();
    EXPECT_EQ(messages.Take(),
              "PeekDrawReceived HideAllUnheldCards EvaluationsBegin "
              "DrawCard DrawCard DrawCard DrawCard DrawCard FinalEvaluationReceived JVEvaluationComplete "
              "FinalCardDrawn ResetStopLightAttempts AnnounceRollupDuration RollUpWinnings "
              "ResetPickedCards SetJamButtonEnabled RollUpFinished SetJamButtonDisabled "
              "ActivateAllBetButtons EnableDealButton ResetAnyBetButtonPressed EnablePickButton");
}

TEST(PokerRound, EachHandDrawsFromItsOwnPackAndTheRollUpPaysTheSum) {
    PokerTable table;
    table.Bet(5);
    table.Deal(pairOfJacks);
    EXPECT_EQ(Manager::GetCash(), 9'985);
    table.Hold({0, 1});
    table.Stack(0, "2c 5d 7h");
    table.Stack(1, "Jd Jc 3s");
    table.Stack(2, "Jd 3c 3s");
    table.PressDraw();
    table.Await(CollectWinnings);
    table.driver.Wait(1);
    EXPECT_EQ(Manager::GetCash(), 9'985) << "only the displays count";
    EXPECT_THAT(Driver::Text("Win/Number"), testing::AnyOf("59", "60", "61"));

    table.driver.Tap("Jam");
    table.Await(WaitingForDeal);
    EXPECT_EQ(Manager::GetCash(), 9'985 + 5 + 125 + 45);
    EXPECT_EQ(Driver::Text("Win/Number"), "175");
    EXPECT_EQ(Driver::Text("Credits/Number"), "10,160");
    Driver::Expect("GameOver", Is::Shown);

    table.Deal(rubbish);
    Driver::Expect("GameOver", Is::Gone);
    EXPECT_EQ(Manager::Ledger().Won(), 0) << "the last round's wins are gone";
}

TEST(PokerRound, NobodyCanKnowTheNextCardsFromTheLastOnes) {
    PokerTable table;
    table.PlayPat(rubbish);
    const auto next = table.HandAt(0).GetPack()->Peek(cardsInHand);
    const std::vector<Card> onTop(next.begin(), next.end());
    table.Deal();
    EXPECT_FALSE(std::equal(onTop.begin(), onTop.end(), table.HandAt(0).GetCards().begin()));
}

TEST(PokerRound, TheSlowestAndTheInstantSpeedGiveTheSameCardsAndCredits) {
    const auto play = [](bool isInstant) {
        PokerTable table(R"(hands="5" families="F0SF0")");
        isInstant ? SetTurbo(true) : Manager::SetGameSpeed(0);
        table.Bet(2);
        std::vector<int> record;
        for (int round = 0; round < 4; ++round) {
            table.Deal();
            table.Hold({round, 4});
            table.Draw();
            for (int hand = 0; hand < 5; ++hand)
                std::ranges::copy(table.HandAt(hand).GetCodes(), std::back_inserter(record));
            record.push_back(Manager::GetCash());
        }
        return record;
    };
    EXPECT_EQ(play(false), play(true));
}

TEST(PokerRound, ADealtRoyalPaysEveryHandOnceWithItsFeatureWinAtAnySpeed) {
    for (const bool isTurbo : {false, true}) {
        PokerTable table;
        SetTurbo(isTurbo);
        table.Bet(5);
        Messages messages;
        messages.Note<PublicMessage::FinalCardDealt, Message::EnableDrawButton, Message::RollUpWinnings,
                      Message::ShowWinnings>();
        table.PressDeal(royal);
        Manager::Ledger().AddFeatureWin(1'222'567);
        table.Await(WaitingForDeal);
        EXPECT_EQ(messages.Take(), "FinalCardDealt ShowWinnings");
        EXPECT_EQ(Manager::GetCash(), 9'985 + 1'234'567);
        EXPECT_EQ(Driver::Text("Win/Number"), "1,234,567");
        EXPECT_EQ(table.HandAt(2).GetCodes(), table.HandAt(0).GetCodes());
    }
}

TEST(PokerRound, OnlyHandZerosRoyalEndsADealToAllHands) {
    for (const bool isTurbo : {false, true}) {
        PokerTable table = DealBetTable();
        SetTurbo(isTurbo);
        table.Bet(1);
        table.PressDeal();
        table.Stack(0, "Ah 2s 4h 7c 9d");
        table.Stack(1, royal);
        table.Stack(2, rubbish);
        table.Await(WaitingForDraw);
        EXPECT_EQ(Manager::Ledger().Won(), 250) << "the royal keeps its win on the deal";
        // Its own ace of hearts lay in another slot, and must not come again.
        EXPECT_EQ(table.HandAt(1).GetCodes(), table.HandAt(0).GetCodes());
        EXPECT_EQ(table.HandAt(1).GetPack()->Cards.size(), 47);
        table.Hold({0, 1, 2, 3, 4});
        table.Draw();
        EXPECT_EQ(Manager::GetCash(), 10'000 - 3 + 250);

        Messages messages;
        messages.Note<PublicMessage::FinalCardDealt, Message::TotalWinnings>();
        table.PressDeal(royal);
        table.Stack(1, rubbish);
        table.Stack(2, pairOfJacks);
        table.Await(GameStateType::Pause);
        table.Await(WaitingForDeal);
        EXPECT_EQ(messages.Take(), "FinalCardDealt TotalWinnings");
        EXPECT_EQ(Manager::Ledger().Credited(), 3 * 250 + 250 + 1);
    }
}

TEST(PokerRound, ARoyalThatWaitsForItsPaymentIsPaidToWhoeverLeaves) {
    PokerTable table = DealBetTable();
    table.Bet(1);
    table.PressDeal(royal);
    table.Stack(1, rubbish);
    table.Stack(2, rubbish);
    table.Await(GameStateType::Pause);
    EXPECT_EQ(table.Leave(), 4 * 250);
    EXPECT_EQ(Manager::GetCash(), 10'000 - 3 + 4 * 250) << "and only once";
}

TEST(PokerRound, AFeatureMayPayBeforeDuringOrAfterTheRollUp) {
    PokerTable table;
    table.Bet(5);
    table.Deal("Js Jh Jd Jc 9h");
    table.Hold({0, 1, 2, 3, 4});
    Manager::Ledger().AddFeatureWin(1'000);
    Manager::Ledger().PayOut();
    EXPECT_EQ(Manager::GetCash(), 10'985);

    table.PressDraw();
    table.Await(CollectWinnings);
    table.driver.Wait(0.5);
    Manager::Ledger().AddFeatureWin(20);
    GameStateController& controller = *GameStateController::instance;
    controller.Lock(controller);
    table.Await(Custom);
    Manager::Ledger().AddFeatureWin(3);
    controller.Unlock(controller);

    EXPECT_EQ(Manager::GetState(), WaitingForDeal);
    EXPECT_EQ(Manager::Ledger().Staked(), 15);
    EXPECT_EQ(Manager::Ledger().Credited(), 1'398);
    EXPECT_EQ(Manager::GetCash(), 9'985 + 1'398);
    EXPECT_EQ(Driver::Text("Win/Number"), "1,398");
}

TEST(PokerRound, WhatWouldNotReachTheBookOrTheWinIsAnError) {
    PokerTable table;
    table.driver.allowsErrors = true;
    engine::log::Clear();
    Manager::AddCash(5);
    DealingSystem::instance->SetHandMultiplier(1);
    table.Deal(pairOfJacks);
    Manager::SetCash(Manager::GetCash());
    ASSERT_EQ(engine::log::ErrorCount(), 0);

    Manager::AddCash(5);
    Manager::SetCash(Manager::GetCash() + 5);
    EXPECT_TRUE(engine::log::Contains("outside its ledger"));
    EXPECT_EQ(engine::log::ErrorCount(), 2);
    DealingSystem::instance->SetHandMultiplier(1, 2);
    EXPECT_TRUE(engine::log::Contains("lacks permitsMultipliers"));
}

TEST(PokerRound, AJokerIsInThePacksOfJokerGamesOnly) {
    PokerTable table("");
    const auto jokersAtDeal = [&](std::string_view forced) {
        table.Bet(1);
        table.PressDeal(forced);
        std::vector<long> counts;
        for (int hand = 0; hand < 3; ++hand)
            counts.push_back(
                std::ranges::count(table.HandAt(hand).GetPack()->Cards, Card::Value::Joker, &Card::GetValue));
        table.Await(WaitingForDraw);
        table.Hold({0});
        table.Draw();
        return counts;
    };
    table.Choose(GameType::JokerPoker);
    EXPECT_THAT(jokersAtDeal("*"), testing::Each(1));
    // From here on the joker lies in the hands when the table changes.
    Manager::SetActivePaytable(*Manager::GetActivePaytable());
    EXPECT_THAT(jokersAtDeal("*"), testing::Each(1));
    table.Choose(GameType::Jacks);
    EXPECT_THAT(jokersAtDeal(rubbish), testing::Each(0));
}

TEST(PokerRound, DeucesAreWildOnlyInTheirGames) {
    PokerTable table(R"(families="F9SF0 F0SF0")");
    table.Deal("2s 2h Kc Kd 9h");
    EXPECT_EQ(table.HandAt(0).GetResult(), HandResultType::FourOfAKind);
    EXPECT_FALSE(table.HandAt(0).EvaluateSpecific(HandResultType::FourOfAKind));
    EXPECT_TRUE(table.HandAt(0).EvaluateSpecific(HandResultType::TwoPair));
    EXPECT_EQ(EvalManagerBehaviour::instance->FindResult(CodesOf("2s Kh Kc 4d 9h"), deucesWild),
              HandResultType::ThreeOfAKind);
    table.Draw();

    table.Choose(GameType::Jacks);
    table.Deal("2s 2h Kc Kd 9h");
    EXPECT_EQ(table.HandAt(0).GetResult(), HandResultType::TwoPair);
}

TEST(PokerRound, AHandWithItsBonusBetIsJudgedAndPaidByTheBonusRowsAlone) {
    PokerTable table(R"(families="F0SF0" model="SplitBetBettingSystem")",
                     R"(<change path="Bets">
                          <SplitBetBettingSystem bonusBet="5" showsBonusSeparately="true"/>
                        </change>
                        <change path="Round"><DealingSystemInterfaceBehaviour suffixBonusOnBetLabel="true"/></change>
                        <change path="Paytables"><PaytableConfig bonusFamilies="F9SF0"/></change>)");
    BettingSystem::instance->SetBet({.hands = {{.coins = 5, .bonus = 5}, {.coins = 5}, {.coins = 2}}});
    EXPECT_EQ(Driver::Text("Bet/Number"), "12 + 5 Bonus");
    EXPECT_EQ(Manager::GetTotalBet(), 17);
    const auto winsWith = [&](std::string_view cards) {
        table.PlayPat(cards);
        return std::vector{table.HandAt(0).GetWinnings(), table.HandAt(1).GetWinnings(),
                           table.HandAt(2).GetWinnings()};
    };
    EXPECT_THAT(winsWith(pairOfJacks), testing::ElementsAre(0, 5, 2));
    EXPECT_THAT(winsWith("Js Jh Jd 8d 9h"), testing::ElementsAre(5, 15, 6));

    BettingSystem::instance->bPermitPerHandMultipliers = true;
    DealingSystem::instance->SetHandMultiplier(1, 3);
    DealingSystem::instance->SetHandMultiplier(2, 0);
    EXPECT_THAT(winsWith(pairOfJacks), testing::ElementsAre(0, 15, 2));
}

TEST(PokerRound, ATableThatWasLeftInMidRoundDoesNotReachIntoTheNext) {
    PokerTable table;
    const size_t listeners = engine::HandlerCount();
    for (const GameStateType state : {Dealing, CollectWinnings}) {
        table.PressDeal("Js Jh Jd Jc 9h");
        if (state == CollectWinnings) {
            table.Await(WaitingForDraw);
            table.Hold({0, 1, 2, 3});
            table.PressDraw();
        }
        table.Await(state);
        table.Open();
        EXPECT_FALSE(Manager::Ledger().IsOpen());
        EXPECT_EQ(engine::HandlerCount(), listeners);
    }
    table.PlayPat(rubbish);
    EXPECT_EQ(engine::HandlerCount(), listeners) << "after a round without a win";
}

TEST(PokerRound, APauseStopsTheCardsAndEveryButtonComesBackAsItShouldBeNow) {
    PokerTable table;
    table.PressDeal();
    table.driver.Wait(0.15);
    Manager::Pause();
    AlertPanel::OnPauseGame.Raise(true);
    table.driver.Wait(2);
    EXPECT_TRUE(table.HandAt(0).GetCard(0));
    EXPECT_FALSE(table.HandAt(0).GetCard(1));
    Driver::Expect("Speed", Is::Dead);
    AlertPanel::OnPauseGame.Raise(false);
    Manager::Unpause();
    table.Await(WaitingForDraw);
    Driver::Expect("Hand0/Card1", Is::Alive);

    // The round ends during the pause.
    table.PressDraw();
    table.Await(CollectWinnings);
    Manager::Pause();
    PlayScreenInterfaceBehaviour::instance->SetTrainingMode(true);
    table.Await(WaitingForDeal);
    Driver::Expect("Deal", Is::Dead);
    Manager::Unpause();
    for (const char* button : {"BetOne", "BetMax", "Speed", "SeePays", "Pick"})
        Driver::Expect(button, Is::Alive);
    table.driver.Until("Deal", Is::Alive);
}

TEST(PokerCredits, OfflineCreditsAreToppedUpAfterALowWinAndAfterTheLastLoss) {
    PokerTable table;
    const auto playWith = [&](int credits, std::string_view cards) {
        table.Bet(5);
        Manager::AddCash(credits - Manager::GetCash());
        table.PlayPat(cards);
        return Manager::GetCash();
    };
    EXPECT_EQ(playWith(700, pairOfJacks), 700);
    EXPECT_EQ(playWith(699, pairOfJacks), 10'699);
    EXPECT_EQ(playWith(16, rubbish), 1);
    Driver::Expect("Deal", Is::Dead);
    Send<Message::Deal>();
    EXPECT_EQ(Manager::GetState(), WaitingForDeal) << "nor does an automatic deal go beyond the credits";
    EXPECT_EQ(playWith(15, rubbish), 10'000);
    table.driver.Until("Deal", Is::Alive);

    Manager::SetCash(20'000'000);
    EXPECT_EQ(Driver::Text("Credits/Number"), "9,999,999");
}

TEST(PokerScreen, SpeedAndVolumeStepRoundAndAreRemembered) {
    PokerTable table;
    std::vector<float> times;
    for (int press = 0; press < 4; ++press) {
        table.driver.Tap("Speed");
        times.push_back(Manager::GetTimePerCard());
    }
    EXPECT_THAT(times, testing::ElementsAre(0.05f, 0.3f, 0.1f, 0.05f));
    table.driver.Tap("Volume");
    table.driver.Tap("Volume");
    table.Open();
    EXPECT_TRUE(Manager::IsFastestSpeed());
    EXPECT_EQ(engine::TheSounds().MasterVolume(), 0);

    engine::ThePreferences().SetInt("AudioVolume", 9);
    table.Open();
    EXPECT_EQ(Manager::GetAudioVolume(), 0);
}

TEST(PokerScreen, TheSoundOfCountingNeverOutlastsItsTimeTheNextCountOrTheTable) {
    PokerTable table(PokerTable::Scene{"PSL3510_3H"});
    const auto begin = [](float seconds) {
        // Voices are numbered in the order in which they begin.
        const engine::Voice counting{engine::TheSounds().Play("button").id + 1};
        AudioManagerBehaviour::PlayCreditsRollupSound(seconds);
        return counting;
    };
    const engine::Voice first = begin(3), second = begin(3);
    EXPECT_FALSE(engine::TheSounds().IsPlaying(first));
    table.driver.Wait(2.9);
    EXPECT_TRUE(engine::TheSounds().IsPlaying(second));
    table.driver.Wait(0.2);
    EXPECT_FALSE(engine::TheSounds().IsPlaying(second));
    const engine::Voice last = begin(60);
    table.Open();
    EXPECT_FALSE(engine::TheSounds().IsPlaying(last));
}

TEST(PokerScreen, TheLobbyIsAsLoudAsTheTables) {
    std::vector<float> atTable, inLobby;
    {
        PokerTable table;
        for (int level = 0; level < 4; ++level) {
            AudioManagerBehaviour::SetVolume(level);
            atTable.push_back(engine::TheSounds().MasterVolume());
        }
    }
    const SmallApp lobby;
    for (int level = 0; level < 4; ++level) {
        AudioManagerBehaviour::SetVolume(level);
        inLobby.push_back(engine::TheSounds().MasterVolume());
    }
    EXPECT_EQ(inLobby, atTable);
}

}  // namespace
}  // namespace casino::poker
