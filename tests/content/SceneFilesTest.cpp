// Every scene of the content opens on its own and runs for a moment, each in an app of its own.
#include <gtest/gtest.h>

#include "app/Components.h"
#include "engine/Engine.h"
#include "engine/play/Stage.h"
#include "foundation/Settings.h"

using namespace engine;

namespace {

std::vector<std::string> AllScenes() {
    std::vector<std::string> scenes;
    for (const auto& bundle : std::filesystem::directory_iterator(SOURCES "/content")) {
        std::error_code noScenes;
        for (const auto& file : std::filesystem::directory_iterator(bundle.path() / "scenes", noScenes))
            if (file.path().extension() == ".xml") scenes.push_back(file.path().stem());
    }
    std::ranges::sort(scenes);
    return scenes;
}

class EveryScene : public testing::TestWithParam<std::string> {};

TEST_P(EveryScene, OpensAndRuns) {
    casino::Settings::current = casino::Settings::Read(SOURCES "/settings.json");
    Engine engine(casino::AllComponents(), {.content = CONTENT});
    Stage stage;
    stage.drawsAll = true;
    stage.Open(GetParam());
    stage.Wait(0.5);
}

INSTANTIATE_TEST_SUITE_P(Content, EveryScene, testing::ValuesIn(AllScenes()), [](const auto& scene) {
    std::string name = scene.param;
    std::ranges::replace_if(
        name, [](unsigned char letter) { return !std::isalnum(letter); }, '_');
    return name;
});

}  // namespace
