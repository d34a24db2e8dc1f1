// Takes the player from a family's menu to one of its tables, or back to the lobby.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "foundation/catalogue/Game.h"

namespace casino::keno {

class OBSceneManagement : public engine::Component {
public:
    static inline engine::Ref<OBSceneManagement> instance;

    Game game = Game::Null;

    // Choosing the table that is being played only closes the menu.
    void LoadScene(const std::string& scene);
    void LoadMother();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnEnable() override;

private:
    std::vector<engine::Ref<engine::Button>> tableButtons;
    std::vector<std::string> tableScenes;  // one for each button
    engine::Ref<engine::Button> lobbyButton;
};

}  // namespace casino::keno
