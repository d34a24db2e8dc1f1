#include <SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Log.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/ImageFile.h"
#include "engine/draw/Painter.h"
#include "engine/draw/PhotoFile.h"
#include "engine/draw/TextBlock.h"
#include "engine/draw/Window.h"
#include "support/AllocationCount.h"
#include "support/BytesOf.h"
#include "support/Packed.h"
#include "support/SmallApp.h"
#include "support/TemporaryFolder.h"

namespace engine {

void PrintTo(const Color& color, std::ostream* out) { *out << color.ToHex(); }
void PrintTo(const PixelArea& area, std::ostream* out) {
    *out << area.left << " " << area.top << " " << area.right << " " << area.bottom;
}

namespace {

constexpr Color red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255};

// Red corners of 10 units around a blue middle with green edges: what a nine-slice must keep apart.
constexpr std::string_view frameDrawing =
    R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30" data-slice="10 10 10 10">
    <rect width="40" height="30" fill="#ff0000"/>
    <rect x="10" width="20" height="30" fill="#00ff00"/><rect y="10" width="40" height="10" fill="#00ff00"/>
    <rect x="10" y="10" width="20" height="10" fill="#0000ff"/></svg>)";
// Two units between its upper and lower borders.
constexpr std::string_view plateDrawing =
    R"(<svg xmlns="http://www.w3.org/2000/svg" width="56" height="28" data-slice="13 13 13 13">
    <rect width="56" height="28" fill="#ff0000"/></svg>)";
constexpr std::string_view halvesDrawing = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10">
    <rect width="10" height="10" fill="#ff0000"/><rect x="10" width="10" height="10" fill="#0000ff"/></svg>)";

std::vector<std::byte> Bytes(std::string_view text) {
    const auto bytes = std::as_bytes(std::span(text));
    return {bytes.begin(), bytes.end()};
}

// A small screen in memory on which one logical unit is one pixel.
class Draw : public testing::Test {
protected:
    Draw() {
        log::Clear();
        painter.Begin();
    }

    Color At(int x, int y) {
        painter.Compose();
        return window.Pixels().At(x, y);
    }
    // The smallest area that holds all that is not black.
    PixelArea Ink() {
        painter.Compose();
        const Bitmap& pixels = window.Pixels();
        PixelArea ink{pixels.Width(), pixels.Height(), 0, 0};
        for (int y = 0; y < pixels.Height(); ++y)
            for (int x = 0; x < pixels.Width(); ++x)
                if (pixels.Row(y)[x] != 0xff000000)
                    ink = {std::min(ink.left, x), std::min(ink.top, y), std::max(ink.right, x + 1),
                           std::max(ink.bottom, y + 1)};
        return ink;
    }
    TextBlock MakeText(std::string_view text, const TextStyle& style = {}) {
        TextBlock block;
        block.SetText(text);
        block.SetStyle(style);
        return block;
    }

