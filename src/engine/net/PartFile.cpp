#include "engine/net/PartFile.h"

namespace engine {

namespace {

std::filesystem::path PartOf(const std::filesystem::path& path) { return path.string() + ".part"; }

}  // namespace

size_t PartFile::Arrived(const std::filesystem::path& path) {
    std::error_code error;
    const auto size = std::filesystem::file_size(PartOf(path), error);
    return error ? 0 : size;
}

PartFile::PartFile(std::filesystem::path finalPath, size_t kept) : path(std::move(finalPath)) {
    std::error_code isNew;
    std::filesystem::resize_file(PartOf(path), kept, isNew);
    stream.open(PartOf(path), std::ios::binary | std::ios::app);
}

bool PartFile::Write(std::string_view bytes) {
    return static_cast<bool>(stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size())));
}

bool PartFile::Finish() {
    stream.close();
    std::error_code error;
    if (stream) std::filesystem::rename(PartOf(path), path, error);
    if (stream && !error) return true;
    Remove(path);
    return false;
}

void PartFile::Remove(const std::filesystem::path& path) {
    std::error_code isGone;
    std::filesystem::remove(PartOf(path), isGone);
}

}  // namespace engine
