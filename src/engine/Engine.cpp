#include "engine/Engine.h"

#include <csignal>
#include <mutex>
#include <thread>

#include <malloc.h>

#include "engine/WindowEvents.h"
#include "engine/content/Content.h"
#include "engine/core/Failure.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceClock.h"
#include "engine/devices/DeviceLife.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Window.h"
#include "engine/net/Http.h"
#include "engine/scene/Scenes.h"
#include "engine/sound/SoundMixer.h"
#include "engine/store/DataFolder.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "engine/ui/Input.h"

namespace engine {

namespace {

// How much memory rasterised pictures may take: 96 MB at 1280 x 720, more in a larger window.
size_t MemoryForPictures(Window& window) {
    constexpr size_t screens = 26;
    return screens * std::max<size_t>(window.Pixels().Bytes(), 1280 * 720 * 4);
}

Engine* current = nullptr;

std::mutex handedOverLock;
std::vector<std::function<void()>> handedOver;

// Pixels, letters and sounds take up to several megabytes each. Fetching that memory from the system every
// time, and giving it back, would cost frames: it is fetched in large pieces and reused.
void KeepFreedMemory() {
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 64 << 20);
    mallopt(M_TOP_PAD, 16 << 20);
}

// When the desktop session ends, the screen goes away without the app being asked to close, and Xlib then
// ends the process.
void EndWithScreen() {
    using Handler = int (*)(void* display);
    const auto set = reinterpret_cast<Handler (*)(Handler)>(
        SDL_LoadFunction(SDL_LoadObject("libX11.so.6"), "XSetIOErrorHandler"));
    if (!set) return;
    set([](void*) -> int {
        // Without an engine, the app is closing already, and only its window is left.
        if (current) {
            DeviceLife::OnPause.Raise();
            DeviceLife::OnQuit.Raise();
            TheWorld().DestroyAll();
            ThePreferences().Flush();
            TheSecrets().Flush();
        }
        std::quick_exit(0);
    });
}

Look ReadLook(const Content& content) {
    Look look;
    if (const auto text = content.Read("look.xml")) look.Load(*text, content.SourceOf("look.xml"));
    return look;
}

}  // namespace

struct Engine::Parts {
    engine::DataFolder data;
    Content content;
    Look look;
    Fonts fonts;
    Window window;
    Pictures pictures;
    Painter painter;
    SoundMixer sounds;
    Preferences preferences;
    SecretStore secrets;
    Http http;
    World world;
    Input input;
    SceneReader sceneReader;
    Scenes scenes;
    std::map<size_t, std::shared_ptr<void>> runStates;

    auto FileLoader() {
        return [this](std::string_view path) -> std::optional<std::vector<std::byte>> {
            const auto text = content.Read(path);
            if (!text) return std::nullopt;
            const auto* bytes = reinterpret_cast<const std::byte*>(text->data());
            return std::vector(bytes, bytes + text->size());
        };
    }

    explicit Parts(const EngineOptions& options)
        : data(options.dataFolder, options.hasFolderForEachCopy),
          content(options.content),
          look(ReadLook(content)),
          fonts(look),
          window({options.title, options.width, options.height, options.isVisible, options.isUpright,
                  options.fitsDesktop}),
          pictures(FileLoader(), MemoryForPictures(window)),
          painter(window, pictures, fonts),
          sounds(FileLoader(),
                 options.isVisible ? SoundMixer::Output::Loudspeaker : SoundMixer::Output::Nothing),
          preferences(data.File("preferences.db")),
          secrets(data.File("secrets.db"), options.storePassword, options.storeSalt),
          sceneReader(content),
          scenes(sceneReader) {
        world.screenSize = window.LogicalSize();
    }
};

Engine::Engine(const EngineOptions& options) : parts(std::make_unique<Parts>(options)) {
    // This signal is ignored for the whole run. Otherwise a connection that breaks off would end the app, and
    // the two network libraries, each on a thread of its own, would restore the handler that they found while
    // the other was at work.
    std::signal(SIGPIPE, SIG_IGN);
    KeepFreedMemory();
    current = this;
    if (parts->window.Handle()) EndWithScreen();
}

Engine::~Engine() {
    DeviceLife::OnQuit.Raise();
    // Components are destroyed while all parts still exist.
    parts->world.DestroyAll();
    std::exchange(parts->runStates, {}).clear();
    current = nullptr;
    parts = nullptr;
}

