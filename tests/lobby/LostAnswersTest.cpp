// One answer of the service is lost, and then the line is good again: a minute later the lobby is the same as
// everybody else's.
#include <gmock/gmock.h>

#include "engine/core/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "foundation/dialogs/AlertPanel.h"
#include "lobby/Mother.h"
#include "support/CasinoApp.h"

using namespace casino;

namespace {

constexpr CasinoApp::Member newcomer{"Nell", "new@example.com", "play-new"};

// Its texts, the pictures that have come, and the buttons that can be pressed.
void Collect(const engine::SceneObject& object, const std::string& path, std::vector<std::string>& found) {
    if (!object.IsActive()) return;
    const std::string name = path + "/" + object.name;
    if (object.name == "Ticker") return found.push_back(name);  // its scores take turns
    if (const auto* label = object.Get<engine::Label>()) found.push_back(name + ": " + label->Text());
    if (const auto* picture = object.Get<engine::Picture>(); picture && picture->GetPicture())
        found.push_back(fmt::format("{}: a picture, {} wide", name, picture->GetPicture().Size().x));
    if (const auto* button = object.Get<engine::Button>(); button && button->IsInteractable())
        found.push_back(name + ": a live button");
    for (const auto& child : object.Children()) Collect(*child, name, found);
}

std::vector<std::string> LobbyWithout(const std::string& answer, const CasinoApp::Member& member) {
    CasinoApp app({.cloud = true});
    app.service.Change(member.nickname, {{"avatar", "pictures/bighit-poker.jpg"}});  // wider than a guest's
    const auto lose = [&] {
        if (!answer.empty()) app.service.DropReplies({.path = answer, .next = 1});
    };
    // Once for the guest who opens the lobby first, and once for the member.
    lose();
    app.AwaitLobby();
    app.driver.Wait(1);
    app.service.Behave();
    // A player who fills in the form would press the button again.
    const bool isRemembered = answer == "users/login/";
    if (!isRemembered) lose();
    app.SignIn(member);
    if (isRemembered) {
        app.SwitchOff();
        lose();
        app.SwitchOn();
        app.AwaitLobby();
    }
    app.driver.Wait(60);
    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    std::vector<std::string> found;
    for (const char* page : {"", "PlayersClubBtn", "RedeemPointsButton", "AchievementsButton"}) {
        if (*page && AlertPanel::Open()) break;
        if (*page) app.driver.Tap(page);
        app.driver.Wait(1);
        for (const auto& object : engine::TheWorld().Outermost()) Collect(*object, page, found);
    }
    return found;
}

TEST(LostAnswers, LeaveNothingDeadInTheLobby) {
    const struct {
        CasinoApp::Member member;
        std::vector<const char*> answers;
    } cases[]{{CasinoApp::gold,
               {"users/login/", "users/user_id/", "version/", "settings/", "site/topscores/", "site/bighit/",
                "contests/", "site/heroes/", "playerpoints/add/", "playerpoints/request/",
                "playerpoints/types/", "playerpoints/redeem_list/", "achievements/list/",
                "achievements/user/", "/pictures/bighit-poker", "/pictures/heroes/", "/cloud/store/"}},
              {newcomer, {"users/user_id/", "users/confirm/"}}};
    for (const auto& [member, answers] : cases) {
        const auto undisturbed = LobbyWithout("", member);
        for (const char* answer : answers)
            EXPECT_THAT(LobbyWithout(answer, member), testing::ContainerEq(undisturbed))
                << member.nickname << " without " << answer;
    }
}

}  // namespace
