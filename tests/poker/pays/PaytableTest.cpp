#include <gtest/gtest.h>

#include "engine/Log.h"
#include "foundation/App.h"
#include "poker/cards/Codes.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/pays/CustomPaytableRequest.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "webclient/Persistence.h"

namespace casino::poker {
namespace {

using enum HandResultType;

const Paytable& Active() { return *GameStateManagerBehaviour::GetActivePaytable(); }

std::string InPaytables(const std::string& objects) {
    return R"(<change path="Paytables">)" + objects + "</change>";
}

TEST(Paytable, PaysFromTheTableInUseWithTheScenesOwnRows) {
    PokerTable table("", InPaytables(R"(
        <object name="Plain">
          <Paytable family="F0SF0" useBonusFamily="true" bonusFamily="F2SF0" dealRows="Flush:99"/>
          <PaytableModifier factors="FullHouse:3:1.5 RoyalFlush:5:2"/>
        </object>
        <object name="Own"><Paytable family="F1SF0" rows="RoyalFlush:100:900 Flush:7"/></object>
        <object name="Custom">
          <CustomPaytable family="F0SF0" useCustomValues="true" overrideType="Bonus" customRows="Flush:11"/>
        </object>
        <object name="Inserted"><CustomPaytableWithInsertions family="F0SF0" insertions="Flush:6:60:bonus"/></object>)"));
    using enum Paytable::PaytableType;
    const struct {
        const char* paytable;
        HandResultType result;
        int stake;
        PaytableType type;
        int credits;
    } cases[] = {
        {"Plain", FullHouse, 3, Standard, 40},
        {"Plain", FullHouse, 2, Standard, 18},
        {"Plain", RoyalFlush, 5, Standard, 4000},
        {"Plain", FourOfAKind, 5, Bonus, 400},
        {"Plain", Flush, 1, Deal, 99},
        {"Own", Flush, 1, Deal, 7},  // it has no deal table
        {"Own", RoyalFlush, 5, Standard, 900},
        {"Own", Straight, 5, Standard, 0},
        {"Custom", Flush, 1, Bonus, 11},
        {"Custom", Flush, 1, Standard, 6},
        {"Inserted", Flush, 5, Standard, 30},
        {"Inserted", Flush, 6, Standard, 60},
    };
    for (const auto& [name, result, stake, type, credits] : cases)
        EXPECT_EQ(table.driver.Get<Paytable>(name).CalculateWinnings(result, stake, type), credits)
            << name << stake;
    EXPECT_EQ(table.driver.Get<Paytable>("Inserted").CountPayCats(), 10);
    EXPECT_EQ(table.driver.Get<Paytable>("Custom").CountPayCats(), 9);
}

TEST(Paytable, PutsRowsInOrRaisesThemAndIsAskedWithoutBeingActive) {
    PokerTable table(R"(families="F0SF0")",
                     InPaytables(R"(<object name="Eights"><Paytable family="F0SF5" bonusChanges="
        FiveK:400 FiveEights:500 Flush:6:70 FourEights:25:888>FourOfAKind Straight:4>Flush"/></object>)"));
    const Paytable& eights = table.driver.Get<Paytable>("Eights");
    std::vector<HandResultType> order;
    for (const PaytableValue& row : eights.GetValues(PaytableType::Bonus).first(9)) order.push_back(row.eval);
    EXPECT_EQ(order, (std::vector{FiveK, FiveEights, RoyalFlush, StraightFlush, FourEights, FourOfAKind,
                                  FullHouse, Straight, Flush}));
    EXPECT_EQ(eights.CalculateWinnings(Flush, 10, PaytableType::Bonus), 70);
    EXPECT_EQ(eights.CountPayCats(), 9);

    ASSERT_FALSE(eights.IsThisActivePaytable());
    EvalManagerBehaviour& evaluator = *EvalManagerBehaviour::instance;
    const auto cards = CodesOf("8s 8h 8c 8d Kh");
    EXPECT_EQ(evaluator.FindResult(cards, jokerWild, eights, PaytableType::Bonus), FourEights);
    EXPECT_EQ(evaluator.FindResult(cards, jokerWild, eights), FourOfAKind);

    const RowChange misplaced[]{{{FourEights, 25}, FourW}};
    EXPECT_THROW(ChangedRows(eights.GetValues(), misplaced), std::invalid_argument);
}

TEST(PaytableChoice, TakesTheFirstOfTheHighestReturnsForThisNumberOfHands) {
    PokerTable table(R"(hands="5" families="F0SF0 F0SF1")", InPaytables(R"(
        <object name="First">
          <Paytable family="F0SF2" percentage="90"/>
          <PaytableNumHandBasedPercentageSetter hands="3 5" percentages="91|99.5"/>
        </object>
        <object name="Second"><Paytable family="F0SF3" percentage="99.5"/></object>)"));
    EXPECT_EQ(Active().family, GameFamily::F0SF0);
    table.Write("returns/Table.json", R"({"F0SF0": 0.973, "F0SF1": 0.5})");
    table.Open();
    EXPECT_EQ(Active().family, GameFamily::F0SF2);

    PaytableInterface& panel = *PaytableInterface::instance;
    for (const int index : {0, 3, 0}) {
        Send<Message::SetDefaultPaytable>(index);
        EXPECT_TRUE(panel.paytables[index]->IsThisActivePaytable());
        EXPECT_EQ(panel.CurrentPaytableIndex(), index);
    }
}

TEST(PaytableChoice, ServesEveryEntryOfTheCustomPaysMenuForGood) {
    PokerTable table("");
    const std::vector<FamilyPaytable> menu = PaytableConfig::instance->GameFamilyPaytables();
    ASSERT_EQ(menu.size(), 10u);
    for (const FamilyPaytable& group : menu) {
        const CustomPaytableInfo& worst = group.paytables.back();
        CustomPaytableRequest::Make(worst);
        PaytableConfig::instance->LoadFamily(group.gameType);
        PaytableInterface::instance->LoadCustomPaytableRequest();
        table.driver.Wait(0.1);
        EXPECT_EQ(Active().family, worst.family) << "the default came after it";
    }

    // From one scene to the next, against the type that was played last.
    SingleSceneBehaviour::SetNextGameType(GameType::Bonus);
    CustomPaytableRequest::Make({GameFamily::F9SF2, "", "98.91"});
    table.Open();
    EXPECT_EQ(Active().family, GameFamily::F9SF2);
    EXPECT_FALSE(CustomPaytableRequest::Waiting());

    // A table that does not exist leaves the remembered one in place.
    CustomPaytableRequest::Make({GameFamily::F9SF1, "", "98.910"});
    table.Open();
    EXPECT_EQ(Active().family, GameFamily::F9SF2);

    App::CurrentAppType = App::AppType::Lumora;
    table.Open();
    EXPECT_EQ(Active().family, GameFamily::F9SF0) << "a guest on a tablet could not change it";
    App::CurrentAppType = App::AppType::KestravaMobile;

    UserDetailsResponse member;
    member.success = true;
    member.lmid = 7;
    member.accountLevel = "s";
    Persistence::SetUserDetails(member);
    table.Open();
    EXPECT_EQ(Active().family, GameFamily::F9SF0) << "it was somebody else's choice";
}

TEST(SingleScene, SwitchesTheTypeInPlaceAndKeepsItForTheNextScene) {
    PokerTable table(R"(families="F0SF0 F9SF0")");
    table.Bet(2);
    table.Choose(GameType::Jacks);
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 6);

    table.Choose(GameType::Deuces);
    EXPECT_EQ(Active().family, GameFamily::F9SF0);
    EXPECT_TRUE(BettingSystem::instance->doesUseWildcards());
    table.driver.Expect("Bet/Number", "1");
    table.driver.Expect("GameName", "Deuces Wild");
    EXPECT_EQ(table.driver.Text("Guides/FourW"), "4 Deuces 200");

    table.Choose(GameType::JokerPoker);
    EXPECT_TRUE(engine::log::Contains("no pay table for JokerPoker"));
    EXPECT_EQ(Active().family, GameFamily::F9SF0);

    table.Open();
    EXPECT_EQ(Active().family, GameFamily::F9SF0);
    SingleSceneBehaviour::SetDefaultGameType();
    table.Open();
    EXPECT_EQ(Active().family, GameFamily::F0SF0);
}

}  // namespace
}  // namespace casino::poker
