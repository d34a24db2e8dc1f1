#include "support/GameScript.h"

#include <iostream>

#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/play/ScreenCheck.h"
#include "engine/play/ScriptPlayer.h"
#include "ingame/InGameUIManager.h"
#include "support/CasinoApp.h"

namespace fs = std::filesystem;

std::vector<std::string> GameScript::All() {
    std::vector<std::string> scenes;
    for (const fs::path& file : fs::directory_iterator(SourcePath("tests/games")))
        if (file.extension() == ".play") scenes.push_back(file.stem());
    std::ranges::sort(scenes);
    return scenes;
}

GameScript::Result GameScript::Play(const std::string& scene, const fs::path& pictures) {
    constexpr uint64_t seed = 1;
    Result result;
    CasinoApp::Options options = CasinoApp::For(scene);
    if (std::getenv("TABLET")) {
        using casino::App;
        options.app = App::IsKenoOrKenoMobile(options.app) ? App::AppType::Kestrava : App::AppType::Lumora;
    }
    CasinoApp app(options);
    const auto draw = [&](const std::string& name) {
        if (pictures.empty()) return engine::TheEngine().Draw();
        // What is scaled gets its sharp pixels only after it has stood for some drawings.
        for (int drawing = 0; drawing < 4; ++drawing) engine::TheEngine().Draw();
        engine::Driver::Shot(pictures / (name + ".png"));
    };
    try {
        std::ifstream text(SourcePath("tests/games/" + scene + ".play"));
        if (!text) throw engine::DriverFailure("there is no tests/games/" + scene + ".play");
        engine::ScriptPlayer script(text, scene + ".play");
        script.takeShot = [&](const std::string& name) {
            if (std::ranges::count(result.shots, name, &Shot::name))
                throw engine::DriverFailure("there is a shot of this name already");
            result.shots.push_back({name, engine::CheckScreen(app.driver)});
            draw(name);
        };
        app.service.Change(CasinoApp::gold.nickname, {{"dev", 1}});
        app.AwaitLobby();
        app.SignIn(CasinoApp::gold);
        app.Enter(scene);
        // Poker's cards can be picked in training only.
        if (!casino::App::IsKenoOrKenoMobile() && !casino::PlayMode::IsTraining()) {
            casino::InGameUIManager::instance->OnTrainingModeButtonPressed();
            app.driver.Wait(0.5);
        }
        // A game's script holds as it likes, and its pictures show the whole table.
        if (engine::SceneObject* trainer = engine::TheWorld().Find("GameUI/Trainer"))
            trainer->SetActive(false);
        engine::TheRandom().Seed(seed);
        engine::TheDecorRandom().Seed(seed);
        script.Play(app.driver, seed, std::cout);
    } catch (const engine::DriverFailure& failure) {
        result.failure = failure.what();
        result.shots.push_back({"failure", {}});
        draw("failure");
    }
    return result;
}

std::string GameScript::Result::Complaints() const {
    // One misplaced grid is eighty faults.
    constexpr size_t mostOfOneShot = 12;
    std::string lines;
    for (const auto& [name, faults] : shots) {
        for (size_t index = 0; index < std::min(faults.size(), mostOfOneShot); ++index)
            lines += fmt::format("shot {}: {}\n", name, faults[index]);
        if (faults.size() > mostOfOneShot)
            lines += fmt::format("shot {}: and {} more\n", name, faults.size() - mostOfOneShot);
    }
    return failure.empty() ? lines : lines + failure + '\n';
}
