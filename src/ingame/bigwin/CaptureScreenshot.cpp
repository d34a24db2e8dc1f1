#include "ingame/bigwin/CaptureScreenshot.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/draw/PhotoFile.h"
#include "engine/draw/Window.h"
#include "engine/net/Base64.h"
#include "foundation/pictures/TextureScale.h"
#include "ingame/InGameUIManager.h"
#include "ingame/screen/CameraZoom.h"

namespace casino {

REGISTER_COMPONENT(CaptureScreenshot);

namespace {

engine::PixelArea GameOn(const engine::Bitmap& screen) {
    constexpr float top = CameraZoom::barStrip;
    const engine::SceneObject* game = engine::TheWorld().Find("Scaler");
    if (!game) return screen.Area();
    const engine::Rect area = game->ToWorld().Bounds({0, top, game->Size().x, game->Size().y - top});
    const auto pixel = [](float units) {
        return static_cast<int>(std::lround(units * engine::TheWindow().PixelScale()));
    };
    return screen.Area().Intersection(
        {pixel(area.x), pixel(area.y), pixel(area.Right()), pixel(area.Bottom())});
}

// The game, scaled to fit. It keeps its proportions: stretched, the balls would not be round.
engine::Bitmap Photograph(const engine::Bitmap& screen, int width, int height) {
    const engine::PixelArea area = GameOn(screen);
    const float scale = std::min(float(width) / area.Width(), float(height) / area.Height());
    return TextureScale::Bilinear(screen, area, std::lround(area.Width() * scale),
                                  std::lround(area.Height() * scale));
}

engine::Bitmap WithDarkBands(const engine::Bitmap& game, int width, int height) {
    engine::Bitmap sheet(width, height);
    sheet.Fill(sheet.Area(), engine::black);
    sheet.Draw(game, game.Area(), (width - game.Width()) / 2, (height - game.Height()) / 2, sheet.Area());
    return sheet;
}

}  // namespace

engine::Routine CaptureScreenshot::CaptureScreen() {
    co_await engine::EndOfFrame();
    if (!InGameUIManager::instance) {
        engine::log::Info("No UIManager found - cancelling screenshot");
        co_return;
    }
    // An advert, a question or the bars may lie over the game.
    const engine::Bitmap screen = engine::TheEngine().Photograph(engine::overlayLayer);
    const bool isWidescreen = InGameUIManager::instance->GetGameSize() == GameSize::Widescreen;
    const int width = 640, height = isWidescreen ? 400 : 480;
    engine::Bitmap photograph = Photograph(screen, width, height);
    capturedBase64String = engine::EncodeBase64(engine::EncodeJpeg(WithDarkBands(photograph, width, height)));
    Screenshot = engine::ThePictures().Add(std::move(photograph));
    engine::log::Info("Captured screenshot");
}

}  // namespace casino
