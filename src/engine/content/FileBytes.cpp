#include "engine/content/FileBytes.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

namespace {

[[noreturn]] void Fail(const std::filesystem::path& file) {
    throw std::system_error(errno, std::generic_category(), file.string());
}

// An open file or folder.
struct Descriptor {
    int number;

    Descriptor(const std::filesystem::path& file, int flags)
        : number(open(file.c_str(), flags | O_CLOEXEC, 0644)) {
        if (number < 0) Fail(file);
    }
    Descriptor(const Descriptor&) = delete;
    ~Descriptor() { close(number); }
};

}  // namespace

FileBytes::FileBytes(const std::filesystem::path& file) {
    const Descriptor opened(file, O_RDONLY);
    struct stat status;
    if (fstat(opened.number, &status) != 0) Fail(file);
    const auto size = static_cast<size_t>(status.st_size);
    if (size == 0) return;
    void* start = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, opened.number, 0);
    if (start == MAP_FAILED) Fail(file);
    bytes = {static_cast<const char*>(start), size};
}

FileBytes& FileBytes::operator=(FileBytes&& other) noexcept {
    std::swap(bytes, other.bytes);
    return *this;
}

FileBytes::~FileBytes() {
    if (!bytes.empty()) munmap(const_cast<char*>(bytes.data()), bytes.size());
}

std::string ReadFile(const std::filesystem::path& file, size_t maxSize) {
    const size_t size = std::filesystem::file_size(file);
    if (size > maxSize) throw std::runtime_error(file.string() + " is too large");
    std::string bytes(size, '\0');
    std::ifstream stream(file, std::ios::binary);
    if (!stream.read(bytes.data(), static_cast<std::streamsize>(size)))
        throw std::runtime_error(file.string() + " cannot be read");
    return bytes;
}

void ReplaceFile(const std::filesystem::path& file, std::string_view bytes) {
    std::filesystem::create_directories(file.parent_path());
    const std::filesystem::path unfinished = file.string() + ".part";
    try {
        const Descriptor written(unfinished, O_WRONLY | O_CREAT | O_TRUNC);
        while (!bytes.empty()) {
            const ssize_t count = write(written.number, bytes.data(), bytes.size());
            if (count < 0 && errno != EINTR) Fail(unfinished);
            if (count > 0) bytes.remove_prefix(static_cast<size_t>(count));
        }
        if (fsync(written.number) != 0) Fail(unfinished);
        std::filesystem::rename(unfinished, file);
        fsync(Descriptor(file.parent_path(), O_RDONLY | O_DIRECTORY).number);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(unfinished, ignored);
        throw;
    }
}

}  // namespace engine
