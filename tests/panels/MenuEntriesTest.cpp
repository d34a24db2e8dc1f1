// Every entry of the side menu is followed, by a player of every level, in the lobby and at a table.
#include "MenuApp.h"
#include "foundation/dialogs/DialogPanel.h"
#include "webclient/APIInterface.h"

using namespace casino;
using engine::Is;
using enum App::AppType;

namespace {

struct Visitor {
    App::AppType build;
    std::optional<CasinoApp::Member> member;
    size_t entriesInLobby, entriesAtTable;  // without the ways out
    friend void PrintTo(const Visitor& who, std::ostream* out) {
        *out << engine::EnumName(who.build) << (who.member ? who.member->nickname : "Guest");
    }
};

// A panel is known by something that only it shows, a page of the site by its heading.
struct Entry {
    const char *button, *panel, *page = nullptr;
};
constexpr Entry entries[] = {
    {"MyScoreButton", "MyScore/DailyScore"}, {"AccountButton", nullptr, "My account"},
    {"SettingsButton", "DeleteGamesButton"}, {"ThemeButton", "ValueRSlider"},
    {"WebsiteButton", nullptr, "Home"},      {"HelpButton", nullptr, "Help"},
    {"SupportButton", nullptr, "Support"},   {"ContactButton", "CategoryDropdown"},
    {"ReviewButton", "StarsPage"},           {"AboutButton", "About/Version"},
    {"TestingPanelBtn", "'Testing'"}};

class MenuEntries : public testing::TestWithParam<Visitor> {
protected:
    // Returns how many there were.
    size_t FollowEntries(const std::string& place) {
        app.OpenMenu();
        Look(place);
        std::vector<Entry> offered;
        for (const Entry& entry : entries)
            if (driver.Find(std::string("Drawer/") + entry.button).IsActive()) offered.push_back(entry);
        EXPECT_EQ(offered.size(), std::ranges::count_if(driver.Find("Drawer/Entries").Children(),
                                                        [](const auto& entry) { return entry->IsActive(); }));
        LeavePanels();
        for (const Entry& entry : offered) {
            SCOPED_TRACE(entry.button);
            app.Choose(entry.button);
            Look(place + "-" + entry.button);
            if (entry.page)
                ExpectPage(entry.page);
            else
                driver.Expect(entry.panel, Is::Shown);
            LeavePanels();
        }
        return offered.size();
    }

    void ExpectPage(const std::string& heading) {
        driver.Tap("Alert/ConfirmButton");
        ASSERT_EQ(app.pages.size(), 1u);
        EXPECT_THAT(RunningService::Fetch(app.pages[0]).body, testing::HasSubstr(">" + heading + "</h1>"));
        app.pages.clear();
        driver.Wait(0.4);
    }

    void LeavePanels() {
        if (!DialogPanel::Topmost()) return;
        driver.Key("Escape");
        driver.Wait(0.4);
        EXPECT_EQ(DialogPanel::Topmost(), nullptr);
    }

    void Look(const std::string& what) { app.Look(testing::PrintToString(GetParam()) + "-" + what); }

    MenuApp app{{.app = GetParam().build}};
    engine::Driver& driver = app.driver;
};

TEST_P(MenuEntries, DoWhatTheySay) {
    const Visitor& who = GetParam();
    if (who.member) app.SignIn(*who.member);
    EXPECT_EQ(FollowEntries("lobby"), who.entriesInLobby);
    app.Enter(App::IsKenoOrKenoMobile() ? "ClassicKeno" : "PSL3510_3H");
    EXPECT_EQ(FollowEntries("table"), who.entriesAtTable);
    app.Choose("BackToMainMenuButton");
    app.AwaitLobby();
    if (!who.member) return;
    app.Choose("LogoutButton");
    EXPECT_FALSE(APIInterface::IsUserLoggedIn());
}

constexpr Visitor visitors[] = {{KestravaMobile, {}, 6, 6},
                                {KestravaMobile, CasinoApp::basic, 9, 10},
                                {LumoraMobile, CasinoApp::silver, 9, 10},
                                {LumoraMobile, CasinoApp::developer, 10, 11},
                                {Kestrava, CasinoApp::gold, 6, 6},
                                {Lumora, {}, 5, 5},
                                {Lumora, CasinoApp::basic, 7, 7}};

INSTANTIATE_TEST_SUITE_P(, MenuEntries, testing::ValuesIn(visitors), testing::PrintToStringParamName());

}  // namespace
