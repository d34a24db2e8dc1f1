#include "Rounds.h"

#include <limits>

#include <fmt/format.h>

#include "Secrets.h"

namespace service {

namespace {

constexpr int64_t largestBalance = std::numeric_limits<int32_t>::max();

// The app closes the game and shows the message.
json SendHome(const std::string& message) {
    return {{"success", true}, {"permitted", 0}, {"message", message}};
}

}  // namespace

int64_t Rounds::DailyScore(const std::string& day, int64_t game, int64_t account) const {
    const json row = database.Row("SELECT score FROM scores WHERE day = ? AND game = ? AND account = ?", day,
                                  game, account);
    return row.is_null() ? 0 : row["score"].get<int64_t>();
}

json Rounds::OpenSession(const Form& form) {
    const json account = accounts.Caller(form);
    const json game = database.Row("SELECT id FROM games WHERE id = ?", form.Number("gameid"));
    if (account.is_null() || Accounts::IsGuest(account) || game.is_null()) return {{"sessionid", 0}};
    const std::string day = Today();
    const int64_t session =
        database.Run("INSERT INTO sessions(account, game, day, opened) VALUES(?, ?, ?, ?)", account["id"],
                     game["id"], day, Now());
    return {{"sessionid", session},
            {"dealnum", 0},
            {"credits", std::to_string(account["balance"].get<int64_t>())},
            {"day", day},
            {"screenHand", context.settings.bigHit},
            {"screenTotal", context.settings.bigHit},
            {"dayscore", DailyScore(day, game["id"], account["id"])}};
}

// A refusal makes the app open a new session, which brings its balance in line with this book.
json Rounds::Post(const Form& form) {
    const json account = accounts.Caller(form);
    if (account.is_null()) return SendHome("You have been signed out. Please sign in again.");
    if (Accounts::IsGuest(account)) return SendHome("Sign up to have your score counted.");

    constexpr int64_t longestSession = 24 * 60 * 60;
    const json session =
        database.Row("SELECT * FROM sessions WHERE id = ? AND account = ? AND day = ? AND opened > ?",
                     form.Number("sessionid"), account["id"], form.Text("day"), Now() - longestSession);
    if (session.is_null()) return Refusal("");

    const int64_t deal = form.Number("handid"), bet = form.Number("totalbet"), win = form.Number("totalwin");
    const auto& words = context.settings.scoreWords;
    const std::string hash =
        Sha1(fmt::format("{}{}{}{}{}", session["id"].get<int64_t>(), words[0], deal, words[1], win));
    if (deal < 1 || bet < 0 || win < 0 || win > largestBalance || form.Text("encstr") != hash)
        return Refusal("Your score could not be verified.");

    const int64_t game = session["game"];
    int64_t balance = account["balance"];
    Database::Transaction booking(database);
    // The app uses a deal number again when it heard no answer. Whether the round was booked then is known
    // here only.
    const json known =
        database.Row("SELECT 1 FROM rounds WHERE session = ? AND deal = ?", session["id"], deal);
    if (known.is_null()) {
        if (bet > balance) return Refusal("Your credits do not cover this bet.");
        balance = std::min(balance - bet + win, largestBalance);
        database.Run(
            "INSERT INTO rounds(session, deal, account, game, bet, win, balance) VALUES(?, ?, ?, ?, ?, ?, ?)",
            session["id"], deal, account["id"], game, bet, win, balance);
        database.Run("UPDATE accounts SET balance = ? WHERE id = ?", balance, account["id"]);
        database.Run(
            "INSERT INTO scores VALUES(?, ?, ?, ?) ON CONFLICT DO UPDATE SET score = score + excluded.score",
            session["day"], game, account["id"], win - bet);
    } else {
        database.Run("UPDATE rounds SET repeats = repeats + 1 WHERE session = ? AND deal = ?", session["id"],
                     deal);
    }
    booking.Commit();
    return {{"success", true},
            {"permitted", 1},
            {"bankroll", balance},
            {"dayscore", DailyScore(session["day"], game, account["id"])}};
}

}  // namespace service
