// One number of hands in the game menu: its tab, and the page of buttons that the tab shows.
#pragma once

#include <vector>

#include "foundation/widgets/CoreButtonState.h"
#include "poker/framework/menu/GameMenuButton.h"

namespace casino {

struct GameMenuTab : engine::Component {
    int iIndex = 0;
    std::vector<engine::Ref<GameMenuButton>> buttonsGame;

    // The page is a copy of the one given, whose first child is the template of its buttons.
    void Initialise(int index, int hands, const std::vector<GameType>& types,
                    const engine::SceneObject& pageTemplate);
    void Show(bool isChosen) const;

protected:
    void OnEnable() override;

private:
    engine::Ref<engine::SceneObject> page;
};

}  // namespace casino
