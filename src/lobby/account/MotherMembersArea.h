// Who is playing, at the top of the lobby: for a member the name, the ways to their pages and signing out,
// for a guest the ways to sign in.
#pragma once

#include "lobby/account/MotherLoggedInArea.h"

namespace engine {
class Button;
class Label;
class ListLayout;
class Picture;
}  // namespace engine

namespace casino {

class DialogPanel;

class MotherMembersArea : public MotherLoggedInArea {
public:
    static inline engine::Ref<MotherMembersArea> instance;

    void OpenSignInSelection();
    // False when it was not open.
    bool HideLoginInterface();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void UpdateUI() override;

private:
    void LoginWithEmailPressed();
    void LoginWithFacebookPressed();
    void SignUpPressed();
    void ContinueAsGuest();

    engine::Ref<engine::SceneObject> loggedInUi, loggedOutUi, loginSelection;
    engine::Ref<engine::Button> loginBtn, joinBtn, loginEmailBtn, loginFacebookBtn, signUpBtn, playAsGuestBtn,
        logoutButton, photoBtn;
    engine::Ref<DialogPanel> memberPages;
    engine::Ref<engine::Picture> userImg;
    engine::Ref<engine::ListLayout> choices;  // in the selection, which is as high as they are
    engine::Ref<engine::Label> nameText, levelText;
};

}  // namespace casino
