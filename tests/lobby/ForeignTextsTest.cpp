// Whatever the service or another player writes stays in its place, on every screen that shows it.
#include <gmock/gmock.h>

#include "lobby/Mother.h"
#include "panels/MenuApp.h"

using namespace casino;
using nlohmann::json;

namespace {

class ForeignTexts : public testing::TestWithParam<App::AppType> {};

void AnswerWith(RunningService& service, const std::string& text) {
    const auto answer = [&](const char* endpoint, json reply) {
        reply["success"] = true;
        service.AnswerInstead(reply.dump(), {endpoint});
    };
    const auto listOf = [](const json& item) { return json::array({item}); };
    const std::string picture = service.Address() + "pictures/bighit.jpg";
    const json contest = listOf({{"gamename", text}, {"blurb", text}});
    service.Change("Greta", {{"nickname", text}});
    answer("site/topscores/", {{"topscores", listOf({{"user", text}, {"game", "113"}, {"score", "900"}})}});
    answer("site/bighit/", {{"imageURL", picture}, {"user", text}, {"timeString", "Today"}});
    answer("contests/", {{"daily", contest}, {"weekly", contest}, {"monthly", contest}});
    answer("leaderboard/",
           {{"leaders", listOf({{"rank", 1}, {"name", text}, {"score", text}, {"veep", text}})}});
    answer("achievements/list/",
           {{"items", listOf({{"awardID", "1"}, {"name", text}, {"desc", text}, {"detail", text}})}});
    answer("playerpoints/redeem_list/",
           {{"items", listOf({{"productID", "1"}, {"name", text}, {"points", "9000"}})}});
}

TEST_P(ForeignTexts, AreCutToTheirPlaces) {
    std::string text = "<size=400>" + std::string(60, 'W');
    for (int line = 0; line < 40; ++line) text += "Größe ♥ und\nmehr ";
    MenuApp app({.app = GetParam()});
    engine::Driver& driver = app.driver;
    const auto look = [&](const char* button) {
        driver.Tap(button);
        driver.Wait(0.5);
        app.Look(std::string("foreign-") + button);
    };
    app.SignIn(CasinoApp::gold);
    AnswerWith(app.service, text);
    app.Restart();
    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    app.Look("foreign-lobby");

    for (const char* dialog : {"BigHitBtn", "ContestsBtn", "SideMenuButton"}) {
        look(dialog);
        driver.Key("Escape");
        driver.Wait(0.6);
    }
    for (const char* page : {"PlayersClubBtn", "RedeemPointsButton", "AchievementsButton"}) look(page);
    EXPECT_THAT(driver.Text("Award1/NameText"), testing::EndsWith("…"));

    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    app.Enter(App::IsKenoOrKenoMobile() ? "ClassicKeno" : "SorrelinDraw_3H");
    driver.Wait(1);
    app.Look("foreign-table");
    if (!App::IsTablet()) look("LeadersBtn");
}

INSTANTIATE_TEST_SUITE_P(, ForeignTexts,
                         testing::Values(App::AppType::KestravaMobile, App::AppType::Kestrava,
                                         App::AppType::LumoraMobile, App::AppType::Lumora),
                         [](const auto& build) { return std::string(engine::EnumName(build.param)); });

}  // namespace