    int loads = 0;
    Window window{{.title = "", .width = 1280, .height = 720}};
    Look look;
    Fonts fonts{look};
    Pictures pictures{[this](std::string_view path) -> std::optional<std::vector<std::byte>> {
                          // Both are drawings here: what a file holds is told by its first bytes.
                          if (path == "pictures/twin.png") return Bytes(halvesDrawing);
                          if (path == "pictures/twin.svg") return Bytes(plateDrawing);
                          loads += path.ends_with(".svg");
                          if (path == "pictures/frame.svg") return Bytes(frameDrawing);
                          if (path == "pictures/plate.svg") return Bytes(plateDrawing);
                          if (path == "pictures/halves.svg") return Bytes(halvesDrawing);
                          return std::nullopt;
                      },
                      200'000};
    Painter painter{window, pictures, fonts};
};

TEST(Geometry, TransformsCombineAndInvert) {
    const Matrix matrix = Matrix::Translation({10, 20}) * Matrix::Rotation(90) * Matrix::Scaling({2, 4});
    EXPECT_EQ(matrix.Apply({1, 1}), (Vec2{6, 22}));
    EXPECT_EQ(matrix.Inverse()->Apply({6, 22}), (Vec2{1, 1}));
    EXPECT_EQ(matrix.Bounds({0, 0, 1, 1}), (Rect{6, 20, 4, 2}));
    EXPECT_FALSE(Matrix::Scaling({0, 1}).Inverse());
}

TEST(Geometry, ColorsReadHex) {
    EXPECT_EQ(Color::FromHex("#ffe000ff"), (Color{255, 224, 0}));
    EXPECT_EQ(Color::FromHex("12Ab3480"), (Color{0x12, 0xab, 0x34, 0x80}));
    EXPECT_EQ(Color::FromHex("#f80"), (Color{255, 136, 0}));
    for (const char* wrong : {"", "#", "#12345", "#12345g", "red"})
        EXPECT_FALSE(Color::FromHex(wrong)) << wrong;
}

TEST(ScreenShape, FollowsTheWindowWithinTheShapesOfPhonesAndTablets) {
    const auto check = [](int width, int height, Vec2 logical, PixelArea inWindow) {
        const ScreenShape shape = ScreenShape::For(width, height);
        EXPECT_NEAR(shape.logicalSize.x, logical.x, 0.5f);
        EXPECT_EQ(shape.logicalSize.y, logical.y);
        EXPECT_EQ(shape.inWindow, inWindow);
    };
    check(1280, 720, {1280, 720}, {0, 0, 1280, 720});
    check(2560, 1440, {1280, 720}, {0, 0, 2560, 1440});
    check(1000, 1000, {960, 720}, {0, 125, 1000, 875});
    check(3000, 900, {1600, 720}, {500, 0, 2500, 900});
    EXPECT_EQ(ScreenShape::For(3840, 2160).height, 1440);
    ScreenShape::narrowest = ScreenShape::phone;
    check(960, 720, {1080, 720}, {0, 40, 960, 680});
    ScreenShape::narrowest = ScreenShape::tablet;
}

std::pair<int, int> SizeOf(const Window& window) {
    int width = 0, height = 0;
    SDL_GetWindowSize(window.Handle(), &width, &height);
    return {width, height};
}

TEST(Window, OpensShowsAndFindsTheMouse) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Window window({.title = "Test", .width = 2000, .height = 720, .isVisible = true});
    ASSERT_TRUE(window.Handle());
    EXPECT_EQ(window.LogicalSize(), (Vec2{1600, 720}));
    // 200 pixels are black on either side.
    EXPECT_EQ(window.ToLogical({200, 10}), (Vec2{0, 10}));
    window.Pixels().Fill(window.Pixels().Area(), red);
    window.Present({});
    const PixelArea corner{0, 0, 10, 10};
    window.Pixels().Fill(corner, blue);
    window.Present({&corner, 1});
    EXPECT_EQ(window.Capture().At(5, 5), blue);
    const auto* shown = static_cast<const uint32_t*>(SDL_GetWindowSurface(window.Handle())->pixels);
    const std::pair<int, uint32_t> colors[] = {{199, 0}, {200, 0x0000ff}, {210, 0xff0000}};
    for (const auto& [x, color] : colors) EXPECT_EQ(shown[x] & 0xffffff, color) << x;

    window.SetUpright(true);
    window.FollowSize();
    const auto [width, height] = SizeOf(window);
    const Vec2 middle = window.ToLogical({static_cast<float>(width) / 2, static_cast<float>(height) / 2});
    EXPECT_GT(window.LogicalSize().y, window.LogicalSize().x);
    EXPECT_NEAR(middle.x, window.LogicalSize().x / 2, 2);
    EXPECT_NEAR(middle.y, window.LogicalSize().y / 2, 2);
}

TEST(Window, OpensInItsShapeAndAsLargeAsTheDesktopAsksFor) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);  // 1024 x 768
    const auto check = [](int width, int height, bool fits, int expectedWidth, int expectedHeight) {
        Window window(
            {.title = "Test", .width = width, .height = height, .isVisible = true, .fitsDesktop = fits});
        EXPECT_EQ(SizeOf(window), std::pair(expectedWidth, expectedHeight));
    };
    check(640, 480, true, 640, 480);
    check(1280, 720, true, 870, 490);
    check(320, 180, true, 682, 384);
    check(1280, 720, false, 1280, 720);
}

