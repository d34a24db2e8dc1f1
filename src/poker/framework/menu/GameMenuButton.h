// One button of the game menu: a game type, on the number of hands of its tab.
#pragma once

#include "engine/core/Component.h"
#include "foundation/catalogue/GameFamily.h"

namespace engine {
class Label;
}

namespace casino {

struct GameMenuButton : engine::Component {
    int handCount = 0;
    GameType family = GameType::None;
    int tabIndex = 0, buttonIndex = 0;

    void Initialise(int hands, GameType type, int tab, int button);
    void SetButtonActive(bool isChosen) const { highlight->SetActive(isChosen); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::SceneObject> highlight;
    engine::Ref<engine::Label> text;
};

}  // namespace casino
