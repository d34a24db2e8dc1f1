// What the play bar does for hurried players, and for those who play poker for the first time.
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/sound/SoundMixer.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/round/GameStateController.h"

namespace casino::poker {
namespace {

using Manager = PokerTable::Manager;

engine::Routine WaitALittle() { co_await engine::Seconds(0.1); }

class PlayBar : public testing::Test {
protected:
    PokerTable table;
    // DEAL, DRAW and COLLECT share it.
    const engine::Vec2 place = engine::Driver::Find("PlayBar/Deal").ScreenArea().Centre();
};

TEST_F(PlayBar, TheSecondTapOfADoubleTapDoesNotReachTheButtonThatHasJustCome) {
    Manager::SetGameSpeed(1, 0);
    PickScreenInterfaceBehaviour::instance->SetPickedCards(PokerTable::CardsOf("Js Jh 4c 8d 9h"));
    table.driver.Wait(0.5);
    table.driver.DoubleTapAt(place);
    EXPECT_EQ(Manager::GetState(), GameStateType::WaitingForDraw) << "on DEAL";

    PokerTable::Hold({0, 1});
    table.driver.Wait(0.3);
    table.driver.TapAt(place);
    table.driver.Until("PlayBar/Jam", engine::Is::Alive);
    table.driver.DoubleTapAt(place);
    table.driver.Wait(0.1);
    EXPECT_EQ(Manager::GetState(), GameStateType::WaitingForDeal) << "on COLLECT";
    table.driver.Wait(0.3);
    table.driver.TapAt(place);
    table.Await(GameStateType::WaitingForDraw);
}

TEST_F(PlayBar, ASignSaysThatCardsCanBeHeldUntilThreeRoundsHadAHeldOne) {
    const auto isShown = [&] {
        table.driver.Frame();
        return PokerTable::IsShown("PlayBar/HoldSign/Sign");
    };
    table.Deal();
    table.Leave();  // the cards are held for the player
    for (const bool holds : {true, false, true, true}) {
        EXPECT_FALSE(isShown());
        table.Deal();
        EXPECT_TRUE(isShown());
        if (holds) {
            PokerTable::Hold({0});
            EXPECT_FALSE(isShown());
        }
        table.Draw();
    }
    table.Deal();
    EXPECT_FALSE(isShown());
}

TEST(Faster, IsHeardOnEveryTableThatHasAClipForIt) {
    // Where the draw only becomes quicker, the clip ends with it.
    for (const auto& [scene, outlastsDraw] : {std::pair{"Hesparn_3H", true},
                                              {"Norvell_3H", true},
                                              {"Quenlow_3H", true},
                                              {"Ismeral_3H", false},
                                              {"OstrevanJackpots_3H", false},
                                              {"Vantrel_3H", false}}) {
        SCOPED_TRACE(scene);
        PokerTable table(PokerTable::Scene{scene});
        table.Deal("3s 8h 4d 9c Ks");
        PokerTable::PressDraw();
        table.driver.Wait(0.2);
        // Voices are numbered in the order in which they begin.
        const engine::Voice clip{engine::TheSounds().Play("button").id + 1};
        PokerTable::PressDraw();
        EXPECT_TRUE(engine::TheSounds().IsPlaying(clip));
        table.Await(GameStateType::CollectWinnings);
        EXPECT_EQ(engine::TheSounds().IsPlaying(clip), outlastsDraw);
    }
}

TEST(Faster, GivesWayToTheWordsOfWhatComesNext) {
    PokerTable table(R"(families="F0SF0")",
                     R"(<change path="PlayBar"><PlayScreenInterfaceBehaviour jamsDraw="true"/></change>)");
    table.Deal("Js Jh 4c 8d 9h");
    PokerTable::Hold({0, 1});
    PokerTable::PressDraw();
    // After COLLECT, the round still waits, as it does for the service or a feature.
    GameStateController& controller = *GameStateController::instance;
    controller.OnChange.Add(&controller, [&](GameStateType next) {
        if (next == GameStateType::WaitingForDeal) controller.LockWhile(controller, WaitALittle());
    });
    std::vector<std::string> shown;
    const auto isOver = [&] {
        std::string words;
        for (const char* button : {"PlayBar/Deal", "PlayBar/Draw", "PlayBar/Jam"})
            if (PokerTable::IsShown(button)) words += engine::Driver::Text(button) + " ";
        if (shown.empty() || shown.back() != words) shown.push_back(words);
        return Manager::GetState() == GameStateType::WaitingForDeal;
    };
    table.driver.Until(isOver, "the end of the round");
    // COLLECT fades in, so what lies below it is seen.
    EXPECT_THAT(shown, testing::ElementsAre("FASTER ", "FASTER COLLECT ", "DEAL "));
}

TEST(Faster, WhatWasWaitedAtASlowerPaceBringsOnlyOneCard) {
    int cards = 0;
    PokerTable table(R"(families="F0SF0")",
                     R"(<change path="PlayBar">
                          <PlayScreenInterfaceBehaviour jamsDraw="true" jamTimePerCard="0.05"/>
                        </change>)");
    On<Message::DrawCard>().Add(&*DealingSystem::instance, [&](const DealCardRequest&) { ++cards; });
    const std::function<void()> ways[]{PokerTable::PressDraw, [] { Manager::SetGameSpeed(2); }};
    for (const auto& hurry : ways) {
        Manager::SetGameSpeed(0);
        table.Deal("3s 8h 4d 9c Ks");
        PokerTable::PressDraw();
        table.driver.Wait(0.25);
        ASSERT_EQ(cards, 0);
        hurry();
        table.driver.Frame();
        EXPECT_EQ(cards, 1);
        table.Await(GameStateType::WaitingForDeal);
        cards = 0;
    }
}

}  // namespace
}  // namespace casino::poker
