// The lobby. Its home view invites the player to a game; behind it lie the list of all games, the players'
// club and the games for gold members. The rest of the app sends the player to its forms through LobbyForms.
#pragma once

#include <array>

#include "engine/core/Component.h"
#include "foundation/ports/LobbyForms.h"
#include "webclient/FacebookLoginSystem.h"

namespace engine {
class Button;
}

namespace casino {

class Mother : public engine::Component, public LobbyForms {
public:
    // None is the home view.
    enum class MenuTab : uint8_t { Games, Club, Gold, None };

    static inline engine::Ref<Mother> instance;

    MenuTab ActiveMenuTab() const { return activeMenuTab; }
    virtual void ChangeMenuTab(MenuTab tab);
    void OpenGamesTab() { ChangeMenuTab(MenuTab::Games); }

    // The club's page where points become gold membership.
    virtual void ShowRedeemables();

    void OpenLoginInterface(LoginInterfaceType type) override;
    bool IsOpen(LoginInterfaceType type) const override;
    void CloseLoginInterfaces();
    void OpenSignInSelection() override;
    void OpenPhotoCrop() override;

    void LoginWithFacebook();
    // Somebody has signed in with Facebook and has no account yet.
    void RegisterFacebookAccount(const FacebookLoginSystem::FacebookUser& user);
    void EnableRaycastBlockPanel(bool isBlocking) { raycastBlockPanel->SetActive(isBlocking); }

    // The list of games is complete: the lobby can be shown.
    void GameItemsInitialised();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override;

    // A member has signed in, or out.
    virtual void LoginChange();
    // Answers Escape and the device's back button. Returns false when nothing was open.
    bool CloseWhatIsOpen();

    bool isReady = false;

private:
    struct Tab {
        engine::Ref<engine::Button> button;
        engine::Ref<engine::SceneObject> panel;
    };

    std::array<engine::Ref<engine::SceneObject>, 3> Forms() const;

    std::array<Tab, 3> tabs;  // in the order of MenuTab
    engine::Ref<engine::SceneObject> home;
    MenuTab activeMenuTab = MenuTab::None;
    int member = 0;  // who is signed in

    engine::Ref<engine::SceneObject> loginInterface, signUpInterface, updateEmailInterface;
    engine::Ref<engine::SceneObject> raycastBlockPanel;
};

// On a phone every page covers the home view, and a button leads back there.
class MobileMother : public Mother {
public:
    void ChangeMenuTab(MenuTab tab) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void LoginChange() override;

private:
    engine::Ref<engine::Button> backBtn;
};

// A tablet has room for the games beside everything else: they are its home view.
class TabletMother : public Mother {
public:
    void ChangeMenuTab(MenuTab tab) override;

protected:
    void LoginChange() override;
};

// The keno tablet's lobby.
class KenoTabletMother : public TabletMother {};

}  // namespace casino
