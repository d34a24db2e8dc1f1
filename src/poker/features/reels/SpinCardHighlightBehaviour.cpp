#include "poker/features/reels/SpinCardHighlightBehaviour.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/SceneObject.h"
#include "engine/core/World.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

REGISTER_COMPONENT(SpinCardHighlightBehaviour);

namespace {

constexpr double flashSeconds = 0.3;
constexpr engine::Color unbetMarker{128, 128, 128}, lineEdge{12, 10, 20}, shadeOverOthers{6, 6, 16, 165},
    idleCardOfLine{176, 180, 196}, idleCardOverLine{176, 180, 196, 140}, cardOverLines{255, 255, 255, 160},
    cardOverManyLines{255, 255, 255, 195};
// The share of a row's height over which the lines that begin in it are spread.
constexpr float lineSpread = 0.5f;

}  // namespace

void SpinCardHighlightBehaviour::Describe(engine::Fields& fields) {
    fields("game", game)("reels", reels)("leftMarker", leftMarker)("rightMarker", rightMarker);
    fields("lineColors", lineColors)("hidesUnbetMarkers", hidesUnbetMarkers)("lineWidth", lineWidth);
}

void SpinCardHighlightBehaviour::OnWake() {
    if (std::ssize(lineColors) < game->CountLines()) throw engine::FieldError("each line needs a colour");
    stroke = engine::ThePictures().Get("reels/stroke");
    joint = engine::ThePictures().Get("reels/joint");
    frame = engine::ThePictures().Get("reels/frame");
    LayLines();
    AddMarkers(*leftMarker, End::Left);
    if (rightMarker) AddMarkers(*rightMarker, End::Right);
}

// The lines in the order in which they do not cross as they leave that end.
std::vector<int> SpinCardHighlightBehaviour::LinesFromTheTop(End end) const {
    std::vector<int> order(game->CountLines());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::sort(order, {}, [&](int line) {
        std::array<int, cardsInHand> rows;
        for (int step = 0; step < cardsInHand; ++step)
            rows[step] = game->GetRow(line, end == End::Left ? step : cardsInHand - 1 - step);
        return rows;
    });
    return order;
}

engine::Rect SpinCardHighlightBehaviour::PlaceOfCard(int row, int column) const {
    engine::Rect place = reels->GetReel(column).PlaceOf(row);
    place.x += column * Object().Size().x / cardsInHand;
    return place;
}

// Lines that begin in the same row keep their distance all the way.
void SpinCardHighlightBehaviour::LayLines() {
    lines.resize(game->CountLines());
    const std::vector<int> order = LinesFromTheTop(End::Left);
    const auto firstRow = [this](int line) { return game->GetRow(line, 0); };
    for (const int line : order) {
        const auto alike = std::ranges::equal_range(order, firstRow(line), {}, firstRow);
        const float share = (std::ranges::find(alike, line) - alike.begin() + 0.5f) / std::ssize(alike);
        const float offset = (share - 0.5f) * lineSpread * Object().Size().y / SpinReelController::rows;
        for (int column = 0; column < cardsInHand; ++column)
            lines[line].points.push_back(PlaceOf(line, column).Centre() + engine::Vec2{0, offset});
        if (!rightMarker) lines[line].points.push_back({Object().Size().x, lines[line].points.back().y});
    }
}

void SpinCardHighlightBehaviour::AddMarkers(const engine::SceneObject& pattern, End end) {
    const float pitch = Object().Size().y / game->CountLines();
    float middle = pitch / 2;
    for (const int line : LinesFromTheTop(end)) {
        engine::SceneObject& marker = pattern.Copy();
        marker.name = (end == End::Left ? "Left" : "Right") + std::to_string(line + 1);
        marker.at.y = middle - marker.Size().y / 2;
        marker.Need("Number").Need<engine::Label>().SetText(std::to_string(line + 1));
        lines[line].markers.emplace_back(marker);
        std::vector<engine::Vec2>& points = lines[line].points;
        if (end == End::Left)
            points.insert(points.begin(), {{marker.Position().x, middle}, {0, middle}});
        else
            points.insert(points.end(), {{Object().Size().x, middle}, {marker.Position().x, middle}});
        SetBet(line, 0);
        middle += pitch;
    }
}

engine::SceneObject& SpinCardHighlightBehaviour::GetMarker(int line, End end) const {
    return *lines.at(line).markers.at(end == End::Left ? 0 : 1);
}

