#include "Database.h"

#include <stdexcept>

#include <sqlite3.h>

namespace service {

namespace {

// Credentials (tokens, device keys) are kept as digests only.
constexpr const char* tables = R"(
CREATE TABLE accounts(
    id INTEGER PRIMARY KEY,
    email TEXT UNIQUE COLLATE NOCASE,
    nickname TEXT UNIQUE COLLATE NOCASE,
    firstname TEXT NOT NULL DEFAULT '',
    lastname TEXT NOT NULL DEFAULT '',
    password TEXT NOT NULL DEFAULT '',
    devicekey TEXT UNIQUE,
    facebook TEXT UNIQUE,
    referrer INTEGER,
    level TEXT NOT NULL DEFAULT '',
    balance INTEGER NOT NULL DEFAULT 0,
    points INTEGER NOT NULL DEFAULT 0,
    pointsday TEXT NOT NULL DEFAULT '',
    pointstoday INTEGER NOT NULL DEFAULT 0,
    achievements INTEGER NOT NULL DEFAULT 0,
    stars INTEGER NOT NULL DEFAULT 0,
    avatar TEXT NOT NULL DEFAULT 'pictures/avatars/guest.png',
    greeting TEXT NOT NULL DEFAULT '',
    emailconfirmed INTEGER NOT NULL DEFAULT 1,
    confirmkey TEXT,
    allowchat INTEGER NOT NULL DEFAULT 0,
    dev INTEGER NOT NULL DEFAULT 0,
    pro INTEGER NOT NULL DEFAULT 0,
    donotsell INTEGER NOT NULL DEFAULT 0,
    noads INTEGER NOT NULL DEFAULT 0,
    subscription INTEGER NOT NULL DEFAULT 0,
    rival INTEGER NOT NULL DEFAULT 0);
CREATE TABLE profiles(facebook TEXT PRIMARY KEY);
CREATE TABLE tokens(token TEXT PRIMARY KEY, account INTEGER NOT NULL, stamp INTEGER NOT NULL);
CREATE TABLE sessions(
    id INTEGER PRIMARY KEY AUTOINCREMENT, account INTEGER NOT NULL, game INTEGER NOT NULL, day TEXT NOT NULL,
    opened INTEGER NOT NULL);
CREATE TABLE rounds(
    session INTEGER NOT NULL, deal INTEGER NOT NULL, account INTEGER NOT NULL, game INTEGER NOT NULL,
    bet INTEGER NOT NULL, win INTEGER NOT NULL, balance INTEGER NOT NULL, repeats INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY(session, deal));
CREATE TABLE scores(
    day TEXT NOT NULL, game INTEGER NOT NULL, account INTEGER NOT NULL, score INTEGER NOT NULL,
    PRIMARY KEY(day, game, account));
CREATE TABLE bighits(
    id INTEGER PRIMARY KEY, account INTEGER NOT NULL, game INTEGER NOT NULL, win INTEGER NOT NULL,
    picture TEXT NOT NULL, time INTEGER NOT NULL, debug INTEGER NOT NULL DEFAULT 0);
CREATE TABLE games(id INTEGER PRIMARY KEY, description TEXT NOT NULL, training INTEGER NOT NULL DEFAULT 0);
CREATE TABLE replies(name TEXT PRIMARY KEY, reply TEXT NOT NULL);
CREATE TABLE messages(account INTEGER, category TEXT NOT NULL, message TEXT NOT NULL, time INTEGER NOT NULL);
PRAGMA user_version = 1;
)";

}  // namespace

Database::Database(const std::filesystem::path& file, bool isKept) {
    if (sqlite3_open(file.c_str(), &connection) != SQLITE_OK)
        throw std::runtime_error("cannot open " + file.string() + ": " + sqlite3_errmsg(connection));
    sqlite3_busy_timeout(connection, 2000);
    Run("PRAGMA journal_mode = WAL");
    Run(isKept ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = OFF");
    // With a damaged file most requests succeed, and nobody sees why some rounds are never booked. The check
    // takes 2 s for ten million rounds.
    if (Row("PRAGMA quick_check(1)")["quick_check"] != "ok")
        throw std::runtime_error(file.string() + " is damaged: see \"Damaged books\" in service/README.md");
    Transaction creation(*this);
    if (Row("PRAGMA user_version")["user_version"] == 0 &&
        sqlite3_exec(connection, tables, nullptr, nullptr, nullptr) != SQLITE_OK)
        throw std::runtime_error(std::string("cannot create the tables: ") + sqlite3_errmsg(connection));
    // Later additions are made here, so that an older data folder still works.
    for (const std::string column : {"ormund", "suspended", "onesession"})
        if (!Has("SELECT 1 FROM pragma_table_info('accounts') WHERE name = ?", column))
            Run("ALTER TABLE accounts ADD COLUMN " + column + " INTEGER NOT NULL DEFAULT 0");
    Run("CREATE INDEX IF NOT EXISTS accountsbyreferrer ON accounts(referrer)");
    Run("CREATE INDEX IF NOT EXISTS roundsofaccount ON rounds(account, game, win)");
    creation.Commit();
}

void Database::Close() {
    statements.clear();
    sqlite3_close(std::exchange(connection, nullptr));
}

json Database::Execute(const std::string& sql, std::initializer_list<json> values) {
    Statement& statement = statements.try_emplace(sql, nullptr, sqlite3_finalize).first->second;
    if (!statement) {
        sqlite3_stmt* prepared = nullptr;
        if (sqlite3_prepare_v2(connection, sql.c_str(), -1, &prepared, nullptr) != SQLITE_OK)
            throw std::runtime_error(sql + ": " + sqlite3_errmsg(connection));
        statement.reset(prepared);
    }
    sqlite3_stmt* const prepared = statement.get();
    const Statement use(prepared, [](sqlite3_stmt* used) {
        sqlite3_reset(used);
        return sqlite3_clear_bindings(used);
    });

    for (int place = 1; const json& value : values) {
        if (value.is_string()) {
            const auto& text = value.get_ref<const std::string&>();
            sqlite3_bind_text(prepared, place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
        } else if (!value.is_null()) {
            sqlite3_bind_int64(prepared, place,
                               value.is_boolean() ? value.get<bool>() : value.get<int64_t>());
        }
        ++place;
    }

    json rows = json::array();
    int state = 0;
    while ((state = sqlite3_step(prepared)) == SQLITE_ROW) {
        json row = json::object();
        for (int column = 0; column < sqlite3_column_count(prepared); ++column) {
            json& value = row[sqlite3_column_name(prepared, column)];
            if (sqlite3_column_type(prepared, column) == SQLITE_INTEGER)
                value = sqlite3_column_int64(prepared, column);
            else if (const auto* text = sqlite3_column_text(prepared, column))
                value = reinterpret_cast<const char*>(text);
        }
        rows.push_back(std::move(row));
    }
    if (state != SQLITE_DONE) throw std::runtime_error(sql + ": " + sqlite3_errmsg(connection));
    return rows;
}

int64_t Database::LastId() const { return sqlite3_last_insert_rowid(connection); }

Database::Transaction::~Transaction() {
    if (isOpen) sqlite3_exec(database.connection, "ROLLBACK", nullptr, nullptr, nullptr);
}

void Database::Transaction::Commit() {
    database.Run("COMMIT");
    isOpen = false;
}

}  // namespace service
