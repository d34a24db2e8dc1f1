// The running engine: its parts, the loop that drives them, and how games reach them from anywhere.
#pragma once

#include <chrono>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

namespace engine {

class Bitmap;
class Content;
class Http;
class Input;
class Look;
class Painter;
class Pictures;
class Preferences;
class SceneReader;
class Scenes;
class SecretStore;
class SoundMixer;
class Window;
class World;

struct EngineOptions {
    std::string title = "Casino";
    std::filesystem::path content;      // the packed bundles, or their source folders
    std::filesystem::path dataFolder;   // what outlives a run; empty keeps it in memory only
    bool hasFolderForEachCopy = false;  // so that several copies can run at once: see DataFolder
    std::string storePassword, storeSalt;
    bool isVisible = false;  // true: a real window with sound; false: only pixels in memory
    int width = 1280, height = 720;
    bool isUpright = false, fitsDesktop = false;  // see Window::Options
};

class Engine {
public:
    explicit Engine(const EngineOptions& options);
    ~Engine();

    // Runs one frame of the given length, drawn or not.
    void Frame(double seconds, bool isDrawn = true);
    // Draws what is there now, without any time passing.
    void Draw();
    // Returns a picture of what lies below this layer, as Draw would draw it, without showing it.
    Bitmap Photograph(int belowLayer);
    // Reads the look, the pictures and the open scene from their files again.
    void Reload();
    // Runs frames until the window is closed or somebody calls Quit.
    void Run();
    void Quit() { isRunning = false; }

    // Where files that outlive a run are kept; empty when everything stays in memory.
    const std::filesystem::path& DataFolder() const;

    // For runs that are faster than real time: how long a web request may hold up the frames (Http::Await).
    std::chrono::milliseconds maxWebWait{0};

    struct Parts;
    Parts& GetParts() { return *parts; }

private:
    void TakeInput();

    std::unique_ptr<Parts> parts;
    bool isRunning = true;
};

// For other threads: hands over work that the main thread does at the start of the next frame.
void RunOnMainThread(std::function<void()> work);

Engine& TheEngine();
World& TheWorld();
Scenes& TheScenes();
SceneReader& TheSceneReader();
Content& TheContent();
Look& TheLook();
Pictures& ThePictures();
Painter& ThePainter();
Window& TheWindow();
Input& TheInput();
SoundMixer& TheSounds();
Preferences& ThePreferences();
SecretStore& TheSecrets();
Http& TheHttp();

}  // namespace engine
