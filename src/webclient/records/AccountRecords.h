// Signing in and up, and what belongs to an account.
#pragma once

#include "webclient/records/Record.h"

namespace casino {

// What a player signs in with. The device remembers it too.
struct LoginRequest {
    std::string username, password;
    bool isFacebook = false, isApple = false;
    std::string socialId;
    // Any of these may have replaced the username: the player has asked for them, and no sign-in has shown
    // yet which one counts.
    std::vector<std::string> newUsernames;

    bool IsValid() const { return !username.empty() && (!password.empty() || isFacebook || isApple); }
    void ToForm(Form& form) const;
    void Describe(RecordFields& fields);
};

struct FacebookLoginRequest {
    std::string id, email, name, token, vkey;

    void ToForm(Form& form) const;
};

struct RegistrationRequest {
    std::string firstName, lastName, email, nickname, password;
    int referral = 0;
    bool isFacebookRegistration = false, isAppleRegistration = false;
    std::string socialId;

    void ToForm(Form& form) const;
};

struct PrivacyUpdateRequest {
    int lmid = 0;
    std::string token;
    int optout = 0;

    void ToForm(Form& form) const;
};

struct SupportRequest {
    int lmid = 0;
    std::string token, category, message;

    void ToForm(Form& form) const;
};

struct UploadUserImageRequest {
    int lmid = 0;
    std::string token, img, img_small;

    void ToForm(Form& form) const;
};

struct PlayerPointsUpdateRequest {
    int lmid = 0;
    std::string token;
    int amount = 0;
    std::string post;  // the number of this post, or of the unanswered one that is asked about

    void ToForm(Form& form) const;
};

// The proof that the player is who they are, for this run of the app.
struct LoginResponse : SuccessValidationResponse {
    std::string msg, token;
    int lmid = 0;
    int64_t loginStamp = 0;
    int retryAfter = 0;  // seconds; the credentials were not checked

    void Describe(RecordFields& fields);
    // For the log: without the token.
    std::string ToString() const;
    bool IsUnanswered() const { return requestFailed || retryAfter > 0; }
    bool IsSignedIn() const { return lmid != 0 && !token.empty(); }
    // The parameters that sign the address of a request.
    engine::NamedTexts Signature() const { return {{"lmid", std::to_string(lmid)}, {"token", token}}; }
};

struct SocialLoginResponse : SuccessValidationResponse {
    std::string msg;

    void Describe(RecordFields& fields);
};

struct RegistrationResponse : LoginResponse {
    std::string dup;  // "email" or "nickname" if another account has it, otherwise the reason

    void Describe(RecordFields& fields);
};

struct EmailConfirmationResponse : SuccessValidationResponse {
    std::string action, email, msg;

    void Describe(RecordFields& fields);
    bool DuplicateRequest() const { return action == "duprequest"; }
    bool EmailSupplied() const { return !email.empty(); }
};

struct PlayerPointsUpdateResponse : SuccessValidationResponse {
    int balance = 0, max = 0;
    int counted = -1;  // the points of the post with that number; -1 from a service that ignores the number

    void Describe(RecordFields& fields);
};

}  // namespace casino
