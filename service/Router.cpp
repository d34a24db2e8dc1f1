#include "Router.h"

#include <algorithm>

#include <fmt/format.h>

namespace service {

namespace {

constexpr std::string_view api = "/lm_api/", control = "/control/";

Reply Text(int status, std::string text) {
    return {status, "text/plain; charset=utf-8", std::move(text), {}};
}

Reply Json(const json& value) {
    return {200, "application/json", value.dump(-1, ' ', false, json::error_handler_t::replace), {}};
}

std::string TypeOf(const std::filesystem::path& file) {
    const std::string ending = file.extension();
    if (ending == ".svg") return "image/svg+xml";
    if (ending == ".png") return "image/png";
    if (ending == ".jpg") return "image/jpeg";
    return "application/octet-stream";
}

}  // namespace

Router::Router(const Context& context, std::filesystem::path bundles, Faults* faults)
    : context(context),
      bundles(std::move(bundles)),
      faults(faults),
      accounts(context),
      rounds(context, accounts),
      lobby(context, accounts) {
    const auto at = [](auto& answering, auto answer) {
        return [&answering, answer](const Form& form) { return (answering.*answer)(form); };
    };
    const auto notice = [this](const char* name) {
        return [this, name](const Form&) { return lobby.Notice(name); };
    };
    endpoints = {
        {"site/connectiontest/", "GET", false,
         [](const Form&) {
             return json{{"success", true}};
         }},
        {"users/login/", "POST", true, at(accounts, &Accounts::SignIn)},
        {"users/vlogin/", "GET", false, at(accounts, &Accounts::SignInWithDeviceKey)},
        {"facebook/", "POST", false, at(accounts, &Accounts::SignInWithFacebook)},
        {"apple_signin/", "POST", false,
         [](const Form&) { return Refusal("Apple sign-in is not available."); }},
        {"users/join/", "POST", true, at(accounts, &Accounts::SignUp)},
        {"users/user_id/", "GET", true, at(accounts, &Accounts::Details)},
        {"users/confirm/", "GET", false, at(accounts, &Accounts::AskForConfirmation)},
        {"users/email/", "GET", false, at(accounts, &Accounts::ChangeEmail)},
        {"users/pic/", "POST", false, at(accounts, &Accounts::ChangePicture)},
        {"users/privacy_update/", "POST", false, at(accounts, &Accounts::ChangePrivacy)},
        {"playerpoints/add/", "POST", false, at(accounts, &Accounts::AddPoints)},
        {"session/", "GET", false, at(rounds, &Rounds::OpenSession)},
        {"session/score/", "POST", false, at(rounds, &Rounds::Post)},
        {"site/topscores/", "GET", false, at(lobby, &Lobby::TopScores)},
        {"leaderboard/", "GET", false, at(lobby, &Lobby::Leaderboard)},
        {"site/bighit/", "GET", false, at(lobby, &Lobby::BigHit)},
        {"screen/", "POST", true, at(lobby, &Lobby::PostBigHit)},
        {"version/", "GET", true, at(lobby, &Lobby::Version)},
        {"games/", "GET", false, at(lobby, &Lobby::GameInfo)},
        {"games/training/", "GET", false, at(lobby, &Lobby::Training)},
        {"support/", "POST", true, at(lobby, &Lobby::Support)},
        {"contests/", "GET", false, notice("contests")},
        {"site/heroes/", "GET", true, notice("heroes")},
        {"settings/", "GET", true, notice("settings")},
    };
    if (context.database.Row("SELECT 1 FROM games").is_null()) lobby.Furnish();
}

Reply Router::Answer(const Request& request) {
    if (request.address.ends_with("/site/visit/"))
        return Text(200, "This page is part of the operator's web site, which does not run on this machine.");
    if (request.address.starts_with(api)) return AnswerApi(request);
    if (faults && request.address.starts_with(control)) return AnswerControl(request);
    if (request.method != "GET") return Text(405, "Only the API takes forms.");
    if (request.address == "/confirm/") {
        const std::lock_guard lock(books);
        return accounts.Confirm(request.form.Text("key"))
                   ? Text(200, "Thank you. Your e-mail address is confirmed.")
                   : Text(404, "This link has been used or is too old.");
    }
    return AnswerFile(request.address);
}

Reply Router::AnswerApi(const Request& request) {
    const auto endpoint = std::ranges::find(endpoints, request.address.substr(api.size()), &Endpoint::path);
    if (endpoint == endpoints.end()) return Text(404, "No such endpoint.");
    if (request.method != endpoint->method)
        return Text(405, "This endpoint answers " + endpoint->method + " only.");
    if (request.form.Text("lm_app") != "kenomobile" ||
        (endpoint->needsPlatform && request.form.Text("platform") != "android"))
        return Text(400, "The address names no app or no platform.");
    const std::lock_guard lock(books);
    return Json(endpoint->answer(request.form));
}

Reply Router::AnswerControl(const Request& request) {
    const std::string what = request.address.substr(control.size());
    if (what == "faults") {
        if (request.method == "DELETE") faults->Clear();
        if (request.method == "POST") faults->Add(json::parse(request.body));
        return Json({{"success", true}});
    }

    const std::lock_guard lock(books);
    const std::string name = request.form.Text("user");
    const json account = context.database.Row(
        "SELECT * FROM accounts WHERE email = ? OR nickname = ? OR id = ?", name, name, name);
    if (account.is_null()) return Text(404, "There is no account " + name + ".");
    if (what == "rounds")
        return Json(
            context.database.Rows("SELECT * FROM rounds WHERE account = ? ORDER BY rowid", account["id"]));
    if (what == "signout") {
        context.database.Run("DELETE FROM tokens WHERE account = ?", account["id"]);
        return Json({{"success", true}});
    }
    if (what == "account") {
        const json changes = request.method == "POST" ? json::parse(request.body) : json::object();
        for (const auto& [column, value] : changes.items()) {
            if (!account.contains(column)) return Text(400, "An account has no " + column + ".");
            context.database.Run(fmt::format("UPDATE accounts SET {} = ? WHERE id = ?", column), value,
                                 account["id"]);
        }
        return Json(context.database.Row("SELECT * FROM accounts WHERE id = ?", account["id"]));
    }
    return Text(404, "No such control.");
}

// Pictures come from the operator or from its players; everything else is a content bundle. Apps ask for one
// in the folder of their build and version, where the manifest goes by the folder's own name; the packer has
// laid them all side by side.
Reply Router::AnswerFile(const std::string& address) const {
    const std::filesystem::path path = std::filesystem::path(address).relative_path();
    const bool leavesFolder = std::ranges::any_of(path, [](const auto& part) { return part == ".."; });
    if (leavesFolder) return Text(404, "No such file.");
    const bool isManifest = path.filename() == path.parent_path().filename();
    const std::vector files =
        address.starts_with("/pictures/")
            ? std::vector{context.settings.folder / path, context.data / path}
            : std::vector{bundles / path,
                          bundles / (isManifest ? "manifest.json" : path.filename().string() + ".zip")};
    for (const auto& file : files)
        if (std::filesystem::is_regular_file(file)) return {200, TypeOf(file), {}, file};
    return Text(404, "No such file.");
}

}  // namespace service