TEST(Window, KeepsASizeForEachWayOfHoldingButNoneWhileItFillsTheScreen) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Window window({.title = "Test",
                   .width = 900,
                   .height = 600,
                   .isVisible = true,
                   .isUpright = true,
                   .fitsDesktop = true});
    SDL_Rect desktop;
    SDL_GetDisplayUsableBounds(0, &desktop);
    // As the window system does it: a player drags the edge, maximises, or goes back from there.
    const auto resize = [&](int width, int height) {
        SDL_SetWindowSize(window.Handle(), width, height);
        EXPECT_TRUE(window.FollowSize());
        EXPECT_FALSE(window.FollowSize());
    };
    const auto turn = [&](bool upright) {
        window.SetUpright(upright);
        EXPECT_TRUE(window.FollowSize()) << "everything is to be redrawn";
        EXPECT_EQ(window.LogicalSize().y > window.LogicalSize().x, upright);
    };
    const auto expectSize = [&](int width, int height) {
        EXPECT_EQ(SizeOf(window), std::pair(width, height));
    };
    expectSize(461, 691);
    resize(400, 650);
    turn(false);
    expectSize(900, 600);
    turn(true);
    expectSize(400, 650);

    resize(desktop.w, desktop.h);
    turn(false);
    expectSize(desktop.w, desktop.h);
    resize(400, 650);
    expectSize(900, 600);
    resize(desktop.w, desktop.h);
    turn(true);
    turn(false);
    resize(880, 610);
    expectSize(880, 610);
    turn(true);
    expectSize(400, 650);
}

TEST(Window, ShowsAllAgainAfterItWasTurnedUnseen) {
    SmallApp app(
        {{"scenes/Test.xml", R"(<scene><object size="1280 720"><Shade color="white"/></object></scene>)"}});
    app.driver.Open("Test");
    app.engine.Frame(0);
    ASSERT_EQ(TheWindow().Capture().At(640, 360), white);
    for (const bool upright : {true, false}) {
        TheWindow().SetUpright(upright);
        app.engine.Frame(0, false);
    }
    app.engine.Frame(0);
    EXPECT_EQ(TheWindow().Capture().At(640, 360), white);
}

TEST(Bitmap, BlendsToTheNearestValue) {
    // All lengths up to 9 go through the four-at-a-time path and the rest after it.
    for (int width = 1; width < 10; ++width) {
        Bitmap below(width, 1), above(width, 1);
        below.Fill(below.Area(), {200, 100, 0});
        above.Fill(above.Area(), {0, 100, 255, 51});
        below.Draw(above, above.Area(), 0, 0, below.Area(), {255, 255, 255, 128});
        for (int x = 0; x < width; ++x) EXPECT_EQ(below.At(x, 0), (Color{180, 100, 26})) << width;
    }
}

TEST(Bitmap, AnyTransformStaysInsideAndKeepsColorsValid) {
    std::mt19937 random(1);
    const auto number = [&](float low, float high) {
        return std::uniform_real_distribution<float>(low, high)(random);
    };
    Bitmap target(37, 23), source(9, 7);
    source.Fill(source.Area(), {250, 120, 10, 200});
    for (int round = 0; round < 3000; ++round) {
        const float size = round % 10 == 0 ? 1e5f : 4;
        const Matrix matrix{number(-size, size), number(-size, size), number(-size, size),
                            number(-size, size), number(-20, 50),     number(-20, 40)};
        const Pie pie{{4.5f, 3.5f}, number(0, 1)};
        target.DrawTransformed(source, {1, 1, 8, 6}, matrix, {2, 1, 35, 22}, white,
                               round % 3 == 0 ? &pie : nullptr);
    }
    for (int y = 0; y < target.Height(); ++y)
        for (int x = 0; x < target.Width(); ++x) {
            const uint32_t pixel = target.Row(y)[x], alpha = pixel >> 24;
            ASSERT_LE(pixel >> 16 & 255, alpha);
            const bool isOutside = x < 2 || x >= 35 || y < 1 || y >= 22;
            ASSERT_TRUE(!isOutside || alpha == 0);
        }

    // Along the rows of a large picture, small errors add up.
    Bitmap wide(1000, 40), strip(960, 8);
    for (int round = 0; round < 2000; ++round)
        wide.DrawTransformed(
            strip, strip.Area(),
            Matrix::Translation({number(0, 20), number(10, 20)}) * Matrix::Rotation(number(-1, 1)),
            wide.Area());
}

