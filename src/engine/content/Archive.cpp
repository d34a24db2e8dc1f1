#include "engine/content/Archive.h"

#include <zip.h>
#include <zlib.h>

#include "engine/content/ContentPath.h"

namespace engine {

namespace {

constexpr size_t mostFiles = 20'000;
// An archive does not say when it was packed.
constexpr uint16_t firstOfJanuary1980 = 1 << 5 | 1;

using ZipSource = std::unique_ptr<zip_source_t, decltype(&zip_source_free)>;

void Require(bool holds, const char* otherwise) {
    if (!holds) throw std::runtime_error(otherwise);
}

ZipSource SourceOver(std::string_view bytes) {
    ZipSource source(zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr), zip_source_free);
    if (!source) throw std::bad_alloc();
    return source;
}

// The archive shares the source with the caller.
zip_t* OpenZip(const ZipSource& source, int flags) {
    zip_t* archive = zip_open_from_source(source.get(), flags, nullptr);
    Require(archive, "the archive is damaged");
    zip_source_keep(source.get());
    return archive;
}

}  // namespace

uint32_t Checksum(std::string_view bytes) {
    return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

std::string MakeArchive(const std::map<std::string, std::string>& files) {
    Require(!files.empty(), "a bundle needs a file");
    Require(files.size() <= mostFiles, "too many files for one bundle");
    const ZipSource output = SourceOver({});
    std::unique_ptr<zip_t, decltype(&zip_discard)> archive(OpenZip(output, ZIP_TRUNCATE), zip_discard);
    for (const auto& [path, content] : files) {
        if (content.size() > maxContentFileSize)
            throw std::runtime_error(path + " is too large for a bundle");
        const ZipSource source = SourceOver(content);
        const zip_int64_t index = zip_file_add(archive.get(), path.c_str(), source.get(), 0);
        Require(index >= 0, "a file cannot be packed");
        zip_source_keep(source.get());
        zip_file_set_dostime(archive.get(), index, 0, firstOfJanuary1980, 0);
        // Sounds hardly shrink, and are quicker to read as they are.
        zip_set_file_compression(archive.get(), index, path.ends_with(".wav") ? ZIP_CM_STORE : ZIP_CM_DEFLATE,
                                 0);
    }
    Require(zip_close(archive.get()) == 0, "the archive cannot be written");
    static_cast<void>(archive.release());

    zip_stat_t written;
    Require(zip_source_stat(output.get(), &written) == 0 && zip_source_open(output.get()) == 0,
            "the archive cannot be written");
    std::string bytes(written.size, '\0');
    Require(zip_source_read(output.get(), bytes.data(), bytes.size()) == std::ssize(bytes),
            "the archive cannot be written");
    return bytes;
}

Archive::Archive(std::string_view bytes) {
    Require(!bytes.empty(), "this is not an archive");
    handle.reset(OpenZip(SourceOver(bytes), ZIP_RDONLY), zip_discard);
    const auto count = static_cast<uint64_t>(zip_get_num_entries(handle.get(), 0));
    Require(count <= mostFiles, "the archive holds too many files");
    for (uint64_t index = 0; index < count; ++index) {
        zip_stat_t file;
        Require(zip_stat_index(handle.get(), index, 0, &file) == 0, "the archive is damaged");
        Require(IsContentPath(file.name), "the archive names a file in a way that is not allowed");
        Require(file.size <= maxContentFileSize, "the archive holds a file that is too large");
        files[file.name] = {index, file.size, file.crc};
    }
}

std::string Archive::Unpack(const File& file) const {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> open(
        zip_fopen_index(handle.get(), file.index, 0), zip_fclose);
    std::string content(file.size, '\0');
    Require(open && zip_fread(open.get(), content.data(), file.size) == std::ssize(content) &&
                Checksum(content) == file.checksum,
            "the file is damaged");
    return content;
}

}  // namespace engine
