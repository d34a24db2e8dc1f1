#include "support/SmallApp.h"

namespace {

std::filesystem::path MakeContentFolder() {
    std::string name = std::filesystem::temp_directory_path() / "small-app-XXXXXX";
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the test's content");
    const std::filesystem::path folder = name;
    std::filesystem::create_directory_symlink(SourcePath("content/core"), folder / "core");
    std::filesystem::create_directory(folder / "test");
    return folder;
}

}  // namespace

SmallApp::SmallApp(const std::map<std::string, std::string>& files, int width, int height)
    : home(MakeContentFolder()), engine({.content = home, .width = width, .height = height}) {
    for (const auto& [path, text] : files) Write(path, text);
    engine::TheContent().Mount("test");
}

SmallApp::~SmallApp() { std::filesystem::remove_all(home); }

void SmallApp::Write(const std::string& path, const std::string& text) const {
    const std::filesystem::path file = home / "test" / path;
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file) << text;
}
