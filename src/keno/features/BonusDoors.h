// Two doors that close over the table before free games, to say how many there are, and again after them, to
// say what they won. Each run ends while the doors are shut, so that the table changes unseen; then they open
// on their own.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace casino::keno {

class BonusDoors : public engine::Component {
public:
    engine::Routine PlayFirst(int freeGames);
    engine::Routine PlayFinal(int winnings);

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    // Shuts the doors, shows the plaque, and lasts `seconds` from the first move.
    engine::Routine Play(std::string picture, engine::Ref<engine::SceneObject> plaque, float slide,
                         float seconds);
    void Open();

    engine::Ref<engine::SceneObject> doors, panelLeft, panelRight;
    engine::Ref<engine::SceneObject> firstPlaque, finalPlaque, zeroPlaque;
    engine::Ref<engine::Label> countLabel, winLabel;
    std::string firstSplash, finalSplash, finalZeroSplash;
    std::string closeSound, openSound;
};

}  // namespace casino::keno
