#include <gtest/gtest.h>

#include "foundation/Settings.h"
#include "support/Paths.h"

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

}  // namespace
