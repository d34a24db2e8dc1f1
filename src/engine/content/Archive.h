// The zip archive in which a bundle is packed.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

struct zip;

namespace engine {

// No single file of a bundle is larger.
inline constexpr size_t maxContentFileSize = 64 << 20;

uint32_t Checksum(std::string_view bytes);

// Packs files, given as their content by their path. The same files always give the same bytes.
std::string MakeArchive(const std::map<std::string, std::string>& files);

// An archive that is open for reading. It may have come from outside, so nothing in it is trusted.
class Archive {
public:
    struct File {
        uint64_t index, size;
        uint32_t checksum;
    };
    using Index = std::map<std::string, File, std::less<>>;

    Archive() = default;
    // The bytes must outlive it. Throws when they are damaged, hold more or larger files than a bundle may,
    // or name a file in a way that a bundle must not.
    explicit Archive(std::string_view bytes);

    const Index& Files() const { return files; }
    // Throws when the file is damaged.
    std::string Unpack(const File& file) const;

private:
    std::shared_ptr<zip> handle;
    Index files;
};

}  // namespace engine
