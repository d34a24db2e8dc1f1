// A new, empty folder that goes with all that is in it when this object does.
#pragma once

#include <filesystem>
#include <string>

class TemporaryFolder {
public:
    TemporaryFolder();
    ~TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::filesystem::path& Path() const { return path; }
    std::filesystem::path operator/(const std::filesystem::path& below) const { return path / below; }

    // Makes the folders on the way, and returns the file.
    std::filesystem::path Write(const std::filesystem::path& below, const std::string& bytes) const;

private:
    std::filesystem::path path;
};
