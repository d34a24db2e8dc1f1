// No theme makes a text hard to read. A tint only darkens, and the texts are light: white is the worst one.
#include "MenuApp.h"
#include "engine/core/World.h"
#include "engine/draw/Window.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "services/themes/ThemeManager.h"

using namespace casino;

namespace {

double Luminance(engine::Color color) {
    const auto linear = [](double byte) { return std::pow((byte / 255 + 0.055) / 1.055, 2.4); };
    return 0.2126 * linear(color.r) + 0.7152 * linear(color.g) + 0.0722 * linear(color.b);
}

// Expects every text on whatever takes the theme's colour to stand out from the lightest pixel below it, by
// the contrast that the web's guidelines ask for.
void ExpectReadable(const std::string& part, const std::string& ground) {
    const engine::Rect tinted = engine::VisibleArea(engine::Driver::Find(ground));
    std::vector<std::pair<engine::Label*, engine::Rect>> texts;
    for (const engine::SceneObject* object : engine::Driver::Find(part).FindAll("*")) {
        auto* label = object->Get<engine::Label>();
        if (!label || !label->IsActing() || label->Text().empty()) continue;
        const engine::Rect ink = object->ToWorld().Bounds(label->GetLetters().ink).Intersection(tinted);
        if (ink.IsEmpty()) continue;
        texts.emplace_back(label, ink);
        label->SetEnabled(false);
    }
    EXPECT_FALSE(texts.empty()) << part;
    engine::TheEngine().Draw();
    const float scale = engine::TheWindow().PixelScale();
    for (const auto& [label, ink] : texts) {
        double lightest = 0;
        for (float y = ink.y; y < ink.Bottom(); y += 2)
            for (float x = ink.x; x < ink.Right(); x += 4)
                lightest = std::max(
                    lightest, Luminance(engine::TheWindow().Pixels().At(int(x * scale), int(y * scale))));
        const double contrast = (Luminance(label->GetColor()) + 0.05) / (lightest + 0.05);
        EXPECT_GE(contrast, 4.5) << label->Object().Path();
        label->SetEnabled(true);
    }
}

class ThemeContrast : public testing::TestWithParam<App::AppType> {};

TEST_P(ThemeContrast, EveryTextStandsOutFromTheLightestTheme) {
    MenuApp app({.app = GetParam()});
    app.SignIn(CasinoApp::silver);
    ThemeManager::ApplyTheme({.colorR = 255, .colorG = 255, .colorB = 255});
    app.driver.Wait(1);
    ExpectReadable("Lobby", "ThemeLight");
    app.Enter("SorrelinDraw_3H");
    app.driver.Wait(1);
    ExpectReadable("Around/TopBar", "Around/ThemeLight");
    app.OpenMenu();
    ExpectReadable("Menus/Drawer", "Menus/Drawer/Header");
    app.driver.Tap("Drawer/ThemeButton");
    app.driver.Wait(1);
    for (const char* part : {"Theme/Preview", "Theme/ApplyButton"}) ExpectReadable(part, part);
}

INSTANTIATE_TEST_SUITE_P(, ThemeContrast, testing::Values(App::AppType::LumoraMobile, App::AppType::Lumora),
                         [](const auto& build) { return std::string(engine::EnumName(build.param)); });

}  // namespace