TEST(DrawList, SeveralThreadsDrawTheSamePixelsAsOne) {
    const auto picture = std::make_shared<Bitmap>(300, 200);
    for (int y = 0; y < 200; ++y)
        for (int x = 0; x < 300; ++x)
            picture->Fill({x, y, x + 1, y + 1}, {uint8_t(x), uint8_t(y), uint8_t(x ^ y), uint8_t(x + y)});
    Bitmap shared(1100, 700), alone(1100, 700);
    const PixelArea all = alone.Area();
    DrawList list;
    list.Begin();
    list.Fill(all, blue);
    alone.Fill(all, blue);
    for (int index = 0; index < 40; ++index) {
        const auto step = static_cast<float>(index);
        const Matrix matrix = Matrix::Translation({step * 25, step * 11}) * Matrix::Rotation(step * 9) *
                              Matrix::Scaling({1 + step / 20, 1.3f});
        list.DrawTransformed(picture, picture->Area(), matrix, all, white);
        alone.DrawTransformed(*picture, picture->Area(), matrix, all);
    }
    list.Compose(shared);
    EXPECT_TRUE(std::equal(alone.Row(0), alone.Row(700), shared.Row(0)));
}

TEST_F(Draw, NineSliceKeepsItsCorners) {
    painter.DrawPicture(pictures.Get("frame"), {100, 50, 200, 100});
    EXPECT_EQ(Ink(), (PixelArea{100, 50, 300, 150}));
    const std::tuple<int, int, Color> points[] = {
        {100, 50, red},   {109, 59, red},   {110, 50, green}, {189, 59, green}, {290, 140, red},
        {289, 50, green}, {100, 60, green}, {110, 60, blue},  {289, 139, blue}, {299, 149, red}};
    for (const auto& [x, y, color] : points) EXPECT_EQ(At(x, y), color) << x << " " << y;
    EXPECT_LT(pictures.MemoryUsed(), 200 * 100 * 4u) << "the equal columns of a wide picture are kept once";
}

TEST_F(Draw, ASmallNineSliceKeepsItsThinMiddle) {
    painter.SetTransform(Matrix::Scaling({0.5f, 0.5f}));
    painter.PreparePicture(pictures.Get("plate"), {0, 0, 200, 100}, {});
    painter.DrawPicture(pictures.Get("plate"), {0, 0, 200, 100});
    for (int y = 0; y < 50; ++y) ASSERT_EQ(At(50, y), red) << y;
}

TEST_F(Draw, PicturesAreMadeOnceForEachSizeAndNotWhileTheyGrow) {
    const PictureRef picture = pictures.Get("halves");
    const auto draw = [&](float zoom) {
        painter.Begin();
        painter.SetTransform(Matrix::Scaling({zoom, zoom}));
        painter.DrawPicture(picture, {0, 0, 100, 50});
        const size_t memory = pictures.MemoryUsed();
        painter.Finish();
        return memory;
    };
    const size_t atRest = draw(0.1f);  // appears small, but will be 100 wide
    EXPECT_EQ(atRest, 100 * 50 * 4u);
    for (float zoom = 0.2f; zoom < 1.2f; zoom += 0.1f) EXPECT_EQ(draw(zoom), atRest);
    for (int frame = 0; frame < 3; ++frame) EXPECT_EQ(draw(1.2f), atRest);
    EXPECT_EQ(draw(1.2f), atRest + 120 * 60 * 4);
    EXPECT_EQ(At(59, 59), red);
    EXPECT_EQ(At(60, 59), blue);
    EXPECT_EQ(draw(1), atRest + 120 * 60 * 4);
    EXPECT_EQ(loads, 1);
}

TEST_F(Draw, APngTakesThePlaceOfTheDrawingBesideIt) {
    EXPECT_EQ(pictures.Get("twin").Size(), (Vec2{20, 10}));
}

TEST_F(Draw, NoSizeIsMadeOfAPictureThatGrowsSlowlyOrIsTurned) {
    const PictureRef picture = pictures.Get("halves");
    const auto draw = [&](const Matrix& transform, int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            painter.Begin();
            painter.SetTransform(transform);
            painter.DrawPicture(picture, {0, 0, 100, 50});
            painter.Finish();
        }
        return pictures.PixelsMade();
    };
    const size_t atRest = draw({}, 1);
    EXPECT_EQ(draw(Matrix::Rotation(30) * Matrix::Scaling({0.9f, 1.05f}), 30), atRest);
    draw(Matrix::Scaling({1.01f, 1}), 1);
    for (const float zoom : {1.02f, 1.03f, 1.04f}) EXPECT_EQ(draw(Matrix::Scaling({zoom, 1}), 8), atRest);
    EXPECT_EQ(draw(Matrix::Scaling({1.04f, 1}), 30), atRest + 104 * 50) << "once it has come to rest";
}

