// A running app for one test. Its files are written in the test itself and lie over the app's own content,
// whose pictures, sounds and prefabs they can use:
//
//     SmallApp app({{"scenes/Menu.xml", R"(<scene><use prefab="ui/button" name="Start"/></scene>)"}});
//     app.driver.Open("Menu");
//     app.driver.Tap("Start");
#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/play/Driver.h"
#include "support/Paths.h"
#include "support/TemporaryFolder.h"

class SmallApp {
public:
    explicit SmallApp(const std::map<std::string, std::string>& files = {}, int width = 1280,
                      int height = 720);
    SmallApp(std::initializer_list<std::pair<const std::string, std::string>> files)
        : SmallApp(std::map<std::string, std::string>(files)) {}

    // Also while the app runs, as somebody who works on a scene does.
    void Write(const std::string& path, const std::string& text) const;

private:
    TemporaryFolder home;

public:
    engine::Engine engine;
    engine::Driver driver;
};
