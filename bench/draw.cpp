// uses: engine
// How long drawing takes at 1280 x 720 without a graphics card. The goals: a full table in 4 ms, the first
// picture within 0.3 s, a changed number in 0.1 ms, an overstuffed drawing in 0.1 s.
#include <benchmark/benchmark.h>

#include "engine/draw/Drawing.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/Painter.h"
#include "engine/draw/TextBlock.h"
#include "engine/draw/Window.h"

namespace {

using namespace engine;

constexpr std::string_view background =
    R"svg(<svg xmlns="http://www.w3.org/2000/svg" width="1280" height="720">
  <defs><radialGradient id="a" cx="640" cy="230" r="880" gradientUnits="userSpaceOnUse">
    <stop offset="0" stop-color="#196571"/><stop offset="1" stop-color="#07252e"/></radialGradient></defs>
  <rect width="1280" height="720" fill="url(#a)"/></svg>)svg";
constexpr std::string_view spot =
    R"svg(<svg xmlns="http://www.w3.org/2000/svg" width="64" height="48" data-slice="16 16 16 16">
  <rect width="64" height="48" rx="12" fill="#0b2b33"/><rect width="64" height="44" rx="12" fill="#2b7380"/></svg>)svg";
constexpr std::string_view ball = R"svg(<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64">
  <circle cx="32" cy="32" r="31" fill="#fbc24a"/><circle cx="32" cy="32" r="24" fill="none" stroke="#8a4a08"/></svg>)svg";

std::optional<std::vector<std::byte>> LoadDrawing(std::string_view path) {
    const std::string_view text = path == "pictures/background.svg" ? background
                                  : path == "pictures/spot.svg"     ? spot
                                                                    : ball;
    const auto bytes = std::as_bytes(std::span(text));
    return std::vector<std::byte>(bytes.begin(), bytes.end());
}

// 400 spots and 100 balls on a background, with 150 numbers.
struct Table {
    Window window{{}};
    Look look;
    Fonts fonts{look};
    Pictures pictures{LoadDrawing};
    Painter painter{window, pictures, fonts};
    PictureRef backgroundPicture = pictures.Get("background"), spotPicture = pictures.Get("spot"),
               ballPicture = pictures.Get("ball");
    std::vector<TextBlock> numbers{150};

    Table() {
        for (size_t index = 0; index < numbers.size(); ++index) {
            numbers[index].SetText(std::to_string(index));
            numbers[index].SetStyle({.size = 22, .outline = 1});
        }
    }

    // Where the spots lie: 25 columns and 16 rows that fill the screen.
    static Rect Place(int index) { return {index % 25 * 51.0f, static_cast<float>(index / 25) * 45, 50, 44}; }

    void Draw(float zoom, float turn, Color tint) {
        painter.Begin();
        painter.DrawPicture(backgroundPicture, {0, 0, 1280, 720});
        const auto draw = [&](const PictureRef& picture, const Rect& place) {
            if (zoom != 1 || turn != 0)
                painter.SetTransform(Matrix::Translation(place.Centre()) * Matrix::Rotation(turn) *
                                     Matrix::Scaling({zoom, zoom}) * Matrix::Translation(-place.Centre()));
            painter.DrawPicture(picture, place, {.tint = tint});
        };
        for (int index = 0; index < 400; ++index) draw(spotPicture, Place(index));
        for (int index = 0; index < 100; ++index) draw(ballPicture, Place(index * 4));
        painter.SetTransform({});
        for (size_t index = 0; index < numbers.size(); ++index)
            painter.DrawText(numbers[index], Place(static_cast<int>(index) * 2));
        painter.Finish();
    }
};

void FullTable(benchmark::State& state) {
    Table table;
    for (auto _ : state) table.Draw(1, 0, white);
}
void FullTableTinted(benchmark::State& state) {
    Table table;
    for (auto _ : state) table.Draw(1, 0, {200, 220, 255, 200});
}
void FullTableGrowing(benchmark::State& state) {
    Table table;
    int frame = 0;
    for (auto _ : state) table.Draw(0.8f + static_cast<float>(++frame % 100) * 0.004f, 0, white);
}
void FullTableTurning(benchmark::State& state) {
    Table table;
    float turn = 0;
    for (auto _ : state) table.Draw(1, turn += 3, white);
}
BENCHMARK(FullTable)->Unit(benchmark::kMillisecond);
BENCHMARK(FullTableTinted)->Unit(benchmark::kMillisecond);
BENCHMARK(FullTableGrowing)->Unit(benchmark::kMillisecond);
BENCHMARK(FullTableTurning)->Unit(benchmark::kMillisecond);

void FirstPicture(benchmark::State& state) {
    for (auto _ : state) Table().Draw(1, 0, white);
}
BENCHMARK(FirstPicture)->Unit(benchmark::kMillisecond);

// Nearly all of its 1.8 MB is one gradient, which 9,000 shapes use.
void OverstuffedDrawing(benchmark::State& state) {
    std::string drawing = "<svg width='40' height='40'><linearGradient id='a'><stop style='";
    for (int part = 0; part < 180'000; ++part) drawing += "offset:0;";
    drawing += "'/></linearGradient><g fill='url(#a)' stroke='url(#a)'>";
    for (int shape = 0; shape < 9'000; ++shape) drawing += "<circle r='1'/>";
    drawing += "</g></svg>";
    for (auto _ : state) benchmark::DoNotOptimize(Drawing(drawing).Rasterise(40, 40));
}
BENCHMARK(OverstuffedDrawing)->Unit(benchmark::kMillisecond);

// Credits that roll up: another number each frame.
void ChangedNumber(benchmark::State& state, const TextStyle& style) {
    Table table;
    TextBlock text;
    text.SetStyle(style);
    int credits = 100'000;
    table.painter.Begin();
    for (auto _ : state) {
        text.SetText(std::to_string(credits += 7));
        table.painter.DrawText(text, {100, 100, 200, 60});
    }
}
BENCHMARK_CAPTURE(ChangedNumber, plain, TextStyle{})->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangedNumber, outlined, TextStyle{.size = 40, .outline = 3})
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangedNumber, shrunk, TextStyle{.size = 80, .minSize = 10})->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangedNumber, bigWin,
                  TextStyle{
                      .size = 96, .outline = 4, .shadow = {0, 6}, .shadowBlur = 8, .shadowColor = black})
    ->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
