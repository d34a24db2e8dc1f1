#include "support/SmallApp.h"

namespace {

std::filesystem::path MakeContentIn(const TemporaryFolder& folder) {
    std::filesystem::create_directory_symlink(SourcePath("content/core"), folder / "core");
    std::filesystem::create_directory(folder / "test");
    return folder.Path();
}

}  // namespace

SmallApp::SmallApp(const std::map<std::string, std::string>& files, int width, int height)
    : engine({.content = MakeContentIn(home), .width = width, .height = height}) {
    for (const auto& [path, text] : files) Write(path, text);
    engine::TheContent().Mount("test");
    engine::Driver::SimulateWebTime();
}

void SmallApp::Write(const std::string& path, const std::string& text) const {
    home.Write("test/" + path, text);
}
