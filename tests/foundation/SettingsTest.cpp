#include <fstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/Log.h"
#include "foundation/Settings.h"
#include "support/Paths.h"
#include "support/TemporaryFolder.h"

using casino::Settings;

namespace {

TEST(SettingsTest, TheOperatorsServicesAreOnlyReachedPrivately) {
    EXPECT_NO_THROW(Settings::Read(SourcePath("settings.json")));
    EXPECT_THROW(Settings::Read("nowhere.json"), std::runtime_error);
    for (const char* address :
         {"https://a.example/", "wss://a.example/", "http://127.0.0.1:80/", "ws://localhost/"})
        EXPECT_TRUE(Settings::IsPrivate(address)) << address;
    for (const char* address : {"http://a.example/", "http://127.0.0.1.example/", "http://localhost.example/",
                                "ws://a.example/", ""}) {
        EXPECT_FALSE(Settings::IsPrivate(address)) << address;
        EXPECT_EQ(Settings().Locate(address), "");
    }

    const auto original = nlohmann::json::parse(std::ifstream(SourcePath("settings.json")));
    const TemporaryFolder folder;
    for (const char* name : {"service", "content"}) {
        auto values = original;
        values[name] = "http://a.example/";
        folder.Write("settings.json", values.dump());
        EXPECT_THROW(Settings::Read(folder / "settings.json"), std::runtime_error) << name;
    }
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

TEST(SettingsTest, AWrongValueIsNamed) {
    const auto original = nlohmann::json::parse(std::ifstream(SourcePath("settings.json")));
    const TemporaryFolder folder;
    const std::pair<const char*, nlohmann::json> wrong[] = {
        {"chat", 5},          {"scoreWords", {"one", "two", "three"}}, {"consentByDefault", "true"},
        {"cloudToken", true}, {"bugTrackerProject", 1000000000000},    {"webhooks", {{"review", 1}}}};
    for (const auto& [name, value] : wrong) {
        auto values = original;
        values[name] = value;
        folder.Write("settings.json", values.dump());
        try {
            Settings::Read(folder / "settings.json");
            ADD_FAILURE() << name;
        } catch (const std::exception& error) {
            EXPECT_THAT(error.what(), testing::ContainsRegex(std::string("settings.json.*") + name));
        }
    }
}

}  // namespace
