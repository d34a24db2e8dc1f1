#include <gtest/gtest.h>

#include "engine/core/World.h"
#include "foundation/Instance.h"
#include "poker/features/extrahands/ExtraHands.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {
namespace {

class BatchDealer : public DealingSystem {
public:
    std::function<void()> onDealEnded = [] {}, onBatchDrawn = [] {};

protected:
    void OnDealEnded(bool isTopAward) override {
        onDealEnded();
        DealingSystem::OnDealEnded(isTopAward);
    }
    void OnBatchDrawn() override { onBatchDrawn(); }
};
REGISTER_COMPONENT(BatchDealer);

class ExtraHandSets : public testing::Test {
protected:
    using Manager = GameStateManagerBehaviour;
    using enum GameStateType;

    ExtraHandSets() { table.Bet(1); }
    ~ExtraHandSets() override {
        table.PressDeal();
        for (const ExtraHand* hand : dealer.GetExtraHands()) {
            EXPECT_FALSE(hand->IsInPlay()) << "it plays one deal";
            EXPECT_TRUE(std::ranges::is_permutation(hand->GetPack()->Cards, Pack::Standard().Cards));
        }
    }

    static std::string Set(const std::string& name, const std::string& object, const std::string& fields) {
        return fmt::format(R"(<object name="{}" {}><ExtraHands hands="Extra*" {}/>
              <grid count="3"><use prefab="poker/small-hand" name="Extra{{n}}" hand="ExtraHand"
                                   view="HandInterfaceBehaviour"/></grid></object>)",
                           name, object, fields);
    }
    static ExtraHands& SetOf(const std::string& name) {
        return DealingSystem::instance->Object().Parent()->Need(name).Need<ExtraHands>();
    }
    void KeepIn(const ExtraHands& set, std::string_view cards) {
        int slot = 0;
        for (const Card& card : table.CardsOf(cards)) set.Keep(slot++, card);
    }

    PokerTable table{
        R"(families="F0SF0 F9SF0" dealer="BatchDealer")",
        R"(<change path="Feature">)" +
            Set("Late", R"(active="false")", R"(batch="1" keepsPace="true" faces="cards/main/")") +
            Set("Followers", "", R"(followsHolds="true")") + "</change>"};
    BatchDealer& dealer = *Instance<BatchDealer>();
    ExtraHands &followers = SetOf("Followers"), &late = SetOf("Late");
};

TEST_F(ExtraHandSets, FollowersTakeTheHoldsAndArePaidAtTheirOwnStake) {
    table.Deal("Js Jh Jd 8d 9h");
    table.Hold({0, 3});
    followers.PutInPlay(2, 4);
    followers.CopyMainHand();
    followers.At(1).SetHandMultiplier(3);
    table.Hold({1, 2, 3});
    for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "2c 5h");
    table.Stack(followers.At(0).HandIndex, "Jc 5h");
    table.Stack(followers.At(1).HandIndex, "5c 5h");
    table.Draw();
    EXPECT_EQ(followers.GetWinnings(), 4 * 25 + 4 * 9 * 3);
    EXPECT_EQ(Manager::Ledger().Credited(), 3 * 3 + followers.GetWinnings());
    EXPECT_EQ(followers.At(2).GetCard(4), nullptr);
    EXPECT_EQ(followers.At(2).Object().alpha, 0);
}

TEST_F(ExtraHandSets, OnlyFollowersShareADealtTopAward) {
    dealer.onDealEnded = [&] {
        followers.PutInPlay(std::array{0, 2}, 2);
        followers.CopyMainHand();
        late.PutInPlay(1, 2);
    };
    table.PressDeal("Th Jh Qh Kh Ah");
    table.Await(CollectWinnings);
    table.Await(WaitingForDeal);
    EXPECT_EQ(Manager::Ledger().Credited(), (3 + 2 * 2) * 250);
}

TEST_F(ExtraHandSets, BatchesFollowEachOtherAndOneKeepsItsPaceAfterAnInstantDraw) {
    Manager::SetGameSpeed(1, 0);
    table.Deal("2s 4h 7c 9d Js");
    late.PutInPlay(2, 1);
    followers.PutInPlay(1, 1);
    const double start = engine::TheWorld().Now();
    std::vector<double> ends;
    dealer.onBatchDrawn = [&] {
        ends.push_back(engine::TheWorld().Now() - start);
        if (ends.size() == 1) KeepIn(late, "As Ah");
        if (ends.size() == 2) followers.At(1).PutInPlay(1);
    };
    table.Draw();
    ASSERT_EQ(ends.size(), 3);
    EXPECT_LT(ends[0], 0.05);
    EXPECT_NEAR(ends[1], 6 * 0.11, 0.1);
    EXPECT_GE(late.GetWinnings(), 2);
    EXPECT_NE(followers.At(1).GetCard(4), nullptr);
}

TEST_F(ExtraHandSets, ASetWithATableOfItsOwnIsDrawnToWhileTheRoundsEndIsLocked) {
    const Paytable* jacks = Manager::GetActivePaytable();
    const auto tables = PaytableConfig::instance->Object().GetAll<Paytable>();
    late.paytable = *std::ranges::find(tables, GameFamily::F9SF0, &Paytable::family);
    std::vector<HandResultType> results;
    late.OnResult.Add([&](ExtraHand& hand) { results.push_back(hand.GetResult()); });
    const auto winWith = [&](int stake, std::string_view kept) {
        table.Deal("2s 4h 7c 9d Js");
        table.Hold({0, 1, 2, 3, 4});
        table.PressDraw();
        table.Await(CollectWinnings);
        late.PutInPlay(2, stake);
        KeepIn(late, kept);
        late.Object().SetActive(true);
        GameStateController::instance->LockWhile(dealer, dealer.DrawToExtraHands());
        table.Await(WaitingForDeal);
        return Manager::Ledger().Credited();
    };
    EXPECT_EQ(winWith(0, "2s 2h 2d 2c"), 0);
    EXPECT_EQ(winWith(3, "2s 2h 2d 2c"), 2 * 3 * 200);
    EXPECT_EQ(results, std::vector(4, HandResultType::FourW));
    EXPECT_EQ(dealer.GetFrontSprite(*late.At(0).GetCard(1), late.At(0).HandIndex),
              "cards/main/TwoWildHearts");
    EXPECT_EQ(Manager::GetActivePaytable(), jacks);
    EXPECT_EQ(winWith(3, "3s 4h 7c 9d Js"), 0) << "what they won in the round before";
}

}  // namespace
}  // namespace casino::poker
