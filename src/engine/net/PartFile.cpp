#include "engine/net/PartFile.h"

namespace engine {

PartFile::PartFile(std::filesystem::path finalPath)
    : path(std::move(finalPath)), partPath(path.string() + ".part"), stream(partPath, std::ios::binary) {}

PartFile::~PartFile() {
    if (partPath.empty()) return;
    stream.close();
    std::error_code error;
    std::filesystem::remove(partPath, error);
}

bool PartFile::Write(std::string_view bytes) {
    return static_cast<bool>(stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size())));
}

bool PartFile::Keep() {
    stream.close();
    if (!stream) return false;
    std::error_code error;
    std::filesystem::rename(partPath, path, error);
    if (!error) partPath.clear();
    return !error;
}

}  // namespace engine
