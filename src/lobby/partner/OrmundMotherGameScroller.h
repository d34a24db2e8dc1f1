// One strip of the partner's lobby, four games wide. Two arrows move it by a game; its frame then lights up
// for a moment, and one game stands out.
#pragma once

#include <vector>

#include "engine/core/Tween.h"
#include "lobby/games/MotherGameItem.h"

namespace engine {
class Button;
}

namespace casino {

class OrmundMotherGameScroller : public engine::Component {
public:
    // Back to its first game.
    void Reset();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;

private:
    bool Takes(Game game) const;
    int MaxIndex() const;
    void StepBy(int direction);
    void UpdateArrows() const;
    engine::Routine ShowBorderStrip();
    void HighlightNextGame(int index);
    void ClearHighlightedGame(bool instant);

    std::vector<Game> listed;  // if empty, the games that no strip beside it lists
    float step = 411;
    engine::Ref<MotherGameItem> item;  // the template
    engine::Ref<engine::SceneObject> contentRect, borderStrip;
    engine::Ref<engine::Button> buttonLeft, buttonRight;

    std::vector<engine::Ref<engine::SceneObject>> games;
    engine::Ref<engine::SceneObject> highlightedGame;
    int currentIndex = 0;
    engine::RunningRoutine border;
};

}  // namespace casino
