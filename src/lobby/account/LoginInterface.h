// Checks what was entered in a sign-in or sign-up form, and sends it to the service if it is valid.
#pragma once

#include <functional>
#include <string>

namespace casino {

class LoginInterface {
public:
    // Where the mistake is. `None` means that it is the service's or the network's.
    enum class Field : uint8_t { None, FirstName, LastName, Email, Nickname, Password, Confirmation, Terms };
    using FailureCallback = std::function<void(const std::string& message, Field field)>;

    struct Registration {
        std::string firstName, lastName, email, username, password, confirmPassword;
        bool termsAccepted = false;
        bool isFacebook = false;  // which stands in for a password
        int referral = 0;
    };

    // The first mistake goes to the callback. Whatever the service says comes through the events of UserAPI.
    static void Login(const std::string& email, const std::string& password,
                      const FailureCallback& onFailure);
    static void SignUp(const Registration& registration, const FailureCallback& onFailure);
    static bool IsEmailInvalid(const std::string& email);
};

}  // namespace casino
