#include <gmock/gmock.h>

#include "poker/features/progressive/MajorMinorProgressiveCoordinator.h"
#include "poker/framework/kit/BusListener.h"
#include "support/SmallApp.h"

using namespace casino::poker;

namespace {

using Coordinator = MajorMinorProgressiveCoordinator;
constexpr auto minorLevel = MajorMinorProgressive::Minor, majorLevel = MajorMinorProgressive::Major;

class Progressives : public SmallApp {
public:
    explicit Progressives(const std::string& fields)
        : SmallApp({{"scenes/Wheel.xml",
                     "<scene><object><MajorMinorProgressiveCoordinator " + fields + "/></object></scene>"}}) {
        driver.Open("Wheel");
    }
    Coordinator::Jackpots* operator->() const { return &Coordinator::instance->Controller(); }
};

TEST(Progressive, GrowsWithDealsAndTimeAndDropsBackWhenWon) {
    Progressives jackpots(R"(initialValues="Minor:500 Major:5000" dealIncreases="Minor:1 Major:3"
                             timeIncreases="Minor:0 Major:5" increaseTime="1" resetValues="Minor:400")");
    std::vector<int> majors;
    jackpots->OnProgressiveChanged.Add([&](MajorMinorProgressive level, int value) {
        if (level == majorLevel) majors.push_back(value);
    });
    jackpots->OnDeal();
    EXPECT_EQ(jackpots->GetCreditValue(majorLevel, 0.25), "$1,250.75");

    jackpots.driver.Wait(100);
    std::set<int> steps;
    for (size_t index = 1; index < majors.size(); ++index) steps.insert(majors[index] - majors[index - 1]);
    EXPECT_THAT(steps, testing::ElementsAre(0, 1, 2, 3, 4, 5));
    EXPECT_EQ(jackpots->GetValue(minorLevel), 501);

    jackpots->ResetProgressive(minorLevel);
    jackpots->ResetProgressive(majorLevel);
    EXPECT_EQ(jackpots->GetValue(minorLevel), 400);
    EXPECT_EQ(jackpots->GetCreditValue(majorLevel, 0.25), "$0.00");

    jackpots->SetGameType(ProgressiveGameType::ServerManaged);
    jackpots->OnDeal();
    jackpots->ResetProgressive(majorLevel);
    EXPECT_EQ(majors.back(), 5000);
    EXPECT_EQ(jackpots->GetValue(majorLevel), 5000);
}

TEST(Progressive, KeepsFractionsAndIsNeitherGrownNorWonInTraining) {
    Progressives jackpots(R"(initialValues="Minor:500" dealIncreases="Minor:0.1" resetValues="Minor:400")");
    int shown = 0;
    jackpots->OnProgressiveChanged.Add([&](MajorMinorProgressive level, int value) {
        if (level == minorLevel) shown = value;
    });
    for (int deal = 1; deal <= 999; ++deal) {
        jackpots->OnDeal();
        ASSERT_EQ(shown, 500 + deal / 10);
    }

    casino::PlayMode::Current() = casino::GameMode::Training;
    Send<PublicMessage::TrainingModeSet>();
    EXPECT_EQ(shown, 500);
    jackpots->OnDeal();
    jackpots->ResetProgressive(minorLevel);
    casino::PlayMode::Current() = casino::GameMode::Tracking;
    Send<PublicMessage::TrackingModeSet>();
    EXPECT_EQ(shown, 599);
}

TEST(Progressive, GrowthStopsAtTheFirstLevelWithoutAnIncrease) {
    for (const auto& [initial, major] : {std::pair{"Minor:1 Major:10", 10}, std::pair{"Major:10", 13}}) {
        Progressives jackpots(fmt::format(R"(initialValues="{}" dealIncreases="Major:3")", initial));
        jackpots->OnDeal();
        EXPECT_EQ(jackpots->GetValue(majorLevel), major) << initial;
    }
}

}  // namespace
