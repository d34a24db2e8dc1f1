#include "Rounds.h"

#include <algorithm>
#include <array>
#include <limits>

#include <fmt/format.h>

#include "Secrets.h"

namespace service {

namespace {

constexpr int64_t largestBalance = std::numeric_limits<int32_t>::max();

// Credits never run out. Poker games top up a device's own credits at the same balance, by the same amount.
constexpr int64_t lowBalance = 699, topUp = 10'000;

int64_t ToppedUp(int64_t balance) { return balance <= lowBalance ? balance + topUp : balance; }

// What all hands together have to win for a picture. With a hundred hands at the highest bet, every tenth round
// or so wins as much as a big hit.
int64_t BigTotal(int64_t bigHit, int64_t game) {
    // Kellmar Draw, Jorvask 100, Pastrel 100 and Lorrant.
    constexpr std::array hundredHands{203, 214, 216, 230};
    return std::ranges::count(hundredHands, game) > 0 ? 3 * bigHit : bigHit;
}

// The app keeps the round and posts it again, and signs in again in case the sign-in is what is wrong.
json NotPermitted(const std::string& message) {
    return {{"success", true}, {"permitted", 0}, {"message", message}};
}

// The app gives up a round that is refused twice, and no book names it.
json Refuse(const Form& round, const std::string& message) {
    Log(fmt::format("Round {} of session {} is refused: account {}, bet {}, win {}", round.Number("handid"),
                    round.Number("sessionid"), round.Number("lmid"), round.Number("totalbet"),
                    round.Number("totalwin")));
    return Refusal(message);
}

}  // namespace

void Rounds::AddRoutes(Router& router) {
    router.Api("GET", "session/", *this, &Rounds::OpenSession);
    router.Api("POST", "session/score/", *this, &Rounds::Post);
}

int64_t Rounds::DailyScore(const std::string& day, int64_t game, int64_t account) const {
    const json row = database.Row("SELECT score FROM scores WHERE day = ? AND game = ? AND account = ?", day,
                                  game, account);
    return row.is_null() ? 0 : row["score"].get<int64_t>();
}

json Rounds::OpenSession(const Form& form) {
    const json account = accounts.Caller(form);
    const json game = database.Row("SELECT id FROM games WHERE id = ?", form.Number("gameid"));
    if (account.is_null() || Accounts::IsGuest(account) || game.is_null()) return {{"sessionid", 0}};
    const int64_t balance = ToppedUp(account["balance"]);
    database.Run("UPDATE accounts SET balance = ? WHERE id = ?", balance, account["id"]);
    const std::string day = Today();
    json session = account["onesession"] == 0
                       ? json()
                       : database.Row(
                             "SELECT s.id, IFNULL(MAX(deal), 0) AS deal FROM sessions s "
                             "LEFT JOIN rounds ON session = s.id "
                             "WHERE s.account = ? AND s.game = ? AND day = ? "
                             "GROUP BY s.id ORDER BY s.id DESC LIMIT 1",
                             account["id"], game["id"], day);
    if (session.is_null())
        session = {{"id", database.Run("INSERT INTO sessions(account, game, day, opened) VALUES(?, ?, ?, ?)",
                                       account["id"], game["id"], day, Now())},
                   {"deal", 0}};
    return {{"sessionid", session["id"]},
            {"dealnum", session["deal"]},
            {"credits", std::to_string(balance)},
            {"day", day},
            {"screenHand", context.settings.bigHit},
            {"screenTotal", BigTotal(context.settings.bigHit, game["id"])},
            {"dayscore", DailyScore(day, game["id"], account["id"])}};
}

// A refusal makes the app open a new session, which brings its balance in line with this book.
json Rounds::Post(const Form& form) {
    const json account = accounts.Caller(form);
    if (account.is_null()) return NotPermitted("You have been signed out. Please sign in again.");
    if (Accounts::IsGuest(account)) return NotPermitted("Sign up to have your score counted.");
    if (account["suspended"] != 0) return NotPermitted("Your scores do not count at the moment.");

    // However late a round comes, it counts for the day of its session.
    const json session = database.Row("SELECT * FROM sessions WHERE id = ? AND account = ? AND day = ?",
                                      form.Number("sessionid"), account["id"], form.Text("day"));
    if (session.is_null()) return Refuse(form, "");

    const int64_t deal = form.Number("handid"), bet = form.Number("totalbet"), win = form.Number("totalwin");
    const auto& words = context.settings.scoreWords;
    const std::string hash =
        Sha1(fmt::format("{}{}{}{}{}", session["id"].get<int64_t>(), words[0], deal, words[1], win));
    const bool isPossible = deal >= 1 && bet >= 0 && bet <= context.settings.largestBet && win >= 0 &&
                            win <= context.settings.largestWin;
    if (!isPossible || form.Text("encstr") != hash) return Refuse(form, "Your score could not be verified.");

    const int64_t game = session["game"];
    int64_t balance = account["balance"];
    json reply = {{"success", true}, {"permitted", 1}};
    Database::Transaction booking(database);
    // The app reuses a deal number when it heard no answer. Whether the round was booked is known only here.
    if (!database.Has("SELECT 1 FROM rounds WHERE session = ? AND deal = ?", session["id"], deal)) {
        const int64_t afterRound = std::min(balance - bet + win, largestBalance);
        balance = ToppedUp(afterRound);
        if (balance != afterRound)
            reply["message"] = "You’re running low on credits... we’ve added 10,000 to your balance.";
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
    reply["bankroll"] = balance;
    reply["dayscore"] = DailyScore(session["day"], game, account["id"]);
    return reply;
}

}  // namespace service
