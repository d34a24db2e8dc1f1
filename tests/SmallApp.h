// A running app for one test. Its files are written in the test itself and lie over the app's own content,
// whose pictures, sounds and prefabs they can use:
//
//     SmallApp app({{"scenes/Menu.xml", R"(<scene><use prefab="ui/button" name="Start"/></scene>)"}});
//     app.stage.Open("Menu");
//     app.stage.Tap("Start");
#pragma once

#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <string>

#include "engine/Components.h"
#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/core/ComponentType.h"
#include "engine/play/Stage.h"

class SmallApp {
public:
    using AddTypes = std::function<void(engine::ComponentTypes&)>;

    explicit SmallApp(const std::map<std::string, std::string>& files = {}, const AddTypes& addTypes = {},
                      int width = 1280, int height = 720)
        : types(MakeTypes(addTypes)),
          engine(types, {.content = MakeHome(), .width = width, .height = height}) {
        for (const auto& [path, text] : files) Write(path, text);
        engine::TheContent().Mount("test");
    }
    ~SmallApp() { std::filesystem::remove_all(home); }

    // Also while the app runs, as somebody who works on a scene does.
    void Write(const std::string& path, const std::string& text) const {
        const std::filesystem::path file = home / "test" / path;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << text;
    }

private:
    static engine::ComponentTypes MakeTypes(const AddTypes& addTypes) {
        engine::ComponentTypes made;
        engine::AddEngineComponents(made);
        if (addTypes) addTypes(made);
        return made;
    }

    const std::filesystem::path& MakeHome() {
        std::string name = std::filesystem::temp_directory_path() / "small-app-XXXXXX";
        if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the test's content");
        home = name;
        std::filesystem::create_directory_symlink(SOURCES "/content/core", home / "core");
        std::filesystem::create_directory(home / "test");
        return home;
    }

    std::filesystem::path home;
    engine::ComponentTypes types;

public:
    engine::Engine engine;
    engine::Stage stage;
};
