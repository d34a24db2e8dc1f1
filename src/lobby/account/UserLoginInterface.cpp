#include "lobby/account/UserLoginInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "lobby/Mother.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(UserLoginInterface);

std::string UserLoginInterface::LastLoginUsername() {
    return engine::ThePreferences().GetText(Persistence::lastLoginKey);
}
void UserLoginInterface::SetLastLoginUsername(const std::string& name) {
    engine::ThePreferences().SetText(Persistence::lastLoginKey, name);
}

void UserLoginInterface::Describe(engine::Fields& fields) {
    AccountForm::Describe(fields);
    fields("emailField", emailField)("passwordField", passwordField)("signUpBtn", signUpBtn);
}

void UserLoginInterface::OnEnable() {
    AccountForm::OnEnable();
    Listen(submitBtn->OnClick, &UserLoginInterface::Login);
    Listen(signUpBtn->OnClick,
           [] { Mother::instance->OpenLoginInterface(LobbyForms::LoginInterfaceType::SignUp); });
    Listen(UserAPI::onLogin, &UserLoginInterface::LoginSuccess);
    Listen(UserAPI::onLoginFailed, [this](const std::string& error) {
        if (IsAwaitingService()) LoginAttemptFailed(error, LoginInterface::Field::Password);
    });
    const std::string name = LastLoginUsername();
    emailField->SetText(name);
    StartAt(name.empty() ? emailField : passwordField);
}

void UserLoginInterface::Login() {
    SetLastLoginUsername({});
    AwaitService("Attempting to log in...");
    const auto logIn = [this] {
        LoginInterface::Login(TextIn(*emailField), passwordField->Text(),
                              [this](const std::string& error, LoginInterface::Field field) {
                                  LoginAttemptFailed(error, field);
                              });
    };
    Connection::LookAgain(logIn, this);
}

// The lobby closes the form.
void UserLoginInterface::LoginSuccess() {
    if (IsAwaitingService()) SetLastLoginUsername(TextIn(*emailField));
}

// Many write their password anew even when it was only the service that did not answer.
void UserLoginInterface::LoginAttemptFailed(const std::string& error, LoginInterface::Field field) {
    Fail(error.empty() ? "Log in failed" : "Log in failed: " + error,
         field == LoginInterface::Field::Email ? emailField : passwordField);
}

}  // namespace casino
