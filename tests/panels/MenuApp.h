// The whole app in its lobby, for a player who uses the side menu. What it would show in a browser is noted.
#pragma once

#include <fstream>

#include <gmock/gmock.h>

#include "engine/devices/DeviceBrowser.h"
#include "support/CasinoApp.h"

class MenuApp : public CasinoApp {
public:
    MenuApp() : MenuApp(Options()) {}
    explicit MenuApp(const Options& options) : CasinoApp(options) {
        AwaitLobby();
        driver.Wait(1);
    }
    ~MenuApp() { engine::DeviceBrowser::show = browser; }

    void OpenMenu() {
        driver.Until("SideMenuButton", engine::Is::Alive);
        driver.Tap("SideMenuButton");
        driver.Wait(0.6);
    }
    void Choose(const std::string& entry) {
        OpenMenu();
        driver.Tap("Drawer/" + entry);
        driver.Wait(0.6);
    }
    void ChooseSetting(const std::string& row) {
        Choose("SettingsButton");
        driver.Tap("Settings/" + row);
        driver.Wait(0.6);
    }
    void Restart() {
        SwitchOff();
        SwitchOn();
        AwaitLobby();
        driver.Wait(1);
    }

    // What the team chat has received through a webhook: each message as the texts of its blocks.
    std::vector<std::vector<std::string>> PostsTo(const std::string& hook) const {
        std::vector<std::vector<std::string>> posts;
        std::ifstream file(service.Data() / "hooks" / (hook + ".jsonl"));
        for (std::string line; std::getline(file, line);) {
            const nlohmann::json message = nlohmann::json::parse(line);
            posts.emplace_back();
            for (const auto& block : message["blocks"]) posts.back().push_back(block["text"]["text"]);
        }
        return posts;
    }

    std::vector<std::string> pages;

private:
    const std::function<bool(const std::string&)> browser =
        std::exchange(engine::DeviceBrowser::show, [this](const std::string& address) {
            pages.push_back(address);
            return true;
        });
};
