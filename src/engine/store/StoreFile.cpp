#include "engine/store/StoreFile.h"

#include <sqlite3.h>
#include <sys/stat.h>

#include "engine/Log.h"

namespace engine {

namespace {

struct Failure {
    int code;
    std::string text;

    // Anything else (no room, no permission, another process at work) is not the file's fault.
    bool IsDamage() const {
        const int kind = code & 0xff;
        return kind == SQLITE_CORRUPT || kind == SQLITE_NOTADB || kind == SQLITE_ERROR;
    }
};

void Check(sqlite3* database, int code) {
    if (code != SQLITE_OK) throw Failure{code, sqlite3_errmsg(database)};
}

void Run(sqlite3* database, const char* sql) {
    Check(database, sqlite3_exec(database, sql, nullptr, nullptr, nullptr));
}

class Statement {
public:
    Statement(sqlite3* database, const char* sql) : database(database) {
        Check(database, sqlite3_prepare_v2(database, sql, -1, &statement, nullptr));
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    void Bind(int place, const std::string& text) {
        Check(database,
              sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8));
    }
    void Bind(int place, int number) { Check(database, sqlite3_bind_int(statement, place, number)); }
    void Bind(int place, float number) { Check(database, sqlite3_bind_double(statement, place, number)); }

    bool Next() {
        const int code = sqlite3_step(statement);
        if (code != SQLITE_ROW && code != SQLITE_DONE) Check(database, code);
        return code == SQLITE_ROW;
    }
    void RunOnce() {
        Next();
        Check(database, sqlite3_reset(statement));
    }

    std::string Text(int column) {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        return text ? std::string(text, sqlite3_column_bytes(statement, column)) : std::string();
    }
    StoredValue Value(int column) {
        switch (sqlite3_column_type(statement, column)) {
            case SQLITE_INTEGER:
                return sqlite3_column_int(statement, column);
            case SQLITE_FLOAT:
                return static_cast<float>(sqlite3_column_double(statement, column));
            case SQLITE_NULL:
                return std::numeric_limits<float>::quiet_NaN();  // the file keeps a NaN as NULL
            default:
                return Text(column);
        }
    }

private:
    sqlite3* database;
    sqlite3_stmt* statement = nullptr;
};

}  // namespace

StoreFile::StoreFile(std::filesystem::path where) : path(std::move(where)) {
    std::error_code error;
    if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path(), error);
    try {
        try {
            Open();
        } catch (const Failure& failure) {
            if (!failure.IsDamage()) throw;
            SetAside(failure.text);
            Open();
        }
    } catch (const Failure& failure) {
        log::Error("{} cannot be opened ({}): nothing set in this run will be kept", path.string(),
                   failure.text);
        Close();
    }
}

StoreFile::~StoreFile() { Close(); }

void StoreFile::Open() {
    // For its owner alone. The library gives the journal the permissions of the file.
    constexpr mode_t ownerOnly = S_IRUSR | S_IWUSR;
    mknod(path.c_str(), S_IFREG | ownerOnly, 0);
    if (std::error_code error; std::filesystem::is_regular_file(path, error)) chmod(path.c_str(), ownerOnly);
    const int opened =
        sqlite3_open_v2(path.c_str(), &database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    Check(database, opened);
    sqlite3_busy_timeout(database, 1000);
    // Waiting for the disk here would cost the first start a tenth of a second; the first flush makes up for
    // it. Waiting is switched on at the end, because closing moves the journal into the file, and deletes it.
    Run(database,
        "PRAGMA synchronous = OFF; PRAGMA journal_mode = WAL;"
        "CREATE TABLE IF NOT EXISTS entries (name TEXT PRIMARY KEY, value)");
    Statement check(database, "PRAGMA quick_check(1)");
    if (check.Next() && check.Text(0) != "ok") throw Failure{SQLITE_CORRUPT, "its pages do not fit together"};

    Statement all(database, "SELECT name, value FROM entries");
    while (all.Next()) entries.push_back({all.Text(0), all.Value(1)});
    Run(database, "PRAGMA synchronous = FULL");
}

void StoreFile::Close() {
    sqlite3_close(database);
    database = nullptr;
    entries.clear();
}

void StoreFile::SetAside(const std::string& damage) {
    Close();
    std::filesystem::path aside;
    for (int number = 1; aside.empty() || std::filesystem::exists(aside); ++number)
        aside = path.string() + ".damaged-" + std::to_string(number);
    // The newest changes may lie in the journal beside the file: the two only make sense together.
    std::error_code error;
    std::filesystem::rename(path.string() + "-wal", aside.string() + "-wal", error);
    std::filesystem::remove(path.string() + "-shm", error);
    std::filesystem::rename(path, aside, error);
    if (error) throw Failure{SQLITE_CANTOPEN, error.message()};
    log::Warning("{} is damaged ({}): set aside as {}", path.string(), damage, aside.filename().string());
}

bool StoreFile::Write(bool deleteAllFirst, std::span<const StoredEntry> changes, Care care) {
    if (!database) return false;
    const bool waits = care == Care::PowerMayFail;
    try {
        Run(database, waits ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = NORMAL");
        Run(database, "BEGIN IMMEDIATE");
        if (deleteAllFirst) Run(database, "DELETE FROM entries");
        Statement set(database, "INSERT OR REPLACE INTO entries (name, value) VALUES (?, ?)");
        Statement remove(database, "DELETE FROM entries WHERE name = ?");
        for (const auto& [name, value] : changes) {
            Statement& statement = value ? set : remove;
            statement.Bind(1, name);
            if (value) std::visit([&](const auto& content) { statement.Bind(2, content); }, *value);
            statement.RunOnce();
        }
        Run(database, "COMMIT");
        // A commit that waits brings all of the journal to the disk, but an empty one does nothing, and a new
        // file itself may not be there yet. Moving the journal into the file waits for both.
        if (waits && (changes.empty() || !isFileOnDisk)) {
            Run(database, "PRAGMA wal_checkpoint");
            isFileOnDisk = true;
        }
        isFailing = false;
        return true;
    } catch (const Failure& failure) {
        if (!sqlite3_get_autocommit(database)) sqlite3_exec(database, "ROLLBACK", nullptr, nullptr, nullptr);
        if (!isFailing) log::Error("{} cannot be written ({}): trying again", path.string(), failure.text);
        isFailing = true;
        return false;
    }
}

}  // namespace engine
