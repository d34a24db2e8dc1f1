#include "poker/features/reels/SpinReelController.h"

#include <numeric>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/Painter.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(SpinReelController);

namespace {

constexpr int cardsInATurn = 18;
constexpr engine::Color restingShade{255, 255, 255, 70};

}  // namespace

void SpinReelController::Describe(engine::Fields& fields) {
    fields("card", cardSize)("faces", faces)("back", backName)("cover", coverName);
    fields("ground", ground)("ease", ease)("coverSeconds", coverSeconds);
}

void SpinReelController::OnWake() {
    back = engine::ThePictures().Get(backName);
    cover = coverName.empty() ? back : engine::ThePictures().Get(coverName);
    shade = engine::ThePictures().Get("reels/shade");
}

void SpinReelController::Show(const Column& newCards) {
    turning.Stop();
    cards = newCards;
}

void SpinReelController::SpinStart(const Column& newCards, float seconds) {
    std::array<int, cardsInPack> fillers;
    std::iota(fillers.begin(), fillers.end(), 0);
    engine::TheDecorRandom().Shuffle(std::span<int>(fillers));
    strip.assign(fillers.begin(), fillers.begin() + cardsInATurn + rows);
    std::ranges::copy(newCards, strip.begin());
    // What lay under the covers was never seen there.
    strip[cardsInATurn + 1] = cards[1];
    if (covered < 1 || cards[1] == faceDown) std::ranges::copy(cards, strip.begin() + cardsInATurn);

    Show(newCards);
    topOfWindow = cardsInATurn;
    const auto roll = [this](float part) { topOfWindow = cardsInATurn * (1 - part); };
    turning = engine::Animate(*this, engine::TweenProperty::Position, seconds, roll).Ease(ease);
}

void SpinReelController::SetCovered(bool isCovered, bool atOnce) {
    covering.Stop();
    underCovers.reset();
    const float target = isCovered ? 1 : 0;
    if (atOnce) covered = target;
    if (covered == target) return;
    if (isCovered) underCovers = cards;
    const auto slide = [this, from = covered, target](float part) {
        covered = part == 1 ? target : engine::Lerp(from, target, part);
    };
    covering = engine::Animate(*this, engine::TweenProperty::Fill, coverSeconds, slide)
                   .Ease(engine::Ease::InOutQuad);
}

engine::Rect SpinReelController::PlaceOf(float row) const {
    const engine::Vec2 cell{Object().Size().x, Object().Size().y / rows}, margin = (cell - cardSize) / 2;
    return {margin.x, margin.y + row * cell.y, cardSize.x, cardSize.y};
}

engine::PictureRef SpinReelController::FaceOf(int code) const {
    if (code == faceDown) return back;
    return engine::ThePictures().Get(
        CardFace(Card(code), faces, BettingSystem::instance->doesUseWildcards()));
}

void SpinReelController::DrawCard(engine::Painter& painter, int row, const engine::Rect& place,
                                  engine::Color tint) const {
    painter.DrawPicture(FaceOf(cards.at(row)), place, {.tint = tint});
}

void SpinReelController::OnDraw(engine::Painter& painter, engine::Vec2 size) {
    // One per frame, so that the first turn does not meet a whole pack of new faces.
    if (preparedFaces < cardsInPack) painter.PreparePicture(FaceOf(preparedFaces++), PlaceOf(0), {});

    painter.PushClip({0, 0, size.x, size.y});
    painter.FillRect({0, 0, size.x, size.y}, ground);
    if (IsSpinning()) {
        const int first = static_cast<int>(topOfWindow);
        for (int index = first; index <= first + rows && index < std::ssize(strip); ++index)
            painter.DrawPicture(FaceOf(strip[index]), PlaceOf(index - topOfWindow));
    } else {
        for (int row = 0; row < rows; ++row) DrawCard(painter, row, PlaceOf(row), engine::white);
    }
    const engine::Color tint = IsSpinning() ? engine::white : restingShade;
    const float depth = size.y / 8;
    painter.DrawPicture(shade, {0, 0, size.x, depth}, {.tint = tint});
    painter.DrawPicture(shade, {0, size.y - depth, size.x, depth}, {.tint = tint, .mirrorY = true});
    DrawCovers(painter, size);
    painter.PopClip();
}

void SpinReelController::DrawCovers(engine::Painter& painter, engine::Vec2 size) const {
    if (covered == 0) return;
    const float height = size.y / rows;
    for (const int row : {0, rows - 1}) {
        const float outwards = row == 0 ? covered - 1 : 1 - covered;
        if (covered == 1 || underCovers) painter.FillRect({0, row * height, size.x, height}, ground);
        if (covered < 1 && underCovers) painter.DrawPicture(FaceOf((*underCovers)[row]), PlaceOf(row));
        // A cover of its own fills the cell, and the lower one is the upper one's mirror image.
        if (coverName.empty())
            painter.DrawPicture(cover, PlaceOf(row + outwards));
        else
            painter.DrawPicture(cover, {0, (row + outwards) * height, size.x, height}, {.mirrorY = row > 0});
    }
}

}  // namespace casino::poker
