#include "lobby/account/LoginInterface.h"

#include <algorithm>

#include "engine/Letters.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

bool LoginInterface::IsEmailInvalid(const std::string& email) {
    const auto isBlank = [](unsigned char letter) { return letter <= ' ' || letter == 0x7f; };
    const size_t at = email.find('@');
    if (at == std::string::npos || at == 0 || at != email.rfind('@') || std::ranges::any_of(email, isBlank))
        return true;
    const std::string host = "." + email.substr(at + 1) + ".";
    return std::ranges::count(host, '.') < 3 || host.find("..") != std::string::npos;
}

void LoginInterface::Login(const std::string& email, const std::string& password,
                           const FailureCallback& onFailure) {
    if (email.empty()) return onFailure("Enter a valid email", Field::Email);
    if (password.empty()) return onFailure("Enter a valid password", Field::Password);
    if (Connection::IsOffline())
        return onFailure("Your internet connection is causing a problem", Field::None);
    UserAPI::PostNewLogin(email, password);
}

void LoginInterface::SignUp(const Registration& it, const FailureCallback& onFailure) {
    using engine::CountLetters;
    const struct {
        bool isWrong;
        Field field;
        const char* message;
    } checks[] = {
        {CountLetters(it.firstName) < 2, Field::FirstName, "Enter a valid first name"},
        {CountLetters(it.lastName) < 2, Field::LastName, "Enter a valid last name"},
        {IsEmailInvalid(it.email), Field::Email, "Enter a valid email"},
        {CountLetters(it.username) > 15, Field::Nickname, "Nicknames must be no more than 15 characters"},
        {it.password.empty() && !it.isFacebook, Field::Password, "Enter a valid password"},
        {CountLetters(it.password) > 20, Field::Password, "Passwords must be no more than 20 characters"},
        {it.password != it.confirmPassword,
         it.confirmPassword.empty() ? Field::Confirmation : Field::Password, "Password fields do not match"},
        {!it.termsAccepted, Field::Terms, "Please read and accept the terms and conditions"},
    };
    for (const auto& check : checks)
        if (check.isWrong) return onFailure(check.message, check.field);
    UserAPI::PostRegistrationRequest(it.firstName, it.lastName, it.email, it.username, it.password,
                                     it.isFacebook, false, it.referral);
}

}  // namespace casino
