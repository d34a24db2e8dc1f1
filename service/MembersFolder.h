// Where the members are kept when --data names no folder.
#pragma once

#include <filesystem>

namespace service {

// Beside what the app keeps, so that the members outlive the build folder. Those that an earlier version has
// left in `former` are moved there. Returns `former` when they have to stay.
std::filesystem::path MembersFolder(const std::filesystem::path& former);

}  // namespace service
