// One column of a grid: a strip of cards that runs down behind a window three cards high, and two covers that
// slide over the outer rows. It only shows the cards: the packs decide them.
#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/draw/Pictures.h"
#include "poker/framework/views/CardSpriteAtlasBinding.h"

namespace casino::poker {

class SpinReelController : public engine::Component {
public:
    static constexpr int rows = 3, faceDown = -1;
    // Evaluation codes, from the top down.
    using Column = std::array<int, rows>;

    // What shows when it rests, or will when it has stopped.
    const Column& GetCards() const { return cards; }
    // Show and SpinStop both end a turn that is under way.
    void Show(const Column& newCards);
    void SpinStop() { turning.Complete(); }
    void SpinStart(const Column& newCards, float seconds);
    bool IsSpinning() const { return turning.IsRunning(); }

    void SetCovered(bool isCovered, bool atOnce);
    bool IsCoverMoving() const { return covering.IsRunning(); }
    bool AreAllCardsInView() const { return covered == 0 && !IsSpinning(); }

    // Draws one of the cards at rest once more, for callers that lay something between it and its neighbours.
    void DrawCard(engine::Painter& painter, int row, const engine::Rect& place, engine::Color tint) const;
    // In the reel's own rectangle; fractional rows lie between the places.
    engine::Rect PlaceOf(float row) const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnDraw(engine::Painter& painter, engine::Vec2 size) override;

private:
    engine::PictureRef FaceOf(int code) const;
    void DrawCovers(engine::Painter& painter, engine::Vec2 size) const;

    engine::Vec2 cardSize;
    CardType faces = CardType::Main;
    std::string backName, coverName;
    engine::Color ground = engine::black;  // between the cards
    engine::Ease ease = engine::Ease::OutSine;
    float coverSeconds = 0.12f;

    engine::PictureRef back, cover, shade;
    Column cards{faceDown, faceDown, faceDown};
    std::vector<int> strip;  // of a turn, from the top down: the new cards, fillers, the old ones
    float topOfWindow = 0;   // on the strip
    float covered = 1;
    std::optional<Column> underCovers;  // the last round's cards stand still until the covers have shut
    engine::Tween turning, covering;
    int preparedFaces = 0;
};

}  // namespace casino::poker
