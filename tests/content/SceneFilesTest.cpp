// Every scene of the content opens on its own and runs for a moment, each in an app of its own.
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "engine/ui/Touchable.h"
#include "foundation/Settings.h"
#include "support/Paths.h"

using namespace engine;

namespace {

std::vector<std::string> AllScenes() {
    std::vector<std::string> scenes;
    for (const auto& bundle : BundleSources()) {
        std::error_code noScenes;
        for (const auto& file : std::filesystem::directory_iterator(bundle / "scenes", noScenes))
            if (file.path().extension() == ".xml") scenes.push_back(file.path().stem());
    }
    std::ranges::sort(scenes);
    return scenes;
}

class EveryScene : public testing::TestWithParam<std::string> {};

TEST_P(EveryScene, OpensAndRuns) {
    casino::Settings::current = casino::Settings::Read(SourcePath("settings.json"));
    Engine engine({.content = BuildPath("content")});
    Driver driver;
    driver.drawsAll = true;
    driver.Open(GetParam());
    driver.Wait(0.5);
    for (const auto& object : TheWorld().Outermost())
        for (const Touchable* touchable : object->GetAll<Touchable>())
            EXPECT_EQ(touchable, touchable->Object().Get<Touchable>())
                << "No finger reaches the second Touchable of " << touchable->Object().name;
}

INSTANTIATE_TEST_SUITE_P(Content, EveryScene, testing::ValuesIn(AllScenes()), [](const auto& scene) {
    std::string name = scene.param;
    std::ranges::replace_if(
        name, [](unsigned char letter) { return !std::isalnum(letter); }, '_');
    return name;
});

}  // namespace
