#include <gtest/gtest.h>

#include "engine/store/Preferences.h"
#include "foundation/Listenable.h"
#include "foundation/WeightedValuePicker.h"
#include "foundation/catalogue/Catalogue.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/messages/Messenger.h"
#include "support/SmallApp.h"

using namespace casino;

namespace {

TEST(Catalogue, KnowsItsGamesAndWhoMayPlayThem) {
    const SmallApp app;
    using Games = GameManagementInterface;
    EXPECT_EQ(Games::GetGameFromId(113), Game::KenoClassic);
    EXPECT_EQ(Games::GetGameFromId(1), Game::Null);
    EXPECT_EQ(Games::GetGameId(Game::Jorvask), -1);
    EXPECT_EQ(Games::GetGameFromScenePrefix("OBClassic"), Game::OBClassicKeno);
    EXPECT_EQ(Games::GetGameFromScenePrefix("OBClassic_ROOT"), Game::Null);

    const int all = static_cast<int>(KenoCatalogue().size());
    EXPECT_EQ(Games::CountNonGoldGames(), all);
    Games::UpdateGameAvailability(Game::FaldornKeno, Availability::Gold);
    engine::ThePreferences().SetText("gamemanagementinfo_ZPKeno", "g");  // from an earlier run
    engine::ThePreferences().SetText("gamemanagementinfo_PSLKeno", "h");
    Games::CheckForUpdatedAvailability();
    EXPECT_EQ(Games::CountGames(), all - 1);
    EXPECT_EQ(Games::CountNonGoldGames(), all - 3);
    engine::ThePreferences().Delete("gamemanagementinfo_FaldornKeno");
    Games::UpdateGameAvailability(Game::FaldornKeno, Availability::Gold);
    EXPECT_FALSE(Games::HasUpdatedAvailability(Game::FaldornKeno)) << "nothing new, nothing to keep";
}

TEST(Catalogue, ANewGameTakesNoOthersId) {
    std::map<int, Game> owners;
    for (const Catalogue& games : {KenoCatalogue(), PokerCatalogue()})
        for (const auto& [game, information] : games)
            EXPECT_TRUE(owners.emplace(information.id, game).second) << NameOf(game);
    // The operator's ids. A game that is put between two others moves the ids of all that follow.
    EXPECT_EQ(owners[201], Game::WendaroDraw);
    EXPECT_EQ(owners[280], Game::PSLWheel);
}

class Cashier : public engine::Living {
public:
    std::vector<int> heard;
    void SetCash(int credits) { heard.push_back(credits); }
};

TEST(Messenger, EveryBusHearsItsOwnMessages) {
    constexpr auto setCash = MessengerMessageType::SetCash;
    Cashier cashier;
    Messenger::Broadcast<setCash>(1);
    Messenger::AddListener<setCash>(&cashier, &Cashier::SetCash);
    Messenger::AddListener<setCash>(&cashier, &Cashier::SetCash);
    Messenger::Broadcast<setCash>(2);
    PublicMessenger::Broadcast<PublicMessengerMessageType::PSLPickMultiplier>(3);
    Messenger::RemoveListener<setCash>(&cashier, &Cashier::SetCash);
    Messenger::Broadcast<setCash>(4);
    EXPECT_EQ(cashier.heard, (std::vector<int>{2, 2, 4}));
    Cashier other;
    EXPECT_NO_THROW(Messenger::RemoveListener<setCash>(&other, &Cashier::SetCash));
    Messenger::RemoveListener<setCash>(&cashier, &Cashier::SetCash);
    EXPECT_THROW(Messenger::RemoveListener<setCash>(&cashier, &Cashier::SetCash), ListenerException);
}

TEST(Messenger, MembersKeepTheirValues) {
    EXPECT_EQ(static_cast<int>(MessengerMessageType::CloseCustomPays), 109);
    EXPECT_EQ(static_cast<int>(PublicMessengerMessageType::BrastowMultiplierWin), 145);
}

struct Prize {
    int name, weight;
    int Weight() const { return weight; }
};

TEST(WeightedValuePicker, GivesEveryValueItsWeight) {
    engine::Random random(7);
    const auto count = [&](std::vector<Prize> prizes) {
        const WeightedValuePicker<Prize> picker(std::move(prizes));
        std::map<int, int> times;
        for (int draw = 0; draw < 40'000; ++draw) ++times[picker.GetValue(random).name];
        return times;
    };
    auto times = count({{1, 1}, {2, 0}, {3, 1}, {4, 2}});
    EXPECT_NEAR(times[1], 10'000, 400);
    EXPECT_EQ(times[2], 0);
    EXPECT_NEAR(times[4], 20'000, 500);
    EXPECT_EQ(count({{1, 0}, {2, 0}})[1], 40'000);
}

TEST(Listenable, TellsOfEverySetting) {
    Listenable<int> value(5);
    int heard = 0;
    value.OnChange.Add([&](const int& now) { heard += now; });
    value.SetValue(5);
    value.SetValue(6);
    EXPECT_EQ(heard, 11);
}

}  // namespace
