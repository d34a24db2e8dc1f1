#include "support/TemporaryFolder.h"

TemporaryFolder::TemporaryFolder() {
    std::string name = std::filesystem::temp_directory_path() / "casino-test-XXXXXX";
    if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder can be made");
    path = name;
}

TemporaryFolder::~TemporaryFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
}

std::filesystem::path TemporaryFolder::Write(const std::filesystem::path& below,
                                             const std::string& bytes) const {
    const std::filesystem::path file = path / below;
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file, std::ios::binary) << bytes;
    return file;
}
