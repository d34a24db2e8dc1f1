#include "lobby/account/UserSignUpInterface.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "foundation/dialogs/AlertPanel.h"
#include "lobby/Mother.h"
#include "lobby/account/UserLoginInterface.h"
#include "services/links/OpenURLHandler.h"
#include "webclient/PublicConstants.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(UserSignUpInterface);

void UserSignUpInterface::Describe(engine::Fields& fields) {
    AccountForm::Describe(fields);
    fields("firstNameField", firstNameField)("lastNameField", lastNameField)("emailField", emailField);
    fields("usernameField", usernameField)("passwordField", passwordField);
    fields("confirmPasswordField", confirmPasswordField)("referralField", referralField);
    fields("termsToggle", termsToggle)("termsBtn", termsBtn);
    fields("facebookSignInBtn", facebookSignInBtn)("facebookNote", facebookNote);
}

void UserSignUpInterface::OnEnable() {
    AccountForm::OnEnable();
    termsToggle->SetOn(false);
    SetFacebookRegistration(false);
    Listen(submitBtn->OnClick, &UserSignUpInterface::SignUp);
    Listen(facebookSignInBtn->OnClick, [] { Mother::instance->LoginWithFacebook(); });
    Listen(termsBtn->OnClick, [] {
        const std::string terms = PublicConstants::GetUrl(PublicConstants::URLType::TermsConditions);
        OpenURLHandler::AttemptOpenURL(terms, false, false, false);
    });
    // Friends can paste the whole link. Sites and messages add other numbers to it.
    Listen(referralField->OnPaste, [this](std::string& text) {
        constexpr std::string_view beforeCode = "?u=";
        const size_t link = text.find(beforeCode), code = link + beforeCode.size();
        if (link == std::string::npos) return;
        referralField->SetText(text.substr(code, text.find_first_not_of("0123456789", code) - code));
        text.clear();
    });
    Listen(UserAPI::onRegistrationSuccess, &UserSignUpInterface::RegistrationSuccess);
    Listen(UserAPI::onRegistrationFailed, [this](const std::string& duplicate) {
        if (IsAwaitingService()) SignUpFailed(duplicate, LoginInterface::Field::None);
    });
    // The form to sign in offers the new member's address next time, unless Facebook is their way in.
    Listen(UserAPI::onLogin, [this] {
        if (IsAwaitingService() && !isFacebookRegistration)
            UserLoginInterface::SetLastLoginUsername(TextIn(*emailField));
    });
    StartAt(firstNameField);
}

void UserSignUpInterface::SignUp() {
    AwaitService("Registering with Lumora...");
    const LoginInterface::Registration registration{
        .firstName = TextIn(*firstNameField),
        .lastName = TextIn(*lastNameField),
        .email = TextIn(*emailField),
        .username = TextIn(*usernameField),
        .password = passwordField->Text(),
        .confirmPassword = confirmPasswordField->Text(),
        .termsAccepted = termsToggle->IsOn(),
        .isFacebook = isFacebookRegistration,
        .referral = engine::ParseNumber<int>(referralField->Text()).value_or(0),
    };
    LoginInterface::SignUp(registration, [this](const std::string& error, LoginInterface::Field field) {
        SignUpFailed(error, field);
    });
}

// The lobby closes the form when the new member's record has come.
void UserSignUpInterface::RegistrationSuccess() {
    if (!IsAwaitingService()) return;
    AwaitService("Fetching profile data...");
    FacebookLoginSystem::LogCompleteRegistrationEvent(isFacebookRegistration ? "facebook" : "email");
}

void UserSignUpInterface::SignUpFailed(const std::string& error, LoginInterface::Field field) {
    if (error == "email") return Fail("This email has already been registered", emailField);
    if (error == "nickname") return Fail("This nickname is already in use", usernameField);
    // In the order of LoginInterface::Field.
    const engine::Ref<engine::TextField> fields[] = {
        {}, firstNameField, lastNameField, emailField, usernameField, passwordField, confirmPasswordField,
        {}};
    // The mistake can be in either of the two, so both are written again.
    if (field == LoginInterface::Field::Password) confirmPasswordField->SetText({});
    Fail(error.empty() ? "Sign up failed" : "Sign up failed: " + error, fields[static_cast<size_t>(field)]);
}

void UserSignUpInterface::SignUpWithFacebook(const FacebookLoginSystem::FacebookUser& user) {
    AlertPanel::ShowAlert(
        "We need the following information to create your Lumora account. In the future you will be able to "
        "log in quickly using your Facebook account.",
        false, false);
    Say({}, false);
    SetFacebookRegistration(true);
    // What the profile lacks stays as the player wrote it.
    if (!user.firstName.empty()) firstNameField->SetText(user.firstName);
    if (!user.lastName.empty()) lastNameField->SetText(user.lastName);
    if (!user.email.empty()) emailField->SetText(user.email);
}

void UserSignUpInterface::SetFacebookRegistration(bool isSo) {
    isFacebookRegistration = isSo;
    for (const auto& field : {passwordField, confirmPasswordField}) {
        field->SetText({});
        field->Object().SetActive(!isSo);
    }
    facebookNote->SetActive(isSo);
    facebookSignInBtn->Object().SetActive(!isSo && FacebookLoginSystem::IsAvailable());
}

}  // namespace casino
