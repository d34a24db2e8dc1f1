// Only what has changed is drawn again, but the picture is always that of a full redraw.
#include <gtest/gtest.h>

#include "engine/core/World.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Window.h"
#include "engine/play/Monkey.h"
#include "support/CasinoApp.h"

using namespace engine;

namespace {

bool HaveSamePixels(const Bitmap& one, const Bitmap& other) {
    return std::equal(one.Row(0), one.Row(one.Height()), other.Row(0));
}

TEST(Redraw, GivesThePixelsOfAFullRedrawWhateverThePlayerDoes) {
    CasinoApp app({.width = 640, .height = 360});
    app.AwaitLobby();
    app.Enter("ClassicKeno");
    app.driver.drawsAll = true;
    int compared = 0;
    // Also while things are moving.
    TheWorld().Delay(nullptr, 0.1, 0.11, [&] {
        const Bitmap shown = TheWindow().Capture();
        ThePainter().Invalidate();
        ThePainter().Compose();
        compared += 1;
        EXPECT_TRUE(HaveSamePixels(shown, TheWindow().Pixels())) << "in frame " << TheWorld().FrameCount();
    });
    Monkey(app.driver, 3).Play(20);
    EXPECT_GT(compared, 100);
}

TEST(Redraw, AGamesPicturesAreMadeBehindTheLoadingScreenAndGoWithIt) {
    CasinoApp app({.width = 640, .height = 360});
    app.driver.drawsAll = true;
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    app.Enter("FaldornKeno");
    const PictureRef egg = ThePictures().Get("faldorn/egg-hatched");
    EXPECT_TRUE(ThePictures().HasPixels(egg)) << "although no egg has hatched";

    app.GoHome();
    EXPECT_FALSE(ThePictures().HasPixels(egg));
}

}  // namespace