const std::filesystem::path& Engine::DataFolder() const { return parts->data.Path(); }

void RunOnMainThread(std::function<void()> work) {
    const std::lock_guard lock(handedOverLock);
    handedOver.push_back(std::move(work));
}

void Engine::TakeInput() {
    if (parts->window.Handle() && !TakeWindowEvents(parts->window, parts->input)) Quit();
    // Also while nothing is drawn: a minimised window still follows changes of the screen.
    if (parts->window.FollowSize()) {
        parts->painter.Invalidate();
        parts->pictures.SetMemoryLimit(MemoryForPictures(parts->window));
    }
    parts->world.screenSize = parts->window.LogicalSize();
    std::vector<std::function<void()>> work;
    {
        const std::lock_guard lock(handedOverLock);
        work.swap(handedOver);
    }
    for (const auto& one : work) Guarded(nullptr, one);
    if (maxWebWait.count() > 0) parts->http.Await(maxWebWait);
    Guarded(nullptr, [this] { parts->http.Update(); });
    parts->sounds.Update(parts->world.Now());
    parts->input.Advance();
    parts->window.UpdatePointer([this] { return parts->input.PointerShape(); });
}

void Engine::Frame(double seconds, bool isDrawn) {
    Parts& all = *parts;
    World::Outside outside;
    outside.takeInput = [this] { TakeInput(); };
    outside.changeScenes = [&all] { all.scenes.Advance(); };
    if (isDrawn) outside.draw = [this] { Draw(); };
    DeviceClock::Pass(std::chrono::duration<double>(seconds));
    all.world.Frame(seconds, outside);
    // In game time, so that a killed app loses the same changes however fast a run is played.
    const std::chrono::steady_clock::time_point now(
        std::chrono::round<std::chrono::microseconds>(std::chrono::duration<double>(all.world.Now())));
    all.preferences.FlushIfDue(now);
    all.secrets.FlushIfDue(now);
}

void Engine::Draw() {
    parts->painter.Begin();
    parts->world.Draw(parts->painter);
    parts->painter.Finish();
}

Bitmap Engine::Photograph(int belowLayer) {
    return parts->painter.Photograph([&] { parts->world.Draw(parts->painter, belowLayer); });
}

void Engine::Reload() {
    parts->look = ReadLook(parts->content);
    parts->fonts.Reload();
    parts->pictures.Reload();
    parts->scenes.Reload();
}

void Engine::Run() {
    using Clock = std::chrono::steady_clock;
    // Of a long pause, such as while the window is dragged, only this much counts as game time.
    constexpr double longest = 0.25;
    constexpr std::chrono::milliseconds unseenFrame(100);
    auto last = Clock::now();
    while (isRunning) {
        const auto now = Clock::now();
        const bool isSeen = !parts->window.IsMinimised();
        Frame(std::min(std::chrono::duration<double>(now - std::exchange(last, now)).count(), longest),
              isSeen);
        parts->sounds.SetMuted(!isSeen);
        if (!isSeen) std::this_thread::sleep_for(unseenFrame);
    }
}

Engine& TheEngine() {
    if (!current) throw std::logic_error("The engine is not running");
    return *current;
}

size_t detail::NewRunStateIndex() {
    static size_t count = 0;
    return count++;
}

std::shared_ptr<void>& detail::RunStateAt(size_t index) { return TheEngine().GetParts().runStates[index]; }

Scenes& TheScenes() { return TheEngine().GetParts().scenes; }
SceneReader& TheSceneReader() { return TheEngine().GetParts().sceneReader; }
Content& TheContent() { return TheEngine().GetParts().content; }
Look& TheLook() { return TheEngine().GetParts().look; }
Pictures& ThePictures() { return TheEngine().GetParts().pictures; }
Painter& ThePainter() { return TheEngine().GetParts().painter; }
Window& TheWindow() { return TheEngine().GetParts().window; }
Input& TheInput() { return TheEngine().GetParts().input; }
SoundMixer& TheSounds() { return TheEngine().GetParts().sounds; }
Preferences& ThePreferences() { return TheEngine().GetParts().preferences; }
SecretStore& TheSecrets() { return TheEngine().GetParts().secrets; }
Http& TheHttp() { return TheEngine().GetParts().http; }

}  // namespace engine
