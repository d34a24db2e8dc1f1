#include <fstream>

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/Log.h"
#include "foundation/Settings.h"
#include "support/Paths.h"
#include "support/TemporaryFolder.h"

using casino::Settings;

namespace {

TEST(SettingsTest, TheServiceIsOnlyReachedPrivately) {
    EXPECT_NO_THROW(Settings::Read(SourcePath("settings.json")));
    EXPECT_THROW(Settings::Read("nowhere.json"), std::runtime_error);
    for (const char* address :
         {"https://a.example/", "wss://a.example/", "http://127.0.0.1:80/", "ws://localhost/"})
        EXPECT_TRUE(Settings::IsPrivate(address)) << address;
    for (const char* address : {"http://a.example/", "http://127.0.0.1.example/", "ws://a.example/", ""})
        EXPECT_FALSE(Settings::IsPrivate(address)) << address;
}

TEST(SettingsTest, TheOperatorsOtherServicesCanBeLeftOut) {
    auto values = nlohmann::json::parse(std::ifstream(SourcePath("settings.json")));
    for (const char* name :
         {"webhookHost", "webhooks", "cloudStore", "cloudToken", "remoteConfig", "analytics", "bugTracker",
          "bugTrackerProject", "bugTrackerMessage", "development"})
        values.erase(name);
    values["webhooksHost"] = "hooks/";
    const TemporaryFolder folder;
    folder.Write("settings.json", values.dump());
    const Settings settings = Settings::Read(folder / "settings.json");
    EXPECT_EQ(settings.Locate(settings.cloudStore), "");
    EXPECT_FALSE(settings.development);
    EXPECT_TRUE(engine::log::Contains("webhooksHost")) << "misspelt";
}

}  // namespace