TEST_F(Draw, LargePicturesAreMadeBesideTheGameWhileOthersStandInForThem) {
    const PictureRef picture = pictures.Get("halves");
    const Rect place{0, 0, 500, 250};
    const auto draw = [&](float zoom, int frames) {
        const size_t before = pictures.PixelsMade();
        for (int frame = 0; frame < frames; ++frame) {
            painter.Begin();
            painter.SetTransform(Matrix::Scaling({zoom, zoom}));
            painter.DrawPicture(picture, place);
            painter.Finish();
        }
        return pictures.PixelsMade() - before;
    };
    painter.SetTransform(Matrix::Scaling({0.2f, 0.2f}));
    painter.PreparePicture(picture, place, {});
    EXPECT_EQ(draw(0.4f, 1), 0) << "grows into its place";
    EXPECT_EQ(draw(0.5f, 1), 500 * 250);
    EXPECT_EQ(draw(1.2f, 4), 0);
    EXPECT_EQ(draw(1.2f, 1), 600 * 300) << "in the same frame of every run";
    EXPECT_EQ(At(299, 299), red);
    EXPECT_EQ(At(300, 299), blue);
}

TEST_F(Draw, LongUnusedPicturesMakeRoom) {
    const PictureRef picture = pictures.Get("halves");
    for (int width = 20; width < 400; width += 20) {
        for (int frame = 0; frame < 5; ++frame) {
            painter.Begin();
            painter.DrawPicture(picture, {0, 0, float(width), float(width) / 2});
            painter.Finish();
        }
        EXPECT_LE(pictures.MemoryUsed(), 200'000u + width * width * 2);
    }
    EXPECT_EQ(At(379, 189), blue);
}

TEST_F(Draw, PlacesFillsAndFlipsPictures) {
    const PictureRef picture = pictures.Get("halves");
    const auto ink = [&](const PictureStyle& style, const Matrix& transform = {}) {
        painter.Begin();
        painter.SetTransform(transform);
        painter.DrawPicture(picture, {100, 100, 100, 100}, style);
        return Ink();
    };
    EXPECT_EQ(ink({}), (PixelArea{100, 100, 200, 200}));
    EXPECT_EQ(ink({.fit = Fit::Inside}), (PixelArea{100, 125, 200, 175}));
    const size_t madeBefore = pictures.PixelsMade();
    EXPECT_EQ(ink({.fit = Fit::Cover}), (PixelArea{100, 100, 200, 200}));
    EXPECT_EQ(At(149, 150), red);
    EXPECT_EQ(At(150, 150), blue);
    EXPECT_EQ(pictures.PixelsMade() - madeBefore, 100u * 100) << "what nobody sees is not made";
    EXPECT_EQ(ink({.fillFrom = FillFrom::Right, .fill = 0.25f}), (PixelArea{175, 100, 200, 200}));
    EXPECT_EQ(ink({.fillFrom = FillFrom::Top, .fill = 0.5f}), (PixelArea{100, 100, 200, 150}));
    EXPECT_EQ(ink({.fillFrom = FillFrom::Bottom, .fill = 0.5f}), (PixelArea{100, 150, 200, 200}));
    EXPECT_EQ(ink({.fillFrom = FillFrom::Clock, .fill = 0.25f}), (PixelArea{150, 100, 200, 150}));
    EXPECT_EQ(ink({.fill = 0}).left, 1280);
    EXPECT_EQ(ink({.fill = 0.25f}, Matrix::Translation({300, 0}) * Matrix::Scaling({-1, 1})),
              (PixelArea{175, 100, 200, 200}));
    EXPECT_EQ(At(199, 150), red);
    ink({.mirrorX = true});
    EXPECT_EQ(At(101, 150), blue);
    // Turned by a right angle, every pixel finds its place.
    EXPECT_EQ(ink({}, Matrix::Translation({300, 0}) * Matrix::Rotation(90)), (PixelArea{100, 100, 200, 200}));
    EXPECT_EQ(At(150, 149), red);
    EXPECT_EQ(At(150, 150), blue);
}

TEST_F(Draw, MasksNest) {
    painter.PushClip({10, 10, 50, 50});
    painter.PushClip({30, 0, 100, 30});
    painter.FillRect({0, 0, 500, 500}, red);
    EXPECT_EQ(Ink(), (PixelArea{30, 10, 60, 30}));
    painter.PopClip();
    painter.SetTransform(Matrix::Rotation(30));
    painter.FillRect({0, 0, 500, 500}, red);
    EXPECT_EQ(Ink(), (PixelArea{10, 10, 60, 60}));
}

TEST_F(Draw, MissingPictureIsMagentaAndLoggedOnce) {
    for (int time = 0; time < 3; ++time) painter.DrawPicture(pictures.Get("ui/nothing"), {0, 0, 32, 32});
    EXPECT_EQ(At(31, 0), (Color{255, 0, 255}));
    EXPECT_EQ(log::ErrorCount(), 1);
    EXPECT_TRUE(log::Contains("ui/nothing"));
}

TEST_F(Draw, TakesPicturesFromOutsideWithCare) {
    Bitmap bitmap(30, 20);
    bitmap.Fill(bitmap.Area(), {10, 200, 30, 128});
    const TemporaryFolder folder;
    ASSERT_TRUE(bitmap.SavePng(folder / "photo.png"));
    const std::string png = BytesOf(folder / "photo.png");

    const PictureRef picture = pictures.Decode(Bytes(png), "photo");
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture.Size(), (Vec2{30, 20}));
    painter.DrawPicture(picture, {0, 0, 15, 10});
    EXPECT_EQ(At(7, 5), (Color{5, 100, 15}));

    std::string huge = png;
    huge.replace(16, 8, std::string("\x00\x00\xff\xff\x00\x00\xff\xff", 8));
    std::string large = png;
    large.replace(16, 8, std::string("\x00\x00\x10\x00\x00\x00\x10\x00", 8));
    // The decoder would look for the rest of this text for ever.
    std::string endless = png;
    endless.insert(33, "\x7f\xff\xff\xfftEXt");
    EXPECT_THROW(DecodePixels(Bytes(endless)), ImageError);
    const std::string jpeg = "\xff\xd8\xff\xe0" + std::string(30, '\xff');
    for (const std::string& damaged :
         {std::string(), std::string("<html>no</html>"), png.substr(0, 60), endless, jpeg,
          std::string("<svg width='10' height='10'><rect width='5' height='5'/></svg>")}) {
        log::Clear();
        EXPECT_FALSE(pictures.Decode(Bytes(damaged), "advert"));
        EXPECT_TRUE(log::Contains("advert"));
    }

    std::string photo = EncodeJpeg(Bitmap(2560, 100));
    EXPECT_EQ(pictures.Decode(Bytes(photo), "photo").Size(), (Vec2{1280, 50}));
    std::string hugePhoto = photo;
    hugePhoto.replace(photo.find("\xff\xc0") + 5, 4, "\xff\xfe\xff\xfe");
    const std::pair<std::string, const char*> claims[] = {
        {huge, "65535 x 65535 pixels"}, {large, "4096 x 4096 pixels"}, {hugePhoto, "65534 x 65534 pixels"}};
    for (const auto& [file, size] : claims) {
        EXPECT_FALSE(pictures.Decode(Bytes(file), "photo"));
        EXPECT_TRUE(log::Contains(size)) << "refused before it is unpacked";
    }
    const size_t scan = photo.find("\xff\xda");
    const std::string scanHeader = photo.substr(scan, 14);
    for (int count = 0; count < 100; ++count) photo.insert(scan, scanHeader);
    EXPECT_FALSE(pictures.Decode(Bytes(photo), "photo"));
    EXPECT_TRUE(log::Contains("too many scans"));

    const std::string packed = Packed(std::string(40 << 20, '\0'));
    ASSERT_LT(packed.size(), 1 << 16);
    const std::string size{'\0', '\0', static_cast<char>(packed.size() >> 8),
                           static_cast<char>(packed.size())};
    std::string swelling = png;
    swelling.insert(33, size + "IDAT" + packed + "sum.");
    EXPECT_FALSE(pictures.Decode(Bytes(swelling), "photo"));
    EXPECT_TRUE(log::Contains("unpacks to too much"));
}

