// The menu of the redesigned lobby and its games. The lobby has buttons of its own that open it; in a game
// the menu brings one along, and offers the way home in place of the settings.
#pragma once

#include "panels/menus/CornerMenu.h"

namespace casino {

class BurgerMenu : public CornerMenu {
public:
    static inline engine::Ref<BurgerMenu> instance;

    void Open() override;
    // Opens the menu with the player's details unfolded.
    void OpenUser();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void Disappear() override;
    bool HasButton() const override;

private:
    void LoginChanged();
    void ShowEntries();
    void UpdateColors();

    engine::Ref<engine::Button> homeBtn, settingsBtn, logoutBtn;
    engine::Ref<engine::SceneObject> user, userContent, bigHitContent;
    engine::Ref<engine::SceneObject> contentObject;  // its children are the entries
    std::vector<engine::Color> colors;               // for the visible entries, in turn
};

}  // namespace casino
