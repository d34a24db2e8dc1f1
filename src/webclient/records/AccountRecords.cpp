#include "webclient/records/AccountRecords.h"

namespace casino {

namespace {

void AddSocialId(Form& form, bool isFacebook, bool isApple, const std::string& id) {
    if (isFacebook)
        form("fbuid", id);
    else if (isApple)
        form("appleuid", id);
}

}  // namespace

void LoginRequest::ToForm(Form& form) const {
    form("username", username)("password", password);
    AddSocialId(form, isFacebook, isApple, socialId);
}

void LoginRequest::Describe(RecordFields& fields) {
    fields("username", username)("password", password);
    fields("isFacebook", isFacebook)("isApple", isApple)("socialId", socialId)("newUsername", newUsernames);
}

void FacebookLoginRequest::ToForm(Form& form) const {
    form("u", id)("e", email)("n", name)("t", token)("vkey", vkey);
}

void RegistrationRequest::ToForm(Form& form) const {
    form("firstname", firstName)("lastname", lastName)("email", email);
    form("nickname", nickname)("pass", password);
    if (referral != 0) form("ref", referral);
    AddSocialId(form, isFacebookRegistration, isAppleRegistration, socialId);
}

void PrivacyUpdateRequest::ToForm(Form& form) const { form("lmid", lmid)("token", token)("optout", optout); }

void SupportRequest::ToForm(Form& form) const {
    if (lmid != 0) form("lmid", lmid);
    if (!token.empty()) form("token", token);
    form("message", message)("category", category);
}

void UploadUserImageRequest::ToForm(Form& form) const {
    form("lmid", lmid)("token", token).Jpeg("img", img).Jpeg("img_small", img_small);
}

void PlayerPointsUpdateRequest::ToForm(Form& form) const {
    form("lmid", lmid)("token", token)("amount", amount);
    if (!post.empty()) form("post", post);
}

void LoginResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("msg", msg)("token", token)("lmid", lmid)("loginStamp", loginStamp)("retryAfter", retryAfter);
}

std::string LoginResponse::ToString() const {
    return fmt::format("Success {} Message {} LMID {} LoginStamp {}", success, msg, lmid, loginStamp);
}

void SocialLoginResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("msg", msg);
}

void RegistrationResponse::Describe(RecordFields& fields) {
    LoginResponse::Describe(fields);
    fields("dup", dup);
}

void EmailConfirmationResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("action", action)("email", email)("msg", msg);
}

void PlayerPointsUpdateResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("balance", balance)("max", max)("counted", counted);
}

}  // namespace casino
