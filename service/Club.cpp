#include "Club.h"

#include <fmt/format.h>

#include "Achievements.h"
#include "OperatorFile.h"
#include "Secrets.h"

namespace service {

namespace {

constexpr int64_t secondsOfADay = 24 * 60 * 60;
constexpr size_t longestNumber = 40;  // of a post

void CheckRules(const json& rules) {
    using enum Kind;
    CheckKeys("the club", rules, {{Object, {"earn", "friends"}}, {List, {"products"}}});
    CheckKeys("\"earn\"", rules["earn"],
              {{Number, {"photo", "referral", "feedback", "rewardedVideo", "videoMax"}}},
              {{Number, {"day7points", "day14points"}},
               {Text,
                {"photoImg", "referralImg", "feedbackImg", "rewardedVideoImg", "goldImg2", "goldImg5",
                 "goldImg30", "goldImg70"}}});
    CheckKeys("\"friends\"", rules["friends"], {{Number, {"forJoining", "roundsToPlay", "forGoingGold"}}});
    CheckEntries(rules, "products", {{Number, {"id", "days", "points"}}, {Text, {"name"}}});
}

}  // namespace

Club::Club(const Context& context, Accounts& accounts)
    : context(context),
      database(context.database),
      accounts(accounts),
      rules(ReadOperatorFile(context.settings.folder / "club.json", CheckRules)) {
    database.Run(
        "CREATE TABLE IF NOT EXISTS ledger(account INTEGER NOT NULL, kind TEXT NOT NULL, "
        "points INTEGER NOT NULL, subject INTEGER NOT NULL, time INTEGER NOT NULL)");
    database.Run("CREATE INDEX IF NOT EXISTS ledgerofaccount ON ledger(account)");
    // The rights are those that the account returns to when the days are over.
    database.Run(
        "CREATE TABLE IF NOT EXISTS golddays(account INTEGER PRIMARY KEY, until INTEGER NOT NULL, "
        "level TEXT NOT NULL, allowchat INTEGER NOT NULL, noads INTEGER NOT NULL)");
    // The numbers of the posts that have arrived or been asked about, and what each of them earned.
    database.Run(
        "CREATE TABLE IF NOT EXISTS pointposts(account INTEGER NOT NULL, number TEXT NOT NULL, "
        "points INTEGER NOT NULL, PRIMARY KEY(account, number)) WITHOUT ROWID");
    // The same for redemptions, with what the player was told.
    database.Run(
        "CREATE TABLE IF NOT EXISTS redemptions(account INTEGER NOT NULL, number TEXT NOT NULL, "
        "granted TEXT NOT NULL, PRIMARY KEY(account, number)) WITHOUT ROWID");
    database.Run(
        "CREATE TABLE IF NOT EXISTS goldcodes(code TEXT PRIMARY KEY, account INTEGER NOT NULL, "
        "days INTEGER NOT NULL)");
}

void Club::AddRoutes(Router& router) {
    accounts.beforeDetails = [this](int64_t account) { Update(account); };
    router.Api("POST", "playerpoints/add/", *this, &Club::AddPoints);
    router.Api("GET", "playerpoints/types/", *this, &Club::EarnRules);
    router.Api("GET", "playerpoints/redeem_list/", *this, &Club::Products);
    router.Api("GET", "achievements/list/", *this, &Club::AllAchievements);
    ForMembers(router, "playerpoints/request/", &Club::Points);
    ForMembers(router, "achievements/user/", &Club::OwnAchievements);
    ForMembers(router, "playerpoints/video/", &Club::RecordVideo);
    ForMembers(router, "playerpoints/feedback/", &Club::RecordReview);
    ForMembers(router, "playerpoints/redeem/", &Club::Redeem);
}

void Club::ForMembers(Router& router, const std::string& path, json (Club::*answer)(int64_t, const Form&)) {
    router.Api("GET", path, [this, answer](const Form& form) {
        const json account = accounts.Caller(form);
        if (account.is_null() || Accounts::IsGuest(account)) return Refusal("Nobody is signed in.");
        Update(account["id"]);
        Database::Transaction change(database);
        json reply = (this->*answer)(account["id"], form);
        change.Commit();
        return reply;
    });
}

// An amount of 0 only asks for the balance and, with a number, whether the post of that number has counted. A
// post that has not counted by then never will, however late it comes. The maximum leaves room for the rest
// of the day's points.
json Club::AddPoints(const Form& form) {
    const json account = accounts.Caller(form);
    const int64_t amount = form.Number("amount");
    constexpr int64_t believable = 10'000;
    const std::string& number = form.Text("post");
    if (account.is_null()) return Refusal("Nobody is signed in.");
    if (amount < 0 || amount > believable) return Refusal("Nobody earns that many points.");
    if (number.size() > longestNumber) return Refusal("The number of the post is not valid.");
    Update(account["id"]);

    Database::Transaction change(database);
    json reply{{"success", true}};
    int64_t added = amount;
    if (!number.empty()) {
        const json known = database.Row("SELECT points FROM pointposts WHERE account = ? AND number = ?",
                                        account["id"], number);
        if (known.is_null())
            database.Run("INSERT INTO pointposts VALUES(?, ?, ?)", account["id"], number, amount);
        else
            added = 0;
        reply["counted"] = known.is_null() ? amount : known["points"].get<int64_t>();
    }
    const int64_t earlier = account["pointsday"] == Today() ? account["pointstoday"].get<int64_t>() : 0;
    const int64_t balance = database.Row(
        "UPDATE accounts SET points = points + ?, pointsday = ?, pointstoday = ? WHERE id = ? "
        "RETURNING points",
        added, Today(), earlier + added, account["id"])["points"];
    change.Commit();
    reply["balance"] = balance;
    reply["max"] = balance + std::max<int64_t>(0, context.settings.pointsPerDay - earlier - added);
    return reply;
}

json Club::Points(int64_t account, const Form&) {
    json reply = Totals(account);
    reply["success"] = true;
    return reply;
}

json Club::EarnRules(const Form&) {
    json reply = rules["earn"];
    for (json& value : reply)
        if (value.is_string()) value = context.address + value.get<std::string>();
    reply["success"] = true;
    return reply;
}

json Club::Products(const Form&) {
    json items = json::array();
    for (const json& product : rules["products"])
        items.push_back({{"productID", product["id"].dump()},
                         {"name", product["name"]},
                         {"points", product["points"].dump()}});
    return {{"success", true}, {"items", items}};
}

json Club::AllAchievements(const Form&) {
    json items = json::array();
    for (const Achievement& one : achievements)
        items.push_back({{"awardID", std::to_string(one.id)},
                         {"name", one.name},
                         {"image", fmt::format("{}pictures/club/{}.png", context.address, one.picture)},
                         {"desc", one.description},
                         {"detail", one.detail}});
    return {{"success", true}, {"items", items}};
}

json Club::OwnAchievements(int64_t account, const Form&) {
    return {{"success", true}, {"awards", Awards(account)}};
}

json Club::RecordVideo(int64_t account, const Form&) {
    if (Totals(account)["videos"] >= rules["earn"]["videoMax"]) return Refusal("That is all for today.");
    Enter(account, "video", rules["earn"]["rewardedVideo"]);
    return {{"success", true}};
}

json Club::RecordReview(int64_t account, const Form& form) {
    const int64_t stars = form.Number("stars");
    if (stars < 1 || stars > 5) return Refusal("A review has one to five stars.");
    if (Totals(account)["feedback"] == 1) return Refusal("Your review has already been rewarded.");
    database.Run("INSERT INTO messages VALUES(?, ?, ?, ?)", account, fmt::format("Review: {} stars", stars),
                 form.Text("comment"), Now());
    Enter(account, "review", rules["earn"]["feedback"]);
    return {{"success", true}};
}

json Club::Redeem(int64_t account, const Form& form) {
    const std::string& number = form.Text("post");
    if (number.size() > longestNumber) return Refusal("The number of the post is not valid.");
    const json known =
        database.Row("SELECT granted FROM redemptions WHERE account = ? AND number = ?", account, number);
    if (!known.is_null()) return {{"success", true}, {"goldStr", known["granted"]}};
    for (const json& product : rules["products"]) {
        if (product["id"] != form.Number("productID")) continue;
        if (database.Row("SELECT points FROM accounts WHERE id = ?", account)["points"] < product["points"])
            return Refusal("You do not have enough points for that.");
        Enter(account, "redeemed", -product["points"].get<int64_t>(), product["id"]);
        const std::string granted = GrantGold(account, product["days"]);
        if (!number.empty())
            database.Run("INSERT INTO redemptions VALUES(?, ?, ?)", account, number, granted);
        return {{"success", true}, {"goldStr", granted}};
    }
    return Refusal("There is no such product.");
}

void Club::Update(int64_t account) {
    const json row = database.Row("SELECT * FROM accounts WHERE id = ?", account);
    if (Accounts::IsGuest(row)) return;
    Database::Transaction change(database);
    if (row["avatar"].get<std::string>().starts_with("pictures/players/"))
        EnterOnce(account, "photo", rules["earn"]["photo"]);
    // A referrer was a member before their friend, so nobody is their own referrer.
    if (database.Has("SELECT 1 FROM accounts WHERE id = ? AND id < ? AND level != ''", row["referrer"],
                     account))
        EnterOnce(account, "joined", rules["friends"]["forJoining"]);
    RewardReferrals(account);
    EndGoldIfOver(account);
    database.Run("UPDATE accounts SET achievements = ? WHERE id = ?", Awards(account).size(), account);
    change.Commit();
}

void Club::RewardReferrals(int64_t account) {
    // Days of gold that were bought with points do not count as going gold: they would pay for themselves.
    for (const json& other :
         database.Rows("SELECT a.id, COALESCE(g.level, a.level) AS level FROM accounts a "
                       "LEFT JOIN golddays g ON g.account = a.id WHERE a.referrer = ? AND a.id > a.referrer",
                       account)) {
        if (Totals(other["id"])["pointsPlay"] >= rules["friends"]["roundsToPlay"])
            EnterOnce(account, "friend played", rules["earn"]["referral"], other["id"]);
        if (other["level"] == "g")
            EnterOnce(account, "friend went gold", rules["friends"]["forGoingGold"], other["id"]);
    }
}

std::string Club::GrantGold(int64_t account, int days) {
    const json row = database.Row("SELECT * FROM accounts WHERE id = ?", account);
    if (row["subscription"] == 1) {
        const std::string code = RandomKey().substr(0, 10);
        database.Run("INSERT INTO goldcodes VALUES(?, ?, ?)", code, account, days);
        return fmt::format("Your code for {} free days is {}.", days, code);
    }
    database.Run("INSERT OR IGNORE INTO golddays VALUES(?, ?, ?, ?, ?)", account, Now(), row["level"],
                 row["level"] != "b", row["noads"]);
    database.Run("UPDATE golddays SET until = until + ? WHERE account = ?", days * secondsOfADay, account);
    // Whoever is barred from the chat stays so. Basic members are not barred: they only have no chat.
    database.Run(
        "UPDATE accounts SET level = 'g', allowchat = allowchat OR level = 'b', noads = 1 WHERE id = ?",
        account);
    return row["level"] == "g" ? fmt::format("Your gold membership lasts {} days longer.", days)
                               : fmt::format("You have received {} days of gold membership.", days);
}

void Club::EndGoldIfOver(int64_t account) {
    const json before =
        database.Row("DELETE FROM golddays WHERE account = ? AND until <= ? RETURNING *", account, Now());
    if (before.is_null()) return;
    database.Run("UPDATE accounts SET level = ?, allowchat = allowchat AND ?, noads = ? WHERE id = ?",
                 before["level"], before["allowchat"], before["noads"], account);
}

void Club::Enter(int64_t account, const char* kind, int64_t points, int64_t subject) {
    database.Run("INSERT INTO ledger VALUES(?, ?, ?, ?, ?)", account, kind, points, subject, Now());
    database.Run("UPDATE accounts SET points = points + ? WHERE id = ?", points, account);
}

void Club::EnterOnce(int64_t account, const char* kind, int64_t points, int64_t subject) {
    if (!database.Has("SELECT 1 FROM ledger WHERE account = ? AND kind = ? AND subject = ?", account, kind,
                      subject))
        Enter(account, kind, points, subject);
}

json Club::Totals(int64_t account) const {
    return database.Row(R"(
        SELECT a.points - COALESCE(SUM(l.points), 0) AS pointsPlay,
            COALESCE(SUM(l.points * (kind LIKE 'friend %')), 0) AS pointsRefer,
            COALESCE(SUM(l.points * (kind NOT LIKE 'friend %' AND kind != 'redeemed')), 0) AS pointsOther,
            -COALESCE(SUM(l.points * (kind = 'redeemed')), 0) AS redeemed,
            COUNT(*) FILTER (WHERE kind = 'photo') AS photo,
            COUNT(*) FILTER (WHERE kind = 'review') AS feedback,
            COUNT(*) FILTER (WHERE kind = 'video' AND time > ?) AS videos,
            (SELECT COUNT(*) FROM accounts WHERE referrer = a.id AND id > a.id) AS referrals
        FROM accounts a LEFT JOIN ledger l ON l.account = a.id WHERE a.id = ?)",
                        Now() - secondsOfADay, account);
}

json Club::Awards(int64_t account) const {
    const json totals = Totals(account);
    // Game by game, so that the index skips all other rounds, however many a member has played.
    const json rounds = database.Row(
        "SELECT COUNT(*) AS games, COALESCE(SUM((SELECT COUNT(*) FROM rounds "
        "WHERE account = ?1 AND game = g.id AND win >= ?2)), 0) AS hits "
        "FROM games g WHERE EXISTS (SELECT 1 FROM rounds WHERE account = ?1 AND game = g.id)",
        account, context.settings.bigHit);
    const Deeds deeds{
        .pointsFromPlay = totals["pointsPlay"],
        .bigHits = rounds["hits"],
        .gamesPlayed = rounds["games"],
        .photos = totals["photo"],
        .reviews = totals["feedback"],
        .friends = totals["referrals"],
        .redemptions = database.Row(
            "SELECT COUNT(*) AS n FROM ledger WHERE account = ? AND kind = 'redeemed'", account)["n"]};
    json awards = json::array();
    for (const Achievement& one : achievements)
        if (const int64_t times = one.timesEarned(deeds); times > 0)
            awards.push_back({{"awardID", std::to_string(one.id)}, {"cnt", std::to_string(times)}});
    return awards;
}

}  // namespace service
