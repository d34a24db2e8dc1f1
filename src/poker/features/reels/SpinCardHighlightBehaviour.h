// The pay lines that lie over a grid, and the markers at their ends. It draws any number of lines plainly, or
// one winning line with its cards framed and all others in the shade.
#pragma once

#include <optional>
#include <vector>

#include "engine/draw/Painter.h"
#include "poker/features/reels/SpinReelSpindleController.h"
#include "poker/framework/lines/LineGame.h"

namespace casino::poker {

class SpinCardHighlightBehaviour : public engine::Component {
public:
    enum class End { Left, Right };

    engine::Color ColorOf(int line) const { return lineColors.at(line); }
    // The marker at that end of the line: a copy of the template, with all that the scene has put into it.
    engine::SceneObject& GetMarker(int line, End end) const;

    // Shows the bet on the line's markers.
    void SetBet(int line, int coins);
    void ShowBetLine(int line, bool isShown = true) { lines.at(line).isDrawn = isShown; }
    // Shows the winning line in place of all others.
    void ShowWinLine(const HandMask& mask);
    void HideAll();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnFrame() override;
    void OnDraw(engine::Painter& painter, engine::Vec2 size) override;

private:
    struct Line {
        std::vector<engine::Vec2> points;                       // from end to end
        std::vector<engine::Ref<engine::SceneObject>> markers;  // the left one first
        bool isDrawn = false;
    };

    std::vector<int> LinesFromTheTop(End end) const;
    void LayLines();
    void AddMarkers(const engine::SceneObject& pattern, End end);
    void SetMarkersLit(int line, bool isLit) const;
    engine::Rect PlaceOfCard(int row, int column) const;
    engine::Rect PlaceOf(int line, int column) const {
        return PlaceOfCard(game->GetRow(line, column), column);
    }
    void DrawLine(engine::Painter& painter, int line, float width) const;
    void DrawWin(engine::Painter& painter, engine::Vec2 size) const;

    engine::Ref<LineGame> game;
    engine::Ref<SpinReelSpindleController> reels;  // as large as this, and in the same place
    // The inactive templates of the markers. Each has a "Face" to tint, with a "Light" and a "Number", and
    // may have a "Stake".
    engine::Ref<engine::SceneObject> leftMarker, rightMarker;
    std::vector<engine::Color> lineColors;
    bool hidesUnbetMarkers = false;  // else they are grey
    float lineWidth = 5;

    engine::PictureRef stroke, joint, frame;
    std::vector<Line> lines;
    std::optional<HandMask> win;
    double winBegan = 0;
    bool isFlashOn = false;
};

}  // namespace casino::poker
