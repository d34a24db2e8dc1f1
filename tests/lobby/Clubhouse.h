// The players' club as its members use it, with all that earns or spends points.
#pragma once

#include <gtest/gtest.h>

#include "engine/Numbers.h"
#include "engine/devices/DeviceGallery.h"
#include "lobby/Mother.h"
#include "services/club/PlayersClubManager.h"
#include "support/CasinoApp.h"
#include "webclient/PlayerPointsAPI.h"

class Clubhouse : public CasinoApp {
public:
    explicit Clubhouse(casino::App::AppType build = casino::App::AppType::KestravaMobile)
        : CasinoApp({.app = build, .adverts = true}) {
        AwaitLobby();
    }

    void Join(const Member& member, int points) {
        service.Change(member.nickname, {{"points", points}});
        SignIn(member);
        driver.Wait(1);
    }
    void Open(const char* page) {
        if (casino::Mother::instance->ActiveMenuTab() != casino::Mother::MenuTab::Club) {
            casino::Mother::instance->ChangeMenuTab(casino::Mother::MenuTab::None);
            driver.Tap("PlayersClubBtn");
        }
        driver.Tap(page);
    }
    void Collect(const std::string& reward) {
        driver.Until("Reward/RewardText", engine::Is::Shown);
        driver.Expect("Reward/RewardText", reward);
        driver.Tap("ThanksButton");
    }
    // At the service, on the club's page, and in the count that the games show.
    void ExpectPoints(int points, const Member& member = basic) {
        driver.Wait(0.5);
        EXPECT_EQ(service.Account(member.nickname)["points"], points);
        driver.Expect("ClubBalance", engine::Grouped(points) + " points");
        EXPECT_EQ(casino::PlayerPointsAPI::GetPlayerPoints(), points);
    }
    void WatchAdvert() {
        Open("EarnPointsButton");
        driver.Until("WatchAd/Go", engine::Is::Alive);
        driver.Tap("WatchAd/Go");
        driver.Until("AdvertScreen", engine::Is::Shown);
    }
    void SendPhoto() {
        driver.Shot(DataFolder() / "photo.png");
        engine::DeviceGallery::OnFileDropped.Raise(DataFolder() / "photo.png");
        driver.Tap("CropDialog/ConfirmButton");
    }
    static void Review() { casino::PlayersClubManager::instance->OnUserFeedbackSubmitted(5, "Fine & fair"); }
};
