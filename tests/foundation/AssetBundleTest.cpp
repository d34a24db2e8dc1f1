#include <gtest/gtest.h>

#include "engine/Log.h"
#include "foundation/App.h"
#include "foundation/Settings.h"
#include "foundation/messages/Messenger.h"
#include "support/SmallApp.h"

using namespace casino;

namespace {

TEST(AssetBundleTest, OnlyABuildThatOpensGamesAsksForThem) {
    for (const App::AppType build : {App::AppType::Lumora, App::AppType::OrmundSales}) {
        App::CurrentAppType = build;
        SmallApp app({{"scenes/Start.xml", "<scene><object><AssetBundleManager/></object></scene>"}});
        Settings::current.content = "http://127.0.0.1:1/";  // no service listens there
        app.driver.Open("Start");
        engine::log::Clear();
        Messenger::Broadcast<MessengerMessageType::InternetAccessible>(true);
        app.driver.Wait(1);
        EXPECT_EQ(engine::log::Contains("failed: "), build != App::AppType::OrmundSales);
    }
    App::CurrentAppType = App::AppType::KestravaMobile;
}

}  // namespace
