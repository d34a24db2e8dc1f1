// The rooms of the house: a file may include only from its own room and from those below it.
#include <gtest/gtest.h>

namespace {

namespace fs = std::filesystem;

// From the ground up. Rooms of one floor do not see each other.
constexpr std::array<std::string_view, 2> floors[] = {
    {"engine"},        {"foundation"}, {"webclient"}, {"services"}, {"panels"},
    {"keno", "poker"}, {"ingame"},     {"lobby"},     {"app"},
};

int FloorOf(std::string_view room) {
    const auto floor = std::ranges::find_if(
        floors, [&](const auto& rooms) { return std::ranges::find(rooms, room) != rooms.end(); });
    return static_cast<int>(floor - floors);
}

std::string RoomOf(const fs::path& file) { return *file.lexically_relative(SOURCES "/src").begin(); }

TEST(Rooms, IncludesPointDownwards) {
    for (const auto& entry : fs::recursive_directory_iterator(SOURCES "/src")) {
        if (!entry.is_regular_file()) continue;
        const std::string room = RoomOf(entry.path());
        ASSERT_LT(FloorOf(room), static_cast<int>(std::size(floors))) << "a room without a floor: " << room;
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);) {
            constexpr std::string_view include = "#include \"";
            if (!line.starts_with(include)) continue;
            const std::string other = line.substr(include.size(), line.find('/') - include.size());
            EXPECT_TRUE(other == room || FloorOf(other) < FloorOf(room)) << entry.path() << ": " << line;
        }
    }
}

}  // namespace
