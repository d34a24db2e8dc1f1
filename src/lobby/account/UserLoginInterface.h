// The lobby's sign-in form.
#pragma once

#include "lobby/account/AccountForm.h"
#include "lobby/account/LoginInterface.h"

namespace casino {

class UserLoginInterface : public AccountForm {
public:
    // Whoever signed in last, offered when the form opens.
    static std::string LastLoginUsername();
    static void SetLastLoginUsername(const std::string& name);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Login();
    void LoginSuccess();
    void LoginAttemptFailed(const std::string& error, LoginInterface::Field field);

    engine::Ref<engine::TextField> emailField, passwordField;
    engine::Ref<engine::Button> signUpBtn;
};

}  // namespace casino
