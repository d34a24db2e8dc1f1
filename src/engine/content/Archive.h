// The archive that a packed bundle is: a zip file of a simple kind, which ordinary tools open too.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// No single file of a bundle is larger.
inline constexpr size_t maxContentFileSize = 64 << 20;

struct ArchivedFile {
    uint32_t offset = 0;
    uint32_t packedSize = 0;
    uint32_t size = 0;
    uint32_t checksum = 0;
    bool isDeflated = false;
};

using ArchiveIndex = std::map<std::string, ArchivedFile, std::less<>>;

uint32_t Checksum(std::string_view bytes);

// The same files (their content by their path) always give the same bytes.
std::string MakeArchive(const std::map<std::string, std::string>& files);

// What is in an archive that came from outside. Throws when it is damaged, holds more or larger files than a
// bundle may, or names a file in a way that a bundle must not.
ArchiveIndex ReadIndex(std::string_view archive);

// The content of a file. Throws when it is damaged.
std::string Unpack(std::string_view archive, const ArchivedFile& file);

}  // namespace engine
