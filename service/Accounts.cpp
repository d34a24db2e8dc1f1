#include "Accounts.h"

#include <algorithm>
#include <span>

#include <fmt/format.h>
#include <pugixml.hpp>
#include <strings.h>

#include "Secrets.h"

namespace service {

namespace {

// The first and the last letter of a kind.
struct Letters {
    wchar_t first, last;
};
// With these a name can pass for another one: controls, unusual blanks, what changes the direction of
// writing, and unseen letters that no name needs.
constexpr Letters deceptive[] = {{0, 0x1f},          {0x7f, 0xa0},       {0xad, 0xad},      {0x34f, 0x34f},
                                 {0x61c, 0x61c},     {0x115f, 0x1160},   {0x17b4, 0x17b5},  {0x2000, 0x200a},
                                 {0x2028, 0x202f},   {0x205f, 0x206f},   {0x2800, 0x2800},  {0x3000, 0x3000},
                                 {0x3164, 0x3164},   {0xfeff, 0xfeff},   {0xffa0, 0xffa0},  {0xfff0, 0xfffc},
                                 {0x1bca0, 0x1bca3}, {0x1d159, 0x1d159}, {0x1d173, 0x1d17a}};
// Nobody sees these, but emojis, variants of kanji and some scripts need them.
constexpr Letters unseen[] = {{0x180b, 0x180f}, {0x200b, 0x200f}, {0xfe00, 0xfe0f}, {0xe0000, 0xe0fff}};

std::string Without(std::span<const Letters> kinds, const std::string& text) {
    std::wstring letters = pugi::as_wide(text);
    std::erase_if(letters, [&](wchar_t letter) {
        return std::ranges::any_of(
            kinds, [&](const Letters& kind) { return letter >= kind.first && letter <= kind.last; });
    });
    return pugi::as_utf8(letters);
}

// Blanks at its ends would let a name pass for another one too.
std::string Trimmed(std::string text) {
    text.erase(text.find_last_not_of(' ') + 1);
    return text.erase(0, text.find_first_not_of(' '));
}

// What others see of a name. The chat leaves its colons out.
std::string AsSeen(std::string name) {
    std::erase(name, ':');
    return Trimmed(Without(unseen, name));
}

bool IsName(const std::string& text) { return text.size() <= 60 && Without(deceptive, text) == text; }

bool IsEmail(const std::string& text) {
    const size_t at = text.find('@'), dot = text.rfind('.');
    return at != std::string::npos && at > 0 && text.find('@', at + 1) == std::string::npos &&
           dot != std::string::npos && dot > at + 1 && dot + 1 < text.size() && text.size() < 255 &&
           text.find(' ') == std::string::npos && Without(unseen, Without(deceptive, text)) == text;
}

}  // namespace

void Accounts::AddRoutes(Router& router) {
    using enum Router::Platform;
    router.Api("POST", "users/login/", *this, &Accounts::SignIn, Required);
    router.Api("GET", "users/vlogin/", *this, &Accounts::SignInWithDeviceKey);
    router.Api("POST", "facebook/", *this, &Accounts::SignInWithFacebook);
    router.Api("POST", "apple_signin/",
               [](const Form&) { return Refusal("Apple sign-in is not available."); });
    router.Api("POST", "users/join/", *this, &Accounts::SignUp, Required);
    router.Api("GET", "users/user_id/", *this, &Accounts::Details, Required);
    router.Api("GET", "users/confirm/", *this, &Accounts::AskForConfirmation);
    router.Api("GET", "users/email/", *this, &Accounts::ChangeEmail);
    router.Api("POST", "users/pic/", *this, &Accounts::ChangePicture);
    router.Api("POST", "users/privacy_update/", *this, &Accounts::ChangePrivacy);
    router.Route("GET", "/confirm/", [this](const Request& request) {
        return Confirm(request.form.Text("key"))
                   ? Reply::Text(200, "Thank you. Your email address is confirmed.")
                   : Reply::Text(404, "This link has been used or is too old.");
    });
}

json Accounts::Caller(const Form& form) const {
    return database.Row(
        "SELECT a.*, t.stamp FROM tokens t JOIN accounts a ON a.id = t.account "
        "WHERE t.token = ? AND a.id = ?",
        Sha256(form.Text("token")), form.Number("lmid"));
}

json Accounts::Welcome(int64_t account) {
    const std::string token = RandomKey();
    const int64_t stamp = Now();
    database.Run("INSERT INTO tokens VALUES(?, ?, ?)", Sha256(token), account, stamp);
    return {{"success", true}, {"msg", ""}, {"token", token}, {"lmid", account}, {"loginStamp", stamp}};
}

json Accounts::SignIn(const Form& form) {
    // A social id is no secret: whoever signs in with one proves it at the social network's own endpoint.
    const std::string& name = form.Text("username");
    const json account =
        database.Row("SELECT id, password FROM accounts WHERE email = ? OR nickname = ?", name, name);
    const json wrong = Refusal("The email address or the password is wrong.");
    if (account.is_null()) return wrong;
    const int64_t id = account["id"];
    if (const int64_t seconds = wrongPasswords.SecondsToWait(id)) {
        json refusal = Refusal(fmt::format("Too many tries. Please wait {} s.", seconds));
        refusal["retryAfter"] = seconds;
        return refusal;
    }
    if (!IsPassword(form.Text("password"), account["password"])) {
        wrongPasswords.Count(id);
        return wrong;
    }
    wrongPasswords.Forget(id);
    return Welcome(id);
}

json Accounts::SignInWithDeviceKey(const Form& form) {
    const std::string key = form.Text("vkey");
    if (key.size() != 36) return Refusal("This is not a device key.");
    const std::string digest = Sha256(key);
    const json account = database.Row("SELECT id FROM accounts WHERE devicekey = ?", digest);
    if (!account.is_null()) return Welcome(account["id"]);
    return Welcome(database.Run("INSERT INTO accounts(devicekey, firstname, balance) VALUES(?, 'Guest', ?)",
                                digest, context.settings.startingBalance));
}

// Ties the device key to the member, who then signs in with it. A profile that belongs to no member has to
// sign up first.
json Accounts::SignInWithFacebook(const Form& form) {
    const std::string profile = form.Text("u"), key = form.Text("vkey");
    if (profile.empty() || key.size() != 36 || !IsSecret(form.Text("t"), context.settings.socialToken))
        return Refusal("Facebook does not know this sign-in.");
    const json account = database.Row("SELECT id FROM accounts WHERE facebook = ?", profile);
    if (account.is_null()) {
        database.Run("INSERT OR REPLACE INTO profiles VALUES(?)", profile);
        return {{"success", true}, {"msg", "prompt"}};
    }
    Database::Transaction change(database);
    database.Run("UPDATE accounts SET devicekey = NULL WHERE devicekey = ?", Sha256(key));
    database.Run("UPDATE accounts SET devicekey = ? WHERE id = ?", Sha256(key), account["id"]);
    change.Commit();
    return {{"success", true}, {"msg", "login"}};
}

json Accounts::SignUp(const Form& form) {
    const auto refuse = [](const std::string& reason) { return json{{"success", false}, {"dup", reason}}; };
    const std::string email = form.Text("email"), nickname = Trimmed(form.Text("nickname")),
                      password = form.Text("pass");
    const std::string profile = form.Text("fbuid");

    if (!IsEmail(email)) return refuse("Enter a valid email");
    if (!IsName(nickname) || AsSeen(nickname).empty()) return refuse("Enter a nickname");
    if (!IsName(form.Text("firstname")) || !IsName(form.Text("lastname")))
        return refuse("Enter a valid name");
    if (form.Has("appleuid")) return refuse("Apple sign-in is not available");
    if (profile.empty() && password.empty()) return refuse("Enter a password");
    if (!profile.empty() && !database.Has("SELECT 1 FROM profiles WHERE facebook = ?", profile))
        return refuse("Sign in with Facebook first");
    if (form.Has("ref") &&
        !database.Has("SELECT 1 FROM accounts WHERE id = ? AND level != ''", form.Number("ref")))
        return refuse("No member has this referral code");
    // Members sign in with their email address or their nickname, so no nickname may be somebody
    // else's address.
    const std::string taken = "SELECT 1 FROM accounts WHERE email = ? OR nickname = ?";
    if (database.Has(taken, email, email)) return refuse("email");
    if (database.Has(taken, nickname, nickname)) return refuse("nickname");
    // Whatever looks the same has these letters in this order. To compare every name would take longer.
    const std::string seen = AsSeen(nickname);
    std::wstring pattern = L"%";
    for (const wchar_t letter : pugi::as_wide(seen)) pattern.append({letter, L'%'});
    for (const json& other :
         database.Rows("SELECT nickname FROM accounts WHERE nickname LIKE ?", pugi::as_utf8(pattern)))
        if (strcasecmp(AsSeen(other["nickname"]).c_str(), seen.c_str()) == 0) return refuse("nickname");

    Database::Transaction change(database);
    const int64_t account = database.Run(
        "INSERT INTO accounts(email, nickname, firstname, lastname, password, facebook, referrer, level, "
        "balance, emailconfirmed) VALUES(?, ?, ?, ?, ?, ?, ?, 'b', ?, ?)",
        email, nickname, form.Text("firstname"), form.Text("lastname"),
        password.empty() ? "" : HashPassword(password), profile.empty() ? json() : json(profile),
        form.Has("ref") ? json(form.Number("ref")) : json(), context.settings.startingBalance,
        !context.settings.confirmAddresses);
    database.Run("DELETE FROM profiles WHERE facebook = ?", profile);
    const json welcome = Welcome(account);
    change.Commit();
    return welcome;
}

json Accounts::Details(const Form& form) {
    if (const json caller = Caller(form); !caller.is_null() && beforeDetails) beforeDetails(caller["id"]);
    const json account = Caller(form);
    // A device that holds a sign-in which no longer counts has to drop it.
    if (account.is_null() || account["stamp"] != form.Number("loginStamp"))
        return {{"success", true}, {"forceLogout", 1}};
    return {{"success", true},
            {"lmid", account["id"]},
            {"avatarURL", account["avatar"]},
            {"formattedName", account["nickname"].is_null() ? account["firstname"] : account["nickname"]},
            {"playersClubTotal", account["points"]},
            {"numberOfAchievements", account["achievements"]},
            {"numberOfStars", account["stars"]},
            {"accountLevel", account["level"]},
            {"allowChat", account["allowchat"]},
            {"forceLogout", 0},
            {"ormund", account["ormund"]},
            {"dev", account["dev"] == 1},
            {"pro", account["pro"] == 1},
            {"doNotSell", account["donotsell"]},
            {"emailConfirmed", account["emailconfirmed"]},
            {"noads", account["noads"]},
            {"subscription", account["subscription"]}};
}

json Accounts::AskForConfirmation(const Form& form) {
    const json account = Caller(form);
    if (account.is_null()) return Refusal("Nobody is signed in.");
    if (account["emailconfirmed"] == 1) return Refusal("This address is already confirmed.");
    // One mail is enough: a second one would make the link in the first useless.
    const bool isRepeat = !account["confirmkey"].is_null();
    if (!isRepeat) SendConfirmation(account["id"], account["email"]);
    return {{"success", true},
            {"action", isRepeat ? "duprequest" : "sent"},
            {"email", account["email"]},
            {"msg", ""}};
}

// No mail leaves this machine: it is written to a file, for whoever wants to open its link.
void Accounts::SendConfirmation(int64_t account, const std::string& email) {
    const std::string key = RandomKey();
    const std::filesystem::path mails = context.data / "mail.txt";
    AppendToFile(mails, fmt::format("To: {}\nOpen this link to confirm your address: {}confirm/?key={}\n\n",
                                    email, context.address, key));
    WaitForDisk(mails);
    // Only now: a mail that was not written can be asked for again.
    database.Run("UPDATE accounts SET confirmkey = ? WHERE id = ?", Sha256(key), account);
}

bool Accounts::Confirm(const std::string& key) {
    const json account = database.Row("SELECT id FROM accounts WHERE confirmkey = ?", Sha256(key));
    if (account.is_null()) return false;
    database.Run("UPDATE accounts SET emailconfirmed = 1, confirmkey = NULL WHERE id = ?", account["id"]);
    return true;
}

json Accounts::ChangeEmail(const Form& form) {
    const json account = Caller(form);
    const std::string email = form.Text("email");
    if (account.is_null() || account["email"].is_null()) return Refusal("Nobody is signed in.");
    if (!IsEmail(email)) return Refusal("This is not an email address.");
    // Asked again after a lost answer: the link that has been sent since, or opened, still counts.
    if (account["email"] == email) return {{"success", true}};
    if (database.Has("SELECT 1 FROM accounts WHERE (email = ? OR nickname = ?) AND id != ?", email, email,
                     account["id"]))
        return Refusal("This address is in use.");
    database.Run("UPDATE accounts SET email = ?, emailconfirmed = ?, confirmkey = NULL WHERE id = ?", email,
                 !context.settings.confirmAddresses, account["id"]);
    return {{"success", true}};
}

json Accounts::ChangePicture(const Form& form) {
    const json account = Caller(form);
    if (account.is_null()) return Refusal("Nobody is signed in.");
    const std::string picture = KeepPicture(context, form.Text("img"), RandomKey().substr(0, 16));
    if (picture.empty()) return Refusal("This is not a picture.");
    database.Run("UPDATE accounts SET avatar = ? WHERE id = ?", picture, account["id"]);
    if (const std::string old = account["avatar"]; old.starts_with("pictures/players/"))
        std::filesystem::remove(context.data / old);
    return {{"success", true}};
}

json Accounts::ChangePrivacy(const Form& form) {
    const json account = Caller(form);
    if (account.is_null()) return Refusal("Nobody is signed in.");
    database.Run("UPDATE accounts SET donotsell = ? WHERE id = ?", form.Number("optout") == 1, account["id"]);
    return {{"success", true}};
}

}  // namespace service
