// The menu of a poker game, over its table: a tab for each number of hands in the game's catalogue row, and a
// button for each game type that the table has pay tables for. Players who come from the lobby find it open.
#pragma once

#include <vector>

#include "foundation/Instance.h"
#include "foundation/catalogue/Game.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/menu/GameMenuTab.h"
#include "poker/framework/menu/ReturnToGameInfo.h"

namespace engine {
class Button;
class Label;
class Picture;
}  // namespace engine

namespace casino::poker {

class GameSelectMenu : public BusListener {
public:
    static inline engine::Ref<GameSelectMenu> instance;

    bool IsOpen() const { return panelMenuInterface->IsSwitchedOn(); }
    void Open();
    void Close();
    void ReturnToGame();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    void SetupButtons();
    // The tab and the button chosen last, or the first one in place of any that no longer exists.
    ReturnToGameInfo LastActiveSelection() const;
    void SetActiveTab(int tab) const;
    void OnHandsTabPressed(const GameMenuTab& tab) { SetActiveTab(tab.iIndex); }
    // Chooses the tab and the button of the new pay table: custom pays can change the game type too.
    void FollowPaytable(GameFamily family);
    void SetReturnToGame(const ReturnToGameInfo& selection);

    void AcceptClicks(bool areAccepted);
    void MenuButtonClicked(const GameMenuButton& button);
    engine::Routine PollNetwork(int hands, GameType type);
    void OnPollConnectionComplete(bool success, int hands, GameType type);

    engine::Ref<engine::SceneObject> panelMenuInterface, tabTemplate, pageTemplate, hint;
    engine::Ref<engine::Picture> gameMenuGlass;
    engine::Ref<engine::Label> gameTitle;
    engine::Ref<engine::Button> returnButton, lmLogo;

    Game game = Game::Null;
    std::vector<engine::Ref<GameMenuTab>> gameTypeTabs;
    bool buttonClicksAccepted = true;
};

}  // namespace casino::poker
