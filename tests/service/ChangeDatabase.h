// Changes the service's database behind its back: as time would, or as an earlier version left it.
#pragma once

#include <gtest/gtest.h>
#include <sqlite3.h>

#include "support/RunningService.h"

inline void ChangeDatabase(const RunningService& service, const std::string& sql) {
    sqlite3* database = nullptr;
    sqlite3_open((service.Data() / "service.db").c_str(), &database);
    EXPECT_EQ(sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr), SQLITE_OK) << sql;
    sqlite3_close(database);
}
