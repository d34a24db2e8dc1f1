#include "lobby/account/LoginInterface.h"

#include <ranges>

#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

namespace {

std::ptrdiff_t CountLetters(const std::string& text) {
    return std::ranges::count_if(text,
                                 [](char byte) { return (static_cast<unsigned char>(byte) & 0xc0) != 0x80; });
}

using Parts = std::vector<std::string_view>;

Parts SplitAtDots(std::string_view text) {
    Parts parts;
    for (const auto part : std::views::split(text, '.')) parts.emplace_back(part.begin(), part.end());
    return parts;
}

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }
bool IsLatin(char letter) { return (letter | 0x20) >= 'a' && (letter | 0x20) <= 'z'; }
// Letters of other alphabets are made of bytes above 127.
bool IsWordLetter(char letter) {
    return IsLatin(letter) || IsDigit(letter) || letter == '_' || letter == '-' || (letter & 0x80);
}
bool IsWord(std::string_view part) { return !part.empty() && std::ranges::all_of(part, IsWordLetter); }

// A single letter may be somebody's name, a single digit not.
bool IsUser(const Parts& parts) {
    return !parts.empty() && std::ranges::all_of(parts, IsWord) &&
           (parts.size() > 1 || parts[0].size() > 1 || IsLatin(parts[0][0]));
}

bool IsIPv4(const Parts& parts) {
    return parts.size() == 4 && std::ranges::all_of(parts, [](std::string_view part) {
               return !part.empty() && part.size() <= 3 && std::ranges::all_of(part, IsDigit) &&
                      std::stoi(std::string(part)) <= 255;
           });
}

bool IsDomain(const Parts& parts) {
    const auto isLabel = [](std::string_view part) {
        return part.size() > 1 && IsLatin(part[0]) && IsWord(part);
    };
    const std::string_view last = parts.empty() ? "" : parts.back();
    return parts.size() > 1 && std::all_of(parts.begin(), parts.end() - 1, isLabel) && last.size() >= 2 &&
           last.size() <= 4 && std::ranges::all_of(last, IsLatin);
}

}  // namespace

bool LoginInterface::IsEmailInvalid(const std::string& email) {
    const size_t at = email.find('@');
    if (at == std::string::npos) return true;
    const Parts user = SplitAtDots(std::string_view(email).substr(0, at)),
                host = SplitAtDots(std::string_view(email).substr(at + 1));
    return !IsUser(user) || !(IsIPv4(host) || IsDomain(host));
}

void LoginInterface::Login(const std::string& email, const std::string& password,
                           const FailureCallback& onFailure) {
    if (email.empty()) return onFailure("Enter a valid email", Field::Email);
    if (password.empty()) return onFailure("Enter a valid password", Field::Password);
    if (!Connection::IsConnected())
        return onFailure("Your internet connection is causing a problem", Field::None);
    UserAPI::PostNewLogin(email, password);
}

void LoginInterface::SignUp(const Registration& it, const FailureCallback& onFailure) {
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
        {it.password != it.confirmPassword, Field::Confirmation, "Password fields do not match"},
        {!it.termsAccepted, Field::Terms, "Please read and accept the terms and conditions"},
    };
    for (const auto& check : checks)
        if (check.isWrong) return onFailure(check.message, check.field);
    UserAPI::PostRegistrationRequest(it.firstName, it.lastName, it.email, it.username, it.password,
                                     it.isFacebook, false, it.referral);
}

}  // namespace casino
