#include "engine/content/Archive.h"

#include <zlib.h>

#include "engine/content/ContentPath.h"

namespace engine {

namespace {

static_assert(std::endian::native == std::endian::little,
              "the records below are written as they lie in memory");

constexpr size_t mostFiles = 20'000;

enum class Method : uint16_t { Stored = 0, Deflated = 8 };

// What is said of a file both where its bytes are and in the directory at the end.
struct [[gnu::packed]] FileRecord {
    uint16_t versionNeeded = 20;
    uint16_t flags = 0;
    Method method = Method::Stored;
    uint16_t time = 0;
    uint16_t date = 1 << 5 | 1;  // 1 January 1980: an archive tells nothing of when it was packed
    uint32_t checksum = 0;
    uint32_t packedSize = 0;
    uint32_t size = 0;
    uint16_t pathLength = 0;
    uint16_t extraLength = 0;
};

struct [[gnu::packed]] FileHeader {
    uint32_t signature = 0x04034b50;
    FileRecord file;
};

struct [[gnu::packed]] DirectoryEntry {
    uint32_t signature = 0x02014b50;
    uint16_t versionMadeBy = 20;
    FileRecord file;
    uint16_t commentLength = 0;
    uint16_t disk = 0;
    uint16_t internalAttributes = 0;
    uint32_t externalAttributes = 0;
    uint32_t offset = 0;
};

struct [[gnu::packed]] DirectoryEnd {
    uint32_t signature = 0x06054b50;
    uint16_t disk = 0;
    uint16_t directoryDisk = 0;
    uint16_t countOnDisk = 0;
    uint16_t count = 0;
    uint32_t size = 0;
    uint32_t offset = 0;
    uint16_t commentLength = 0;
};

static_assert(sizeof(FileHeader) == 30 && sizeof(DirectoryEntry) == 46 && sizeof(DirectoryEnd) == 22);

template <class Record>
void Append(std::string& bytes, const Record& record) {
    bytes.append(reinterpret_cast<const char*>(&record), sizeof record);
}

void Require(bool holds, const char* otherwise) {
    if (!holds) throw std::runtime_error(otherwise);
}

std::string_view TakeBytes(std::string_view& bytes, size_t count) {
    Require(count <= bytes.size(), "the archive is cut off");
    const std::string_view taken = bytes.substr(0, count);
    bytes.remove_prefix(count);
    return taken;
}

template <class Record>
Record Take(std::string_view& bytes) {
    Record record;
    std::memcpy(&record, TakeBytes(bytes, sizeof record).data(), sizeof record);
    Require(record.signature == Record().signature, "the archive is damaged");
    return record;
}

constexpr int withoutHeader = -15;

void Connect(z_stream& stream, std::string_view input, std::string& output) {
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(input.data()));
    stream.avail_in = static_cast<uInt>(input.size());
    stream.next_out = reinterpret_cast<Bytef*>(output.data());
    stream.avail_out = static_cast<uInt>(output.size());
}

std::string Deflate(std::string_view content) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, withoutHeader, 8, Z_DEFAULT_STRATEGY) !=
        Z_OK)
        throw std::bad_alloc();
    std::string packed(deflateBound(&stream, content.size()), '\0');
    Connect(stream, content, packed);
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

// Empty when the packed bytes do not give a whole content of that size.
std::string Inflate(std::string_view packed, size_t size) {
    z_stream stream{};
    if (inflateInit2(&stream, withoutHeader) != Z_OK) throw std::bad_alloc();
    std::string content(size, '\0');
    Connect(stream, packed, content);
    const bool isWhole = inflate(&stream, Z_FINISH) == Z_STREAM_END && stream.total_out == size;
    inflateEnd(&stream);
    return isWhole ? content : "";
}

}  // namespace

uint32_t Checksum(std::string_view bytes) {
    return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

std::string MakeArchive(const std::map<std::string, std::string>& files) {
    Require(files.size() <= mostFiles, "too many files for one bundle");
    std::string archive, directory;
    for (const auto& [path, content] : files) {
        if (content.size() > maxContentFileSize)
            throw std::runtime_error(path + " is too large for a bundle");
        FileRecord file;
        file.checksum = Checksum(content);
        file.size = static_cast<uint32_t>(content.size());
        file.pathLength = static_cast<uint16_t>(path.size());

        // Pictures and sounds that are packed already are quicker to read as they are.
        const std::string deflated = Deflate(content);
        const bool isSmaller = deflated.size() * 10 < content.size() * 9;
        const std::string& packed = isSmaller ? deflated : content;
        file.method = isSmaller ? Method::Deflated : Method::Stored;
        file.packedSize = static_cast<uint32_t>(packed.size());

        Require(archive.size() + packed.size() < std::numeric_limits<uint32_t>::max() / 2,
                "too much for one bundle");
        DirectoryEntry entry;
        entry.file = file;
        entry.offset = static_cast<uint32_t>(archive.size());
        Append(directory, entry);
        directory += path;
        Append(archive, FileHeader{.file = file});
        archive += path;
        archive += packed;
    }
    DirectoryEnd end;
    end.count = end.countOnDisk = static_cast<uint16_t>(files.size());
    end.size = static_cast<uint32_t>(directory.size());
    end.offset = static_cast<uint32_t>(archive.size());
    archive += directory;
    Append(archive, end);
    return archive;
}

ArchiveIndex ReadIndex(std::string_view archive) {
    Require(archive.size() >= sizeof(DirectoryEnd), "this is no archive");
    std::string_view tail = archive.substr(archive.size() - sizeof(DirectoryEnd));
    const auto end = Take<DirectoryEnd>(tail);
    Require(end.count <= mostFiles, "the archive holds too many files");
    Require(end.offset <= archive.size(), "the archive is damaged");

    ArchiveIndex index;
    std::string_view directory = archive.substr(end.offset);
    for (int left = end.count; left > 0; --left) {
        const auto entry = Take<DirectoryEntry>(directory);
        const std::string_view path = TakeBytes(directory, entry.file.pathLength);
        TakeBytes(directory, size_t(entry.file.extraLength) + entry.commentLength);
        Require(IsContentPath(path), "the archive names a file in a way that is not allowed");
        Require(entry.file.size <= maxContentFileSize, "the archive holds a file that is too large");
        index[std::string(path)] = {.offset = entry.offset,
                                    .packedSize = entry.file.packedSize,
                                    .size = entry.file.size,
                                    .checksum = entry.file.checksum,
                                    .isDeflated = entry.file.method == Method::Deflated};
    }
    Require(directory.size() == sizeof(DirectoryEnd), "the archive is damaged");
    return index;
}

std::string Unpack(std::string_view archive, const ArchivedFile& file) {
    TakeBytes(archive, file.offset);
    const auto header = Take<FileHeader>(archive);
    TakeBytes(archive, size_t(header.file.pathLength) + header.file.extraLength);
    const std::string_view packed = TakeBytes(archive, file.packedSize);
    std::string content = file.isDeflated ? Inflate(packed, file.size) : std::string(packed);
    Require(content.size() == file.size && Checksum(content) == file.checksum, "the file is damaged");
    return content;
}

}  // namespace engine
