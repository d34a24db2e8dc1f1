// The menu of the redesigned lobby and its games. The lobby opens it by buttons of its own; in a game it
// brings one along, and offers the way home in place of the settings.
#pragma once

#include "foundation/dialogs/SlidingPanel.h"

namespace casino {

class BurgerMenu : public SlidingPanel {
public:
    static inline engine::Ref<BurgerMenu> instance;

    void Open() override;
    // With the player's details unfolded.
    void OpenUser();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void Disappear() override;

private:
    void BurgerPressed();
    void LoginChanged();
    void ShowEntries();
    void UpdateColors();

    engine::Ref<engine::Button> burgerBtn, homeBtn, settingsBtn, logoutBtn;
    engine::Ref<engine::SceneObject> user, userContent, bigHitContent;
    engine::Ref<engine::SceneObject> contentObject;  // its children are the entries
    std::vector<engine::Color> colors;               // for the entries that show, by turns
};

}  // namespace casino
