// The service's memory: one SQLite file. Rows come back as JSON objects keyed by column name, because nearly
// everything that is read here leaves again as a JSON reply.
#pragma once

#include <filesystem>
#include <initializer_list>
#include <map>
#include <memory>
#include <string>

#include <nlohmann/json.hpp>

struct sqlite3;
struct sqlite3_stmt;

namespace service {

using nlohmann::json;

class Database {
public:
    // If `isKept` is true, every finished change outlives a power cut.
    Database(const std::filesystem::path& file, bool isKept);
    ~Database() { Close(); }
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    // Moves all changes into the one file, and closes it.
    void Close();

    // Values take the places of the question marks, in order.
    template <class... A>
    json Rows(const std::string& sql, const A&... values) {
        return Execute(sql, {json(values)...});
    }
    // The first row, or null when there is none.
    template <class... A>
    json Row(const std::string& sql, const A&... values) {
        const json rows = Execute(sql, {json(values)...});
        return rows.empty() ? json() : rows.front();
    }
    // Whether there is such a row.
    template <class... A>
    bool Has(const std::string& sql, const A&... values) {
        return !Execute(sql, {json(values)...}).empty();
    }
    // Returns the id of the latest inserted row.
    template <class... A>
    int64_t Run(const std::string& sql, const A&... values) {
        Execute(sql, {json(values)...});
        return LastId();
    }

    // All changes made until Commit happen together; without Commit none of them does.
    class Transaction {
    public:
        explicit Transaction(Database& database) : database(database) { database.Run("BEGIN IMMEDIATE"); }
        ~Transaction();
        Transaction(const Transaction&) = delete;
        Transaction& operator=(const Transaction&) = delete;
        void Commit();

    private:
        Database& database;
        bool isOpen = true;
    };

private:
    json Execute(const std::string& sql, std::initializer_list<json> values);
    int64_t LastId() const;

    sqlite3* connection = nullptr;
    // Prepared once, since the same few are asked again and again.
    using Statement = std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)>;
    std::map<std::string, Statement> statements;
};

}  // namespace service
