// A file on its way: it gets its name only when it is whole, and leaves nothing behind when it never is.
#pragma once

#include <filesystem>
#include <fstream>
#include <string_view>

namespace engine {

class PartFile {
public:
    explicit PartFile(std::filesystem::path path);
    ~PartFile();
    PartFile(const PartFile&) = delete;
    PartFile& operator=(const PartFile&) = delete;

    // Both are false when the disk refuses.
    bool Write(std::string_view bytes);
    bool Keep();

private:
    std::filesystem::path path, partPath;
    std::ofstream stream;
};

}  // namespace engine
