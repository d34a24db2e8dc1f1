// The source of two bundles, a game and what it needs, and what the content host makes of it. It is ready
// before the service starts.
#pragma once

#include <filesystem>
#include <random>
#include <string>

#include "engine/content/BundlePacker.h"
#include "support/TemporaryFolder.h"

class ContentHost {
public:
    ContentHost() {
        Change("halbrekkeno/scenes/HalbrekKeno.xml",
               R"(<scene><object name="Board"><Picture name="halbrek/board"/></object></scene>)");
        Change("halbrekkeno/pictures/halbrek/board.svg",
               R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>)");
        Change("halbrekkeno/bundle.json", R"({"needs": ["common"]})");
        // Large enough to be caught in mid-download.
        std::string noise(400'000, '\0');
        std::mt19937 random;
        for (char& byte : noise) byte = static_cast<char>(random());
        Change("common/sounds/noise.bin", noise);
        Change("common/texts/pays.txt", "3 for 1");
        Publish();
    }

    void Change(const std::string& path, const std::string& text) const {
        host.Write("source/" + path, text);
    }
    // What the content host offers from now on.
    void Publish() const { engine::PackBundles(host / "source", Bundles()); }
    std::filesystem::path Bundles() const { return host / "bundles"; }

private:
    TemporaryFolder host;
};
