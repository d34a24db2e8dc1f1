// What every subject of the service shares: its memory, its rules, and where it can be reached.
#pragma once

#include "Database.h"
#include "Settings.h"

namespace service {

struct Context {
    Database& database;
    const Settings& settings;
    // Pictures and mail of this installation.
    std::filesystem::path data;
    // "http://127.0.0.1:8461/"
    std::string address;
};

// The day that daily scores belong to, as six digits: two each for year, month and day.
std::string Today();
// Seconds since 1970.
int64_t Now();
// Seconds since some moment, for waits: they go on evenly when the machine's clock is put right.
int64_t SteadySeconds();
// For runs that are to repeat: it is noon of a fixed day, and only the game time that an app tells passes.
void SimulateTime();
void FollowGameTime(double told);

// The app decodes character references in the names that it lists.
std::string ForHtml(const std::string& text);

// Both make the file's folder, and throw when the bytes have not been written: the request then fails. What
// has been written with the first is there whole, or not at all, whenever the power fails.
void WriteFile(const std::filesystem::path& path, std::string_view bytes);
// The file has whole lines only, also after a full disk. A power cut can take the latest, unless they have
// been waited for.
void AppendToFile(const std::filesystem::path& path, std::string_view lines);
void WaitForDisk(const std::filesystem::path& path);

// Tells the operator. Where the log is on a full disk, the service goes on without.
void Log(const std::string& line);

// Keeps a player's picture in the data folder; returns its path under the site's address, or nothing when the
// text is no JPEG picture.
std::string KeepPicture(const Context& context, const std::string& dataUrl, const std::string& name);

// A refusal in the service's usual form.
json Refusal(const std::string& message);

}  // namespace service
