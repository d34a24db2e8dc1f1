#include "Lobby.h"

#include <cmath>
#include <random>

#include <fmt/chrono.h>

#include "Apps.h"
#include "Content.h"
#include "Secrets.h"

namespace service {

namespace {

// "3 August, 14:05". Never "today": the app shows it for as long as the big hit stands.
std::string Moment(int64_t time) {
    const std::tm then = fmt::localtime(static_cast<std::time_t>(time));
    return fmt::format("{} {:%B, %H:%M}", then.tm_mday, then);
}

constexpr int firstPokerGame = 200;

// These passwords are in the README, so a slow hash would protect nothing and only delay the start. The cost
// also tells them apart from those that players have chosen.
constexpr int publicPasswordCost = 4;
constexpr const char *anyPublicPassword = "4$%", *closedForNow = "4$";

bool IsKenoApp(const Form& form) { return form.Text("lm_app").starts_with("keno"); }

double VersionNumber(std::string text) {
    std::ranges::replace(text, ',', '.');
    double number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

}  // namespace

void Lobby::AddRoutes(Router& router) {
    using enum Router::Platform;
    router.Api("GET", "site/connectiontest/", [](const Form&) { return json{{"success", true}}; });
    router.Api("GET", "site/topscores/", *this, &Lobby::TopScores);
    router.Api("GET", "leaderboard/", *this, &Lobby::Leaderboard);
    router.Api("GET", "site/bighit/", *this, &Lobby::BigHit);
    router.Api("POST", "screen/", *this, &Lobby::PostBigHit, Required);
    router.Api("GET", "version/", *this, &Lobby::Version, Required);
    router.Api("GET", "games/", *this, &Lobby::GameInfo);
    router.Api("GET", "games/training/", *this, &Lobby::Training);
    router.Api("POST", "support/", *this, &Lobby::Support, Required);
    router.Api("GET", "contests/", [this](const Form& form) { return Notice("contests", form); });
    router.Api(
        "GET", "site/heroes/", [this](const Form& form) { return Notice("heroes", form); }, Required);
    router.Api(
        "GET", "settings/", [this](const Form& form) { return Notice("settings", form); }, Required);
}

void Lobby::Furnish() {
    const json content = ReadContent(context.settings.folder / "content.json");
    constexpr int leftToTheGame = -1;

    Database::Transaction furnishing(database);
    TakeOut(content);
    for (const json& game : content["games"])
        database.Run("INSERT INTO games(id, description, training) VALUES(?, ?, ?)", game["id"],
                     game["description"], game.value("training", leftToTheGame));
    for (const auto& [name, reply] : content["replies"].items())
        database.Run("INSERT INTO replies VALUES(?, ?)", name, reply.dump());
    for (const json& account : content["accounts"]) {
        database.Run(
            "INSERT INTO accounts(email, nickname, password, level, emailconfirmed, balance, avatar, points, "
            "stars, allowchat, noads, dev, ormund) VALUES(?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?) "
            "ON CONFLICT DO UPDATE SET password = excluded.password WHERE password LIKE ?",
            account["email"], account["nickname"],
            HashPassword(account["password"].get<std::string>(), publicPasswordCost), account["level"],
            account.value("emailconfirmed", 1), context.settings.startingBalance, account["avatar"],
            account["points"], account["stars"], account["level"] != "b", account["level"] != "b",
            account.value("dev", 0), account.value("ormund", 0), anyPublicPassword);
        if (!database.Has("SELECT 1 FROM accounts WHERE email = ? AND nickname = ?", account["email"],
                          account["nickname"]))
            Log(fmt::format("The account {} is not made, since an older one has its address or nickname.",
                            account["email"].dump()));
    }
    for (const json& rival : content["rivals"])
        database.Run(
            "INSERT OR IGNORE INTO accounts(nickname, level, avatar, greeting, rival) "
            "VALUES(?, 'g', ?, ?, 1)",
            rival["nickname"], rival["avatar"], rival.value("greeting", ""));
    for (const json& hit : content["bighits"]) {
        const json rival =
            database.Row("SELECT id FROM accounts WHERE nickname = ? AND rival = 1", hit["nickname"]);
        if (rival.is_null()) {
            Log(fmt::format("The big hit of {} will not show: no rival has this name.",
                            hit["nickname"].dump()));
            continue;
        }
        // Only where keno, or poker, has none yet: the lobby shows the latest one, which should be a player's.
        database.Run(
            "INSERT INTO bighits(account, game, win, picture, time) SELECT ?, ?, ?, ?, ? "
            "WHERE NOT EXISTS (SELECT 1 FROM bighits WHERE debug = 0 AND (game < ?) = ?)",
            rival["id"], hit["game"], hit["win"], hit["picture"], Now() - 40 * 60, firstPokerGame,
            hit["game"] < firstPokerGame);
    }
    furnishing.Commit();
}

// Removes what an earlier content.json has brought, and this one does not.
void Lobby::TakeOut(const json& content) {
    const auto named = [&](const char* list, const char* key) {
        json names = json::array();
        for (const json& entry : content[list]) names.push_back(entry[key]);
        return names.dump();
    };
    database.Run("DELETE FROM games");
    database.Run("DELETE FROM replies");
    database.Run("DELETE FROM bighits WHERE account IN (SELECT id FROM accounts WHERE rival = 1)");
    const std::string rivals = named("rivals", "nickname");
    database.Run(
        "DELETE FROM scores WHERE account IN (SELECT id FROM accounts WHERE rival = 1 AND nickname NOT IN "
        "(SELECT value FROM json_each(?)))",
        rivals);
    database.Run("DELETE FROM accounts WHERE rival = 1 AND nickname NOT IN (SELECT value FROM json_each(?))",
                 rivals);
    // What has been played on an account stays, but its public password no longer opens it.
    for (const json& account : database.Rows(
             "UPDATE accounts SET password = ? WHERE password LIKE ? "
             "AND email NOT IN (SELECT value FROM json_each(?)) "
             "AND nickname NOT IN (SELECT value FROM json_each(?)) RETURNING id",
             closedForNow, anyPublicPassword, named("accounts", "email"), named("accounts", "nickname")))
        database.Run("DELETE FROM tokens WHERE account = ?", account["id"]);
    // Whoever signed in with a password that the file has since changed is signed out too.
    for (const json& account : content["accounts"])
        for (const json& kept : database.Rows(
                 "SELECT id, password FROM accounts WHERE (email = ? OR nickname = ?) AND password LIKE ?",
                 account["email"], account["nickname"], anyPublicPassword))
            if (!IsPassword(account["password"].get<std::string>(), kept["password"]))
                database.Run("DELETE FROM tokens WHERE account = ?", kept["id"]);
}

// The invented members play every day, each some of the games, so that no list is empty. This includes games
// that were added in the course of the day.
void Lobby::LetRivalsPlay(const std::string& day) {
    const json unplayed = database.Rows(
        "SELECT id FROM games WHERE id NOT IN "
        "(SELECT game FROM scores s JOIN accounts a ON a.id = s.account WHERE day = ? AND rival = 1)",
        day);
    if (unplayed.empty()) return;
    std::minstd_rand chance(static_cast<unsigned>(std::stoul(day)));
    Database::Transaction playing(database);
    for (const json& game : unplayed)
        for (const json& rival : database.Rows("SELECT id FROM accounts WHERE rival = 1")) {
            if (chance() % 4 == 0) continue;
            // From 300 to about 16,000, most of them modest.
            const double luck = static_cast<double>(chance()) / std::minstd_rand::max();
            database.Run("INSERT INTO scores VALUES(?, ?, ?, ?)", day, game["id"], rival["id"],
                         static_cast<int64_t>(300 * std::exp(4 * luck)));
        }
    playing.Commit();
}

json Lobby::TopScores(const Form& form) {
    const std::string day = Today();
    LetRivalsPlay(day);
    // The best score of every game that the app knows, so that the ticker is not all about one game.
    json entries = database.Rows(
        "SELECT a.id AS id, a.nickname AS user, CAST(s.game AS TEXT) AS game, "
        "MAX(s.score) AS score FROM scores s JOIN accounts a ON a.id = s.account "
        "JOIN games g ON g.id = s.game "
        "WHERE s.day = ? AND s.score > 0 AND (s.game < ?) = ? GROUP BY s.game ORDER BY s.score DESC LIMIT 10",
        day, firstPokerGame, IsKenoApp(form));
    for (json& entry : entries) {
        entry["user"] = ForHtml(entry["user"]);
        entry["score"] = std::to_string(entry["score"].get<int64_t>());
    }
    return {{"success", true}, {"topscores", entries}};
}

json Lobby::Leaderboard(const Form& form) {
    const std::string day = Today();
    LetRivalsPlay(day);
    json leaders = database.Rows(
        "SELECT nickname AS name, CAST(score AS TEXT) AS score, '/' || avatar AS profile_pic, "
        "greeting AS veep FROM scores s JOIN accounts a ON a.id = s.account "
        "WHERE day = ? AND game = ? AND s.score > 0 ORDER BY s.score DESC LIMIT 10",
        day, form.Number("gameid"));
    for (int rank = 1; json & leader : leaders) {
        leader["name"] = ForHtml(leader["name"]);
        leader["rank"] = rank++;
    }
    return {{"success", true}, {"leaders", leaders}, {"thedate", day}};
}

json Lobby::BigHit(const Form& form) {
    const json hit = database.Row(
        "SELECT picture, nickname, time FROM bighits b JOIN accounts a ON a.id = b.account "
        "WHERE debug = 0 AND (game < ?) = ? ORDER BY b.id DESC LIMIT 1",
        firstPokerGame, IsKenoApp(form));
    if (hit.is_null()) return Refusal("No big hit yet.");
    return {{"success", true},
            {"imageURL", context.address + hit["picture"].get<std::string>()},
            {"user", ForHtml(hit["nickname"])},
            {"timeString", Moment(hit["time"])}};
}

json Lobby::PostBigHit(const Form& form) {
    const json account = accounts.Caller(form);
    if (account.is_null() || Accounts::IsGuest(account)) return Refusal("Nobody is signed in.");
    if (account["suspended"] != 0) return Refusal("Your scores do not count at the moment.");
    const int64_t win = form.Number("totalwin");
    if (win < context.settings.bigHit || win > context.settings.largestWin)
        return Refusal("This is not a big hit.");
    // The app posts again when it got no answer. Since a picture is named after its content, it is recognised
    // the second time.
    const std::string picture =
        KeepPicture(context, form.Text("img"), "hit-" + Sha1(account["id"].dump() + form.Text("img")));
    if (picture.empty()) return Refusal("This is not a picture.");
    if (!database.Has("SELECT 1 FROM bighits WHERE picture = ?", picture))
        database.Run("INSERT INTO bighits(account, game, win, picture, time, debug) VALUES(?, ?, ?, ?, ?, ?)",
                     account["id"], form.Number("gameid"), win, picture, Now(), form.Text("debug") == "True");
    return {{"success", true}, {"url", context.address + picture}, {"shareUrl", context.address + picture}};
}

// What is written under "name/poker" takes the place of the same fields for the poker builds, and what is
// written under "name/build" for that build. {site} stands for the site's address, {pages} for that of the
// build's own pages there.
json Lobby::Notice(const std::string& name, const Form& form) const {
    json reply = json::object();
    for (const std::string& key :
         {name, name + (IsKenoApp(form) ? "" : "/poker"), name + "/" + form.Text("lm_app")})
        for (const json& row : database.Rows("SELECT reply FROM replies WHERE name = ?", key))
            reply.update(json::parse(row.at("reply").get<std::string>()));
    std::string text = reply.dump();
    const std::pair<std::string, std::string> places[] = {
        {"{site}", context.address}, {"{pages}", context.address + apps.at(form.Text("lm_app"))}};
    for (const auto& [place, address] : places)
        for (size_t at = 0; (at = text.find(place, at)) != std::string::npos;)
            text.replace(at, place.size(), address);
    return json::parse(text);
}

json Lobby::Version(const Form& form) {
    json reply = Notice("version", form);
    const double installed = VersionNumber(form.Text("v"));
    reply["isCurrent"] = installed >= reply["latestVersion"].get<double>();
    reply["isCritical"] = installed < reply["oldestVersion"].get<double>();
    reply.erase("oldestVersion");
    return reply;
}

json Lobby::GameInfo(const Form& form) {
    const json game = database.Row("SELECT description FROM games WHERE id = ?", form.Number("gameid"));
    if (game.is_null()) return Refusal("This game is not known here.");
    return {{"success", true}, {"desc", game["description"]}};
}

json Lobby::Training(const Form& form) {
    const json game = database.Row("SELECT training FROM games WHERE id = ?", form.Number("gameid"));
    if (game.is_null()) return Refusal("This game is not known here.");
    return {{"success", true}, {"training", game["training"]}};
}

json Lobby::Support(const Form& form) {
    const json account = accounts.Caller(form);
    if (form.Has("lmid") && account.is_null()) return Refusal("Nobody is signed in.");
    if (form.Text("message").empty()) return Refusal("The message is empty.");
    // The player sends it again when the answer was lost: word for word within an hour, it is the same one.
    database.Run(
        "INSERT INTO messages SELECT ?1, ?2, ?3, ?4 WHERE NOT EXISTS (SELECT 1 FROM messages "
        "WHERE account IS ?1 AND category = ?2 AND message = ?3 AND time > ?4 - 3600)",
        account.is_null() ? json() : account["id"], form.Text("category"), form.Text("message"), Now());
    return {{"success", true}};
}

}  // namespace service
