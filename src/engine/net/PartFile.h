// A file that is being downloaded. Until it is complete, it has another name. When the download breaks off,
// what has arrived stays on the disk, so that the next try can go on from there.
#pragma once

#include <filesystem>
#include <fstream>
#include <string_view>

namespace engine {

class PartFile {
public:
    // How many bytes have arrived in earlier tries.
    static size_t Arrived(const std::filesystem::path& path);

    // Keeps the first `kept` bytes of an earlier try.
    PartFile(std::filesystem::path path, size_t kept);
    PartFile(const PartFile&) = delete;
    PartFile& operator=(const PartFile&) = delete;

    // Both are false when the disk refuses. After a failed Write, Finish fails too. A failed Finish removes
    // what has arrived.
    bool Write(std::string_view bytes);
    bool Finish();

    static void Remove(const std::filesystem::path& path);

private:
    std::filesystem::path path;
    std::ofstream stream;
};

}  // namespace engine
