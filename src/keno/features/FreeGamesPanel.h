// Lies over the buttons of the play bar during free games: how many are played, how many are left, and what
// they have won.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace casino::keno {

class FreeGamesPanel : public engine::Component {
public:
    // Until it is hidden, the play bar counts wins here.
    void Show(int freeGames);
    void Hide();
    void UpdateRoundCount(int completed, int remaining);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::SceneObject> bonusGroup;
    engine::Ref<engine::Label> bonusWinLabel, bonusCompletedLabel, bonusRemainingLabel;
};

}  // namespace casino::keno