TEST_F(Draw, TextUnderstandsItsTags) {
    const auto width = [&](std::string_view text) { return MakeText(text).Measure(fonts).x; };
    EXPECT_EQ(width("<color=yellow>Hello</color> <color=#ffe080ff>you</color>"), width("Hello you"));
    EXPECT_EQ(width("a<size=48>b</size>"), width("a") + 2 * width("b"));
    EXPECT_EQ(width(TextBlock::WithoutTags("<b>1</b>")), width("<") * 2 + width("b>1/b>"));
    // Shown as they stand.
    for (const std::string text : {"<x>", "<color=nocolor>", "<size=9999>", "</b>", "<", "a<b", "<size=>"})
        EXPECT_GE(width(text), width("<")) << text;
    EXPECT_EQ(MakeText("a\nb\n").Measure(fonts).y, 3 * MakeText("a").Measure(fonts).y);
    // Broken UTF-8 neither reads past the end nor hides what follows.
    for (const std::string_view broken : {"\xe2\x99", "\xff", "\xc0\x80", "\xed\xa0\x80", "\xf4\x90\x80\x80"})
        EXPECT_GT(width(std::string(broken) + "A"), std::max(width("A"), width(broken)));
    // These join emojis, or choose the form of a letter. Some fonts have signs for them.
    EXPECT_EQ(width("A\u200dV❤\ufe0f\U000e0102"), width("AV❤"));

    TextBlock text = MakeText("<color=red>M</color><color=#0000ff>M</color>", {.size = 100});
    painter.DrawText(text, {0, 0, 200, 100});
    const PixelArea ink = Ink();
    EXPECT_EQ(At(ink.left + 5, ink.bottom - 5), *look.FindColor("red"));
    EXPECT_EQ(At(ink.right - 5, ink.bottom - 5), blue);
}

