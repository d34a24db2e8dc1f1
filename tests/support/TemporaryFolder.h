// A new, empty folder that is deleted, with all that is in it, together with this object.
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

    // Creates missing folders on the way, and returns the file's path.
    std::filesystem::path Write(const std::filesystem::path& below, const std::string& bytes) const;

private:
    std::filesystem::path path;
};
