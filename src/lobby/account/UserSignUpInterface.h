// The lobby's form for a new account. Somebody who comes from Facebook is asked only for what is missing.
#pragma once

#include "lobby/account/AccountForm.h"
#include "lobby/account/LoginInterface.h"
#include "webclient/FacebookLoginSystem.h"

namespace engine {
class Toggle;
}

namespace casino {

class UserSignUpInterface : public AccountForm {
public:
    void SignUpWithFacebook(const FacebookLoginSystem::FacebookUser& user);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void SetFacebookRegistration(bool isSo);
    void SignUp();
    void RegistrationSuccess();
    void SignUpFailed(const std::string& error, LoginInterface::Field field);

    engine::Ref<engine::TextField> firstNameField, lastNameField, emailField, usernameField, passwordField,
        confirmPasswordField, referralField;
    engine::Ref<engine::Toggle> termsToggle;
    engine::Ref<engine::Button> termsBtn, facebookSignInBtn;
    engine::Ref<engine::SceneObject> facebookNote;  // in place of the passwords
    bool isFacebookRegistration = false;
};

}  // namespace casino
