#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <utility>

namespace engine {

// The bytes of a packed or downloaded file, read only as far as they are looked at. They stay as they were
// when the file is deleted or replaced, but not when it is written over, so what people edit is read with
// ReadFile instead.
class FileBytes {
public:
    FileBytes() = default;
    explicit FileBytes(const std::filesystem::path& file);  // throws when the file cannot be read
    FileBytes(FileBytes&& other) noexcept : bytes(std::exchange(other.bytes, {})) {}
    FileBytes& operator=(FileBytes&& other) noexcept;
    ~FileBytes();

    operator std::string_view() const { return bytes; }

private:
    std::string_view bytes;
};

// Throws when the file cannot be read, or is larger than allowed.
std::string ReadFile(const std::filesystem::path& file, size_t maxSize);

// Writes a file so that, whenever the power fails, either the old or the new content is there whole. Throws
// when that is not possible.
void ReplaceFile(const std::filesystem::path& file, std::string_view bytes);

}  // namespace engine
