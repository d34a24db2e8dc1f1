// A file on its way. It gets its name only when it is whole; until then it lies beside it, also when the way
// breaks off, so that the next try can go on from there.
#pragma once

#include <filesystem>
#include <fstream>
#include <string_view>

namespace engine {

class PartFile {
public:
    // How much of it has come by an earlier try.
    static size_t Arrived(const std::filesystem::path& path);

    // Keeps as many bytes of an earlier try.
    PartFile(std::filesystem::path path, size_t kept);
    PartFile(const PartFile&) = delete;
    PartFile& operator=(const PartFile&) = delete;

    // Both are false when the disk refuses. After a failure Finish leaves nothing.
    bool Write(std::string_view bytes);
    bool Finish();

    static void Remove(const std::filesystem::path& path);

private:
    std::filesystem::path path;
    std::ofstream stream;
};

}  // namespace engine