void SpinCardHighlightBehaviour::SetBet(int line, int coins) {
    for (const auto& marker : lines.at(line).markers) {
        marker->SetActive(coins > 0 || !hidesUnbetMarkers);
        marker->Need("Face").Need<engine::Picture>().style.tint = coins > 0 ? ColorOf(line) : unbetMarker;
        if (engine::SceneObject* stake = marker->Find("Stake")) {
            stake->SetActive(coins > 0);
            stake->Need<engine::Label>().SetText(std::to_string(coins));
        }
    }
}

void SpinCardHighlightBehaviour::ShowWinLine(const HandMask& mask) {
    HideAll();
    win = mask;
    winBegan = engine::TheWorld().Now();
}

void SpinCardHighlightBehaviour::HideAll() {
    for (Line& line : lines) line.isDrawn = false;
    if (win) SetMarkersLit(win->iLine, false);
    win.reset();
    isFlashOn = false;
}

void SpinCardHighlightBehaviour::SetMarkersLit(int line, bool isLit) const {
    for (const auto& marker : lines[line].markers) marker->Need("Light").SetActive(isLit);
}

void SpinCardHighlightBehaviour::OnFrame() {
    if (!win) return;
    const bool isOn = std::fmod(engine::TheWorld().Now() - winBegan, 2 * flashSeconds) < flashSeconds;
    if (std::exchange(isFlashOn, isOn) != isOn) SetMarkersLit(win->iLine, isOn);
}

void SpinCardHighlightBehaviour::OnDraw(engine::Painter& painter, engine::Vec2 size) {
    if (win) return DrawWin(painter, size);
    const auto drawn = std::ranges::count_if(lines, &Line::isDrawn);
    if (drawn == 0) return;
    // Twenty lines would hide the cards, so the cards show through the lines, which get thinner and paler the
    // more of them there are.
    const float crowd = std::clamp((static_cast<float>(drawn) - 9) / 11, 0.0f, 1.0f);
    // The first lines lie on top.
    for (int line = game->CountLines() - 1; line >= 0; --line)
        if (lines[line].isDrawn) DrawLine(painter, line, std::lerp(1.0f, 0.6f, crowd) * lineWidth);
    for (int column = 0; column < cardsInHand; ++column) {
        const SpinReelController& reel = reels->GetReel(column);
        for (int row = 0; row < SpinReelController::rows && reel.AreAllCardsInView(); ++row)
            reel.DrawCard(painter, row, PlaceOfCard(row, column),
                          Lerp(cardOverLines, cardOverManyLines, crowd));
    }
}

// The line passes behind the cards that make the win. It shines through the others, which stay readable.
void SpinCardHighlightBehaviour::DrawWin(engine::Painter& painter, engine::Vec2 size) const {
    const int line = win->iLine;
    const auto drawCard = [&](int column, engine::Color tint) {
        reels->GetReel(column).DrawCard(painter, game->GetRow(line, column), PlaceOf(line, column), tint);
    };
    painter.FillRect({0, 0, size.x, size.y}, shadeOverOthers);
    for (int column = 0; column < cardsInHand; ++column)
        if (!win->Cards[column]) drawCard(column, idleCardOfLine);
    DrawLine(painter, line, 1.6f * lineWidth);
    const engine::Color color = isFlashOn ? ColorOf(line) : Lerp(ColorOf(line), engine::white, 0.55f);
    for (int column = 0; column < cardsInHand; ++column) {
        drawCard(column, win->Cards[column] ? engine::white : idleCardOverLine);
        if (win->Cards[column])
            painter.DrawPicture(frame, PlaceOf(line, column).Grown(3 + lineWidth), {.tint = color});
    }
}

void SpinCardHighlightBehaviour::DrawLine(engine::Painter& painter, int line, float width) const {
    const engine::Matrix toWorld = Object().ToWorld();
    const std::vector<engine::Vec2>& points = lines[line].points;
    for (const auto& [color, half] :
         {std::pair{lineEdge, width / 2 + 1.5f}, std::pair{ColorOf(line), width / 2}}) {
        for (size_t next = 1; next < points.size(); ++next) {
            const engine::Vec2 from = points[next - 1], way = points[next] - from;
            const float degrees = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
            painter.SetTransform(toWorld * engine::Matrix::Translation(from) *
                                 engine::Matrix::Rotation(degrees));
            painter.DrawPicture(stroke, {0, -half, way.Length(), 2 * half}, {.tint = color});
            painter.DrawPicture(joint, {-half, -half, 2 * half, 2 * half}, {.tint = color});
        }
    }
    painter.SetTransform(toWorld);
}

}  // namespace casino::poker
