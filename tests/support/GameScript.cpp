#include "support/GameScript.h"

#include <iostream>

#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/play/SceneQuery.h"
#include "engine/play/ScreenCheck.h"
#include "engine/play/ScriptPlayer.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "ingame/InGameUIManager.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"
#include "support/GameScene.h"
#include "support/Paths.h"
#include "support/ProcessorTime.h"

namespace fs = std::filesystem;

namespace {

constexpr uint64_t seed = 1;

fs::path ScriptFor(const std::string& scene) {
    const std::string folder = SourcePath("tests/games/"), own = folder + scene + ".play";
    return fs::exists(own) ? own : folder + scene.substr(0, scene.rfind('_')) + ".play";
}

engine::ScriptPlayer ReadScript(const std::string& scene) {
    const fs::path file = ScriptFor(scene);
    std::ifstream text(file);
    if (!text) throw engine::DriverFailure("there is no " + file.native());
    const std::string game = scene.substr(0, scene.rfind('_') + 1);
    std::stringstream steps;
    for (std::string line; std::getline(text, line); steps << line << '\n') {
        if (line.find_first_of("0123456789") != 0) continue;
        // A step for one size begins with it.
        const size_t end = line.find(' ');
        const std::string wanted = game + line.substr(0, end);
        if (wanted == scene)
            line.erase(0, end);
        else if (std::ranges::count(GameScene::All(), wanted, &GameScene::name))
            line.clear();
    }
    return {steps, file.filename()};
}

CasinoApp::Options OptionsFor(const std::string& scene, GameScript::Size size) {
    CasinoApp::Options options = CasinoApp::For(scene);
    options.width = size.width;
    options.height = size.height;
    return options;
}

void SitDown(CasinoApp& app, const std::string& scene,
             const std::function<void(engine::SceneObject&)>& lookAtTrainer = {}) {
    app.service.Change(CasinoApp::gold.nickname, {{"dev", 1}});
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    app.Enter(scene);
    // Poker's cards can be picked in training only.
    if (!casino::App::IsKenoOrKenoMobile() && !casino::PlayMode::IsTraining()) {
        casino::InGameUIManager::instance->OnTrainingModeButtonPressed();
        app.driver.Wait(0.5);
    }
    // A game's script chooses its own holds, so the trainer is switched off.
    if (engine::SceneObject* trainer = engine::TheWorld().Find("GameUI/Trainer")) {
        if (lookAtTrainer) lookAtTrainer(*trainer);
        trainer->SetActive(false);
    }
    engine::TheRandom().Seed(seed);
    engine::TheDecorRandom().Seed(seed);
}

// The screen check ignores a text that a panel hides completely. This panel may hide none of the table's.
std::vector<std::string> CheckNothingLiesBelow(engine::SceneObject& panel) {
    constexpr float slack = 2;
    std::vector<engine::Rect> covered;
    for (engine::Picture* face : panel.GetAll<engine::Picture>())
        covered.push_back(engine::VisibleArea(face->Object()));
    std::vector<std::string> faults;
    for (engine::Label* label : engine::TheWorld().Find("Scaler")->GetAll<engine::Label>()) {
        const engine::SceneObject& text = label->Object();
        if (label->Text().empty() || !text.IsActive()) continue;
        const engine::Rect ink =
            text.ToWorld().Bounds(label->GetLetters().ink).Intersection(engine::VisibleArea(text));
        const auto hidesIt = [&](const engine::Rect& face) {
            const engine::Rect shared = face.Intersection(ink);
            return shared.w > slack && shared.h > slack;
        };
        if (std::ranges::any_of(covered, hidesIt))
            faults.push_back(text.Path() + " lies below " + panel.Path());
    }
    return faults;
}

}  // namespace

std::vector<std::string> GameScript::All() {
    std::vector<std::string> scenes;
    for (const fs::path& bundle : BundleSources()) {
        std::error_code noScenes;
        for (const fs::path& scene : fs::directory_iterator(bundle / "scenes", noScenes))
            if (fs::exists(ScriptFor(scene.stem()))) scenes.push_back(scene.stem());
    }
    std::ranges::sort(scenes);
    return scenes;
}

GameScript::Result GameScript::Play(const std::string& scene, Size size, const fs::path& pictures) {
    Result result;
    CasinoApp::Options options = OptionsFor(scene, size);
    if (std::getenv("TABLET")) {
        using casino::App;
        options.app = App::IsKenoOrKenoMobile(options.app) ? App::AppType::Kestrava : App::AppType::Lumora;
    }
    CasinoApp app(options);
    const auto draw = [&](const std::string& name) {
        if (pictures.empty()) return engine::TheEngine().Draw();
        // A scaled picture gets its sharp pixels only after it has been drawn at rest a few times, a large
        // one last.
        for (int drawing = 0; drawing < 30; ++drawing) engine::TheEngine().Draw();
        engine::Driver::Shot(pictures / (name + ".png"));
    };
    try {
        engine::ScriptPlayer script = ReadScript(scene);
        script.takeShot = [&](const std::string& name) {
            if (std::ranges::count(result.shots, name, &Shot::name))
                throw engine::DriverFailure("there is a shot of this name already");
            result.shots.push_back({name, engine::CheckScreen(app.driver)});
            draw(name);
        };
        SitDown(app, scene, [&](engine::SceneObject& trainer) {
            script.takeShot("trainer-opens");
            std::ranges::move(CheckNothingLiesBelow(trainer), std::back_inserter(result.shots.back().faults));
        });
        script.Play(app.driver, seed, std::cout);
    } catch (const engine::DriverFailure& failure) {
        result.failure = failure.what();
        result.shots.push_back({"failure", {}});
        draw("failure");
    }
    return result;
}

std::vector<GameScript::Frame> GameScript::Time(const std::string& scene, Size size) {
    constexpr int framesOfAChange = 8;
    CasinoApp app(OptionsFor(scene, size));
    app.driver.drawsAll = true;
    engine::ScriptPlayer script = ReadScript(scene);
    SitDown(app, scene);

    const auto whatIsPlayed = [] {
        return std::pair(engine::TheScenes().Active(), casino::poker::SingleSceneBehaviour::ActiveGameType());
    };
    std::vector<Frame> frames;
    auto played = whatIsPlayed();
    int leftOut = 1;
    double last = ProcessorTime();
    engine::TheWorld().Delay(nullptr, 0, engine::Driver::frameLength, [&] {
        const double now = ProcessorTime(), milliseconds = now - std::exchange(last, now);
        const auto before = std::exchange(played, whatIsPlayed());
        if (played != before || casino::Loader::IsLoading()) leftOut = framesOfAChange;
        if (leftOut > 0)
            --leftOut;
        else
            frames.push_back({milliseconds, ""});
    });
    script.takeShot = [&](const std::string& name) {
        // The check of a shot takes a frame, and scripts count on it.
        app.driver.Frame();
        for (Frame& frame : frames)
            if (frame.nextShot.empty()) frame.nextShot = name;
    };
    script.Play(app.driver, seed, std::cerr);
    return frames;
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
