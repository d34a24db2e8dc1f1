// What every subject of the service, such as Accounts or Rounds, shares: the database, the operator's
// settings, the data folder and the service's address.
#pragma once

#include "Database.h"
#include "Settings.h"

namespace service {

struct Context {
    Database& database;
    const Settings& settings;
    // The data folder.
    std::filesystem::path data;
    // "http://127.0.0.1:8461/"
    std::string address;
};

// The day that daily scores belong to, as six digits: two each for year, month and day.
std::string Today();
// Seconds since 1970.
int64_t Now();
// Seconds since some moment, for waits: they pass evenly even when the machine's clock is corrected.
int64_t SteadySeconds();
// For runs that have to be repeatable: time begins at noon of a fixed day, and passes only as an app reports
// its game time.
void SimulateTime();
void FollowGameTime(double told);

// Escapes a text for HTML. The names in lists need this too, since the app decodes them.
std::string ForHtml(const std::string& text);

// WriteFile and AppendToFile create the file's folder, and throw when the bytes have not been written: the
// request then fails. After a power cut, a file from WriteFile is there whole or not at all.
void WriteFile(const std::filesystem::path& path, std::string_view bytes);
// The file has only whole lines, even after the disk was full. A power cut can take the latest lines, unless
// WaitForDisk has followed.
void AppendToFile(const std::filesystem::path& path, std::string_view lines);
void WaitForDisk(const std::filesystem::path& path);

// Writes a line to the operator's log. If the log is on a full disk, the service goes on without it.
void Log(const std::string& line);

// Keeps a player's picture in the data folder; returns its path under the site's address, or nothing when the
// text is not a JPEG picture.
std::string KeepPicture(const Context& context, const std::string& dataUrl, const std::string& name);

// A refusal in the service's usual form.
json Refusal(const std::string& message);

}  // namespace service