TEST_F(Draw, TextWrapsBetweenWords) {
    TextBlock text = MakeText("one two three", {.wrap = true});
    const Vec2 line = MakeText("one two").Measure(fonts);
    EXPECT_EQ(text.Measure(fonts, line.x), (Vec2{line.x, 2 * line.y}));
    EXPECT_EQ(text.Measure(fonts, line.x - 1).y, 3 * line.y);
    EXPECT_LE(text.Measure(fonts, 10).x,
              MakeText("w").Measure(fonts).x);  // letter by letter, without an endless loop
}

TEST_F(Draw, TextShrinksToFit) {
    const TextStyle style{.size = 80, .minSize = 8};
    TextBlock text = MakeText("12,345,678", style);
    const float size = text.FittedSize(fonts, {200, 50});
    EXPECT_LE(MakeText("12,345,678", {.size = size}).Measure(fonts).x, 200.5f);
    EXPECT_GT(MakeText("12,345,678", {.size = size + 1}).Measure(fonts).x, 200);
    EXPECT_EQ(text.FittedSize(fonts, {2000, 500}), 80);
    EXPECT_EQ(text.FittedSize(fonts, {1, 1}), 8);
}

TEST_F(Draw, TextStandsWhereItsStyleSays) {
    const auto ink = [&](HorizontalAlign align, VerticalAlign verticalAlign) {
        painter.Begin();
        TextBlock text = MakeText("HHH", {.size = 40, .align = align, .verticalAlign = verticalAlign});
        painter.DrawText(text, {100, 100, 400, 200});
        return Ink();
    };
    const PixelArea first = ink(HorizontalAlign::Left, VerticalAlign::Top);
    const PixelArea middle = ink(HorizontalAlign::Center, VerticalAlign::Middle);
    const PixelArea last = ink(HorizontalAlign::Right, VerticalAlign::Bottom);
    EXPECT_NEAR(first.left - 100, 500 - last.right, 2);
    EXPECT_LT(first.left, 106);
    EXPECT_LT(first.bottom, 150);
    EXPECT_GT(last.top, 250);
    EXPECT_NEAR(middle.left + middle.right, 600, 2);
    EXPECT_NEAR(middle.top + middle.bottom, 400, 2);
}

