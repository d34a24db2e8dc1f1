#include <gtest/gtest.h>

#include "engine/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/ImageFile.h"

namespace engine {
namespace {

Bitmap Draw(const std::string& shapes, int width = 40, int height = 40) {
    return Drawing("<svg width='40' height='40'>" + shapes + "</svg>").Rasterise(width, height);
}

TEST(Drawing, ShapesCoverTheirArea) {
    struct Case {
        std::string shape;
        std::vector<Vec2> inside, outside;
    };
    const std::vector<Case> cases{
        {"<rect x='10' y='10' width='20' height='20'/>", {{10, 10}, {29, 29}}, {{9, 15}, {30, 15}, {15, 30}}},
        {"<rect x='10' y='10' width='20' height='20' rx='8'/>", {{20, 10}, {10, 20}}, {{10, 10}, {29, 29}}},
        {"<circle cx='20' cy='20' r='10'/>", {{20, 11}, {28, 20}}, {{11, 11}, {28, 28}}},
        {"<ellipse cx='20' cy='20' rx='18' ry='4'/>", {{4, 20}, {35, 20}}, {{20, 26}, {20, 13}}},
        {"<path d='M10 10h20v20H10z'/>", {{10, 10}, {29, 29}}, {{9, 15}, {30, 15}}},
        {"<path d='M4 4H36V36H4ZM10,10L30,10 30,30 10,30'/>", {{5, 5}, {20, 20}}, {{2, 2}}},
        {"<path fill-rule='evenodd' d='M4 4H36V36H4ZM10 10H30V30H10Z'/>", {{5, 5}}, {{20, 20}}},
        {"<path d='M4 4H36V36H4ZM10 10V30H30V10Z'/>", {{5, 5}}, {{20, 20}}},
        {"<path d='M10 20A10 10 0 0 1 30 20Z'/>", {{20, 12}}, {{20, 25}}},
        {"<path d='M10 20a10 10 0 0 0 20 0z'/>", {{20, 27}}, {{20, 15}}},
        // A radius that is too small grows.
        {"<path d='M20 10A1 1 0 1 1 20 30Z'/>", {{28, 20}}, {{15, 20}}},
        {"<path d='M0 20Q10 0 20 20T40 20'/>", {{10, 15}, {30, 25}}, {{30, 15}, {10, 25}}},
        {"<path d='M0 20C0 5 20 5 20 20S40 35 40 20'/>", {{10, 15}, {30, 25}}, {{30, 15}, {10, 25}}},
        // A smooth curve goes on from one of its own kind only.
        {"<path d='M0 20Q10 0 20 20S40 35 40 20'/>", {{10, 15}, {30, 22}}, {{33, 29}}},
        {"<path d='M0 20C0 5 20 5 20 20T40 20'/>", {{10, 15}}, {{24, 23}}},
        {"<g transform='translate(20 0)'><rect width='5' height='5' transform='rotate(90) scale(2 1)'/></g>",
         {{16, 8}},
         {{21, 2}, {16, 11}}},
        {"<rect width='10' height='10' transform='matrix(1 0 0 2 5 5) rotate(180 5 5)'/>",
         {{6, 6}, {14, 24}},
         {{4, 6}}},
        {"<rect width='10' height='20' transform='skewX(45)'/>", {{5, 1}, {20, 15}}, {{5, 15}}},
        {"<rect width='20' height='10' transform='skewY(45)'/>", {{1, 5}, {15, 20}}, {{15, 5}}},
    };
    for (const auto& [shape, inside, outside] : cases) {
        const Bitmap bitmap = Draw(shape);
        for (const Vec2 point : inside)
            EXPECT_EQ(bitmap.At(point.x, point.y), black) << shape << " at " << point.x << ' ' << point.y;
        for (const Vec2 point : outside)
            EXPECT_EQ(bitmap.At(point.x, point.y).a, 0) << shape << " at " << point.x << ' ' << point.y;
    }
    // Long steep edges end where they should.
    const Bitmap sail =
        Drawing("<svg width='40' height='2000'><path d='M0 0L39.5 2000H0Z'/></svg>").Rasterise(40, 2000);
    EXPECT_EQ(sail.At(38, 1999).a, 255);
    EXPECT_EQ(sail.At(10, 490).a, 0);
    // Half of a pixel.
    EXPECT_NEAR(Draw("<rect x='10.5' width='5' height='9'/>").At(10, 5).a, 128, 3);
    EXPECT_NEAR(Draw("<rect y='10.6' width='5' height='9'/>").At(2, 10).a, 102, 3);
}

TEST(Drawing, LinesHaveTheirWidthEndsAndCorners) {
    const auto alphaAt = [](const std::string& style, const std::string& path, int x, int y) {
        return Draw("<path fill='none' stroke='#fff' stroke-width='8' " + style + " d='" + path + "'/>")
            .At(x, y)
            .a;
    };
    const std::string line = "M10 20H30", corner = "M10 34V10H34";
    EXPECT_EQ(alphaAt("", line, 20, 16), 255);
    EXPECT_EQ(alphaAt("", line, 20, 15), 0);
    EXPECT_EQ(alphaAt("", line, 31, 20), 0);
    EXPECT_EQ(alphaAt("stroke-linecap='square'", line, 33, 16), 255);
    EXPECT_EQ(alphaAt("stroke-linecap='round'", line, 32, 20), 255);
    EXPECT_EQ(alphaAt("stroke-linecap='round'", line, 33, 16), 0);
    EXPECT_EQ(alphaAt("", corner, 6, 6), 255);
    EXPECT_EQ(alphaAt("stroke-linejoin='round'", corner, 6, 6), 0);
    EXPECT_EQ(alphaAt("stroke-linejoin='bevel'", corner, 6, 6), 0);
    EXPECT_EQ(alphaAt("stroke-dasharray='5 6'", line, 12, 20), 255);
    EXPECT_EQ(alphaAt("stroke-dasharray='5 6'", line, 18, 20), 0);
    EXPECT_EQ(alphaAt("stroke-dasharray='5 6'", line, 23, 20), 255);
    // A gap begins in the middle of the path.
    EXPECT_EQ(alphaAt("stroke-dasharray='10 5'", "M10 20H20.005H40", 22, 20), 0);
    EXPECT_EQ(alphaAt("stroke-dasharray='10 5'", "M10 20H20.005H40", 28, 20), 255);
    EXPECT_EQ(alphaAt("", "M10 10H30V30H10Z", 20, 20), 0);
    // Even the smallest dots can be seen.
    EXPECT_NEAR(Draw("<path stroke='#fff' stroke-linecap='round' d='M20.5 20.5h.1'/>").At(20, 20).a, 128, 40);
    // The width of a line grows with the drawing.
    EXPECT_EQ(Draw("<path stroke='#fff' stroke-width='2' d='M0 10H40'/>", 80, 80).At(40, 18).a, 255);
}

TEST(Drawing, GradientsAndOpacityMixColours) {
    const std::string stops = "<stop offset='0' stop-color='#f00'/><stop offset='1' stop-color='#0000ff'/>";
    const Bitmap acrossShape = Draw("<linearGradient id='a'>" + stops +
                                    "</linearGradient><rect x='10' width='20' height='40' fill='url(#a)'/>");
    EXPECT_GT(acrossShape.At(10, 5).r, 240);
    EXPECT_NEAR(acrossShape.At(20, 5).r, 128, 8);
    EXPECT_GT(acrossShape.At(29, 5).b, 240);
    const Bitmap round =
        Draw("<radialGradient id='a' gradientUnits='userSpaceOnUse' cx='20' cy='20' r='10'>" + stops +
             "</radialGradient><rect width='40' height='40' fill='url(#a)'/>");
    EXPECT_GT(round.At(20, 20).r, 220);
    EXPECT_NEAR(round.At(25, 20).b, 128, 12);
    EXPECT_EQ(round.At(2, 2), (Color{0, 0, 255}));
    // In an oblong shape the gradient is oblong too.
    const Bitmap oblong = Draw("<radialGradient id='a'>" + stops +
                               "</radialGradient><rect y='10' width='40' height='20' fill='url(#a)'/>");
    EXPECT_NEAR(oblong.At(30, 20).b, oblong.At(20, 25).b, 12);
    EXPECT_GT(oblong.At(1, 20).b, 235);
    // Drawing programs turn a gradient along with its shape, and let it link to its colours.
    const Bitmap turned = Draw("<linearGradient id='a' gradientUnits='userSpaceOnUse' x2='10'>" + stops +
                               "</linearGradient><linearGradient id='b' xlink:href='#a' "
                               "gradientTransform='matrix(0 4 -4 0 0 0)'/>"
                               "<rect width='40' height='40' fill='url(#b)'/>");
    EXPECT_GT(turned.At(38, 1).r, 235);
    EXPECT_GT(turned.At(1, 38).b, 235);

    const auto alphaAt = [&](const std::string& shapes, int x) {
        return Draw("<linearGradient id='a'>" + stops + "</linearGradient>" + shapes).At(x, 5).a;
    };
    const std::string rect = "<rect width='20' height='40'/>";
    EXPECT_NEAR(alphaAt("<rect width='9' height='9' fill-opacity='0.25'/>", 5), 64, 2);
    EXPECT_NEAR(alphaAt("<rect width='9' height='9' fill='url(#a)' fill-opacity='25%'/>", 5), 64, 2);
    EXPECT_NEAR(alphaAt("<g opacity='0.5'><g opacity='0.5'>" + rect + "</g></g>", 5), 64, 2);
    // Parts that overlap become transparent as one: two shapes of a group, a shape and its outline.
    EXPECT_NEAR(alphaAt("<g opacity='0.5'>" + rect + rect + "</g>", 5), 128, 2);
    EXPECT_NEAR(
        alphaAt("<rect x='10' width='20' height='40' stroke='#fff' stroke-width='8' opacity='0.5'/>", 12),
        128, 2);
}

TEST(Drawing, StyleCountsForMoreThanAttributes) {
    const Bitmap styled = Draw(
        "<linearGradient id='a'><stop style='stop-color:#0000ff; stop-opacity: 0.5'/></linearGradient>"
        "<rect width='9' height='40' fill='#fff' style='fill:#c03020'/>"
        "<rect x='10' width='9' height='40' style=' fill : url(#a) ; -other-program:1;;broken'/>"
        "<path style='fill:none;stroke:#00ff00;stroke-width:6px' d='M30 0V40'/>"
        "<g style='display:none'><rect width='40' height='40'/></g>");
    EXPECT_EQ(styled.At(5, 5), (Color{0xc0, 0x30, 0x20}));
    EXPECT_NEAR(styled.At(15, 5).a, 128, 2);
    EXPECT_EQ(styled.At(32, 5), (Color{0, 255, 0}));
    EXPECT_EQ(Drawing("<svg width='9' height='9'><g style='fill:#fff'><text/><path mask='a'/></g>"
                      "<linearGradient id='a'/><radialGradient xlink:href='#a'/></svg>")
                  .Unsupported(),
              "text, mask");
}

TEST(Drawing, DamagedOnesAreRefused) {
    const auto repeated = [](const std::string& text, int count) {
        std::string all;
        for (int index = 0; index < count; ++index) all += text;
        return all;
    };
    const std::vector<std::string> shapes{
        "<path d='10 10'/>",
        "<path d='M10'/>",
        "<path d='M1 1X4'/>",
        "<path d='M1 1L2 nan'/>",
        "<path d='M1 1Z5'/>",
        "<path d='M1 1A5 5 0 2 0 9 9'/>",
        "<rect width='5' height='5' fill='url(#none)'/>",
        "<linearGradient id='a' href='#a'/><rect width='5' height='5' fill='url(#a)'/>",
        "<rect width='inf' height='5'/>",
        "<g transform='turn(3)'/>",
        "<linearGradient id='a'><stop offset='nan' stop-color='#fff'/></linearGradient>"
        "<rect width='5' height='5' fill='url(#a)'/>",
        // Points that become infinite, or lie where floats are too coarse.
        "<path transform='scale(1e30)' d='M0 0H1e20V5'/>",
        "<circle r='1e9'/>",
        // A few letters that ask for any amount of work or memory.
        "<path stroke='#fff' stroke-dasharray='0.05' d='M0 0H100000'/>",
        "<path d='M0 0" + repeated("C4e6 0 0 4e6 0 0", 5000) + "'/>",
        repeated("<rect width='4' height='4'/>", 20'000),
        repeated("<g opacity='0.5'>", 50) + "<rect width='4' height='4'/>" + repeated("</g>", 50),
    };
    for (const std::string& shape : shapes) EXPECT_THROW(Draw(shape), ImageError) << shape.substr(0, 200);
    for (const std::string root : {"viewBox='0 0 1e30 1e30'", "viewBox='0 0 1e-30 1'",
                                   "width='nan' height='4'", "width='40' height='40' data-slice='1 1 -1 1'"})
        EXPECT_THROW(Drawing("<svg " + root + "/>"), ImageError) << root;
    // Shapes that are merely odd are drawn.
    for (const std::string shape :
         {"<path d='M5 5L5 5Z' stroke='#fff'/>", "<path d='M-9e5 -9e5L9e5 9e5L900000.1 9e5Z'/>",
          "<path d='M5 5A5 5 0 0 1 5 5A0 5 0 01 9 9' stroke='#fff'/>",
          "<rect width='4' height='4' stroke='#fff' stroke-dasharray='0 0'/>",
          "<path stroke='#fff' stroke-dasharray='0.001' d='M0 0H40'/>"})
        EXPECT_NO_THROW(Draw(shape)) << shape;
}

// Always the same drawing, whatever its name.
Pictures::Loader Loading(const std::string& drawing) {
    const auto bytes = std::as_bytes(std::span(drawing));
    return [all = std::vector(bytes.begin(), bytes.end())](std::string_view) { return all; };
}

Pictures::Request AtRest(int width, int height, float pixelScale) {
    return {.width = width,
            .height = height,
            .restingWidth = width,
            .restingHeight = height,
            .pixelScale = pixelScale,
            .borders = {}};
}

TEST(Drawing, OneThatClaimsAnySizeOrBordersTakesNoMoreMemory) {
    Pictures vast(Loading("<svg width='99999' height='99999' data-slice='9 9 9 9'/>"));
    const Pictures::Request request = AtRest(199'998, 199'998, 2);
    EXPECT_FALSE(vast.CanBeStrip(vast.Get("vast"), request));
    vast.Prepare(vast.Get("vast"), request);
    EXPECT_LT(vast.MemoryUsed(), size_t{200} << 20);
    // No pixels are left between these borders.
    Pictures narrow(Loading("<svg width='9' height='9' data-slice='0 0 9 0'/>"));
    EXPECT_TRUE(narrow.CanBeStrip(narrow.Get("narrow"), AtRest(500, 9, 1)));
}

TEST(Drawing, OneThatTakesTooLongIsShownAsMissing) {
    Pictures pictures(Loading(
        "<svg width='9' height='9'><path stroke='#fff' stroke-dasharray='0.05' d='M0 0H99999'/></svg>"));
    const auto pixels = pictures.Pixels(pictures.Get("endless"), AtRest(9, 9, 1));
    EXPECT_EQ(pixels->At(pixels->Width() - 1, 0), (Color{255, 0, 255}));
    EXPECT_TRUE(log::Contains("Picture endless cannot be drawn: it takes too long"));
    log::Clear();
}

}  // namespace
}  // namespace engine
