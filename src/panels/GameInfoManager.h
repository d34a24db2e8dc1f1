// The panel about a game: its title, its title card, and what the operator says about it. That text is kept
// on the device, and requested again on every visit.
#pragma once

#include <string>

#include "foundation/catalogue/Game.h"
#include "foundation/dialogs/DialogPanel.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino {

class GameInfoManager : public DialogPanel {
public:
    static inline engine::Ref<GameInfoManager> instance;

    void Open() override;
    void Close() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnStart() override;

private:
    int GetGameIdentifier() const;
    std::string GetSaveKey() const { return "gameInfo" + std::to_string(GetGameIdentifier()); }
    void SetupBaseValues();
    void GetDescription(bool forceUpdate);
    void OnDescription(int gameId, const std::string& text);
    void SetDescription(const std::string& text);
    void FindGameInCasinoPressed();

    Game game = Game::Null;  // unless the scene names one, that of its GameMenu
    engine::Ref<engine::Label> gameTitle, descriptionText;
    engine::Ref<engine::Picture> glassImage;
    engine::Ref<engine::Button> findButton;
};

}  // namespace casino
