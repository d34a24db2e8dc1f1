// The players' accounts: signing in and up, and what the service knows about each player.
#pragma once

#include "Context.h"
#include "Router.h"
#include "WrongPasswords.h"

namespace service {

class Accounts {
public:
    explicit Accounts(const Context& context) : context(context), database(context.database) {}

    void AddRoutes(Router& router);

    // Called with an account before its details are sent, so that another subject can bring it up to date.
    std::function<void(int64_t account)> beforeDetails;

    // The account that a request's "lmid" and "token" stand for, or null.
    json Caller(const Form& form) const;
    // Guests have an account too, but play on credits that only their device counts.
    static bool IsGuest(const json& account) {
        return account["level"].get_ref<const std::string&>().empty();
    }

private:
    json SignIn(const Form& form);
    json SignInWithDeviceKey(const Form& form);
    json SignInWithFacebook(const Form& form);
    json SignUp(const Form& form);
    json Details(const Form& form);
    json AskForConfirmation(const Form& form);
    json ChangeEmail(const Form& form);
    json ChangePicture(const Form& form);
    json ChangePrivacy(const Form& form);

    // Called when the link in a confirmation mail is opened. False when the link is not valid.
    bool Confirm(const std::string& key);

    json Welcome(int64_t account);
    void SendConfirmation(int64_t account, const std::string& email);

    const Context& context;
    Database& database;
    WrongPasswords wrongPasswords;
};

}  // namespace service