TEST_F(Draw, OutlineAndShadowSurroundTheLetters) {
    const auto ink = [&](const TextStyle& style) {
        painter.Begin();
        TextBlock text = MakeText("O", style);
        painter.DrawText(text, {100, 100, 100, 100});
        return Ink();
    };
    const PixelArea plain = ink({.size = 50});
    EXPECT_EQ(ink({.size = 50, .outline = 3, .outlineColor = red}),
              (PixelArea{plain.left - 3, plain.top - 3, plain.right + 3, plain.bottom + 3}));
    const PixelArea shadowed = ink({.size = 50, .shadow = {-5, 8}, .shadowColor = red});
    EXPECT_EQ(shadowed, (PixelArea{plain.left - 5, plain.top, plain.right, plain.bottom + 8}));
}

TEST_F(Draw, AnUnchangedFrameAllocatesNothingAndLooksTheSame) {
    if (!AllocationCount::isAvailable) GTEST_SKIP() << "needs the address sanitizer";
    const PictureRef picture = pictures.Get("frame");
    std::vector<TextBlock> texts;
    for (int index = 0; index < 5; ++index)
        texts.push_back(MakeText(std::to_string(index), {.minSize = 10, .outline = 1}));
    const auto draw = [&] {
        painter.Begin();
        for (size_t index = 0; index < texts.size(); ++index) {
            const Matrix place = Matrix::Translation({100.0f * static_cast<float>(index), 50});
            painter.SetTransform(place * Matrix::Rotation(index % 2 ? 10 : 0) *
                                 Matrix::Scaling({0.7f, 0.7f}));
            painter.PushClip({-5, -5, 80, 60});
            painter.DrawPicture(picture, {0, 0, 90, 50});
            painter.DrawText(texts[index], {0, 0, 90, 50});
            painter.PopClip();
        }
        painter.Finish();
    };
    const AllocationCount first;
    for (int frame = 0; frame < 6; ++frame) draw();
    EXPECT_GT(first.Get(), 0);
    const Bitmap before = window.Capture();
    const AllocationCount allocations;
    draw();
    EXPECT_EQ(allocations.Get(), 0);
    for (int y = 0; y < before.Height(); ++y)
        ASSERT_TRUE(std::equal(before.Row(y), before.Row(y) + before.Width(), window.Pixels().Row(y)));
}

TEST(Look, NamesWhatIsWrongAndKeepsTheRest) {
    log::Clear();
    Look look;
    EXPECT_FALSE(look.Load(R"(<look>
        <color name="gold" value="#f7bb42"/>
        <font name="body" file="DejaVuSans.ttf"/>
        <text name="title" font="body" size="44" color="gold" outline="2 black" align="Left"/>
        <text name="wrong" font="nofont"/>
        <color name="worse" value="reddish"/>
        <text name="worst" size="12px"/>
    </look>)",
                           "core/look.xml"));
    ASSERT_TRUE(look.FindText("title"));
    EXPECT_EQ(look.FindText("title")->color, (Color{0xf7, 0xbb, 0x42}));
    EXPECT_EQ(look.FindText("title")->align, HorizontalAlign::Left);
    EXPECT_FALSE(look.FindText("wrong"));
    EXPECT_TRUE(log::Contains("core/look.xml:5: there is no font 'nofont'"));
    EXPECT_TRUE(log::Contains("core/look.xml:6: "));
    EXPECT_TRUE(log::Contains("core/look.xml:7: "));
    EXPECT_EQ(log::ErrorCount(), 3);
    EXPECT_FALSE(look.Load("<look>\n<color", "broken.xml"));
    EXPECT_TRUE(log::Contains("broken.xml:2: "));
}

TEST(Fonts, ReplaceWhatIsMissing) {
    log::Clear();
    const Look look;
    Fonts fonts(look);
    EXPECT_GT(fonts.Find("NoSuchFont.ttf", false, false).Advance('A'), 0);
    fonts.Find("NoSuchFont.ttf", false, false);
    EXPECT_EQ(log::ErrorCount(), 1);
    EXPECT_TRUE(log::Contains("NoSuchFont.ttf"));
}

TEST(Fonts, ReplaceWhatCannotBeRead) {
    log::Clear();
    const TemporaryFolder folder;
    folder.Write("Damaged.ttf", "no font");
    const Look look;
    Fonts fonts(look, {folder.Path()});
    EXPECT_GT(fonts.Find("Damaged.ttf", false, false).Advance('A'), 0);
    EXPECT_EQ(log::ErrorCount(), 1);
    EXPECT_TRUE(log::Contains("Damaged.ttf"));
}

}  // namespace

}  // namespace engine
