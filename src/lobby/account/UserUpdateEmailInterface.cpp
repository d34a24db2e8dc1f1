#include "lobby/account/UserUpdateEmailInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/TextField.h"
#include "foundation/dialogs/AlertPanel.h"
#include "lobby/account/LoginInterface.h"
#include "lobby/account/UserLoginInterface.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(UserUpdateEmailInterface);

void UserUpdateEmailInterface::Describe(engine::Fields& fields) {
    AccountForm::Describe(fields);
    fields("updatedEmailField", updatedEmailField)("currentEmailLabel", currentEmailLabel);
    fields("signOutBtn", signOutBtn);
}

void UserUpdateEmailInterface::OnEnable() {
    AccountForm::OnEnable();
    engine::ForeignText::Show(*currentEmailLabel, APIInterface::GetLoginCredentials().username);
    Listen(submitBtn->OnClick, &UserUpdateEmailInterface::ConfirmPressed);
    // Until the address is confirmed, the question about it and this form are all that can be reached.
    Listen(signOutBtn->OnClick, APIInterface::AttemptLogout);
    Listen(UserAPI::onEmailChanged, &UserUpdateEmailInterface::OnEmailChanged);
    StartAt(updatedEmailField);
}

void UserUpdateEmailInterface::ConfirmPressed() {
    const std::string email = TextIn(*updatedEmailField);
    if (LoginInterface::IsEmailInvalid(email))
        return Fail("Please enter a valid email address.", updatedEmailField);
    if (email == APIInterface::GetLoginCredentials().username)
        return Fail("Please enter a different email address.", updatedEmailField);
    AwaitService("Communicating with Lumora...");
    UserAPI::UpdateUserEmail(email);
}

void UserUpdateEmailInterface::OnEmailChanged(const SuccessValidationResponse& reply) {
    if (!IsAwaitingService()) return;
    if (reply.requestFailed) return Fail("The service did not answer. Please try again.");
    if (!reply.success) {
        if (AlertPanel::instance) AlertPanel::instance->EmailAlreadyInUse();
        return AccountForm::Close();
    }
    UserLoginInterface::SetLastLoginUsername(TextIn(*updatedEmailField));
    if (AlertPanel::instance)
        AlertPanel::instance->Ask("Your email has been updated successfully.", {.showCancel = false},
                                  [form = engine::Ref(this)] {
                                      if (form) form->Close();
                                  });
}

// The service may find the address confirmed by now.
void UserUpdateEmailInterface::Close() {
    if (!APIInterface::GetUser().UserConfirmedEmail() && AlertPanel::instance)
        AlertPanel::instance->WaitForEmailConfirmation();
    else
        UserAPI::PostUserDetailsRequest();
    AccountForm::Close();
}

}  // namespace casino
