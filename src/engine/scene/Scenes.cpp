#include "engine/scene/Scenes.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Failure.h"
#include "engine/core/World.h"
#include "engine/sound/SoundMixer.h"

namespace engine {

Scenes::~Scenes() {
    // Whoever still holds a load must not keep its objects alive beyond the world.
    for (const auto& load : loads) load->scene = {};
}

SceneLoad Scenes::Enqueue(const std::string& name, SceneMode mode, bool isSpread) {
    SceneLoad load;
    load.state = std::make_shared<SceneLoad::State>(
        SceneLoad::State{.name = name, .mode = mode, .isSpread = isSpread});
    loads.push_back(load.state);
    return load;
}

bool Scenes::IsOpen(const std::string& name) const {
    return std::ranges::find(open, name, &Open::name) != open.end();
}

bool Scenes::Unload(const std::string& name) {
    if (!IsOpen(name) || name == active) return false;
    unloads.push_back(name);
    return true;
}

int Scenes::ActiveNumber() const {
    const auto found = std::ranges::find(open, active, &Open::name);
    return found == open.end() ? 0 : found->number;
}

SceneObject& Scenes::CreateInActive(std::string name) {
    return TheWorld().Add(std::make_unique<SceneObject>(std::move(name)), nullptr, ActiveNumber());
}

void Scenes::RunActiveAhead(double secondsEach, const std::function<bool()>& goesOn) {
    TheSounds().SetUnheard(true);
    TheWorld().RunAhead(ActiveNumber(), secondsEach, [&] {
        if (!goesOn()) return false;
        TheSounds().Skip(secondsEach);
        return true;
    });
    TheSounds().SetUnheard(false);
}

void Scenes::Reload() {
    reader.Forget();
    Load(active);
}

void Scenes::Advance() {
    for (const std::string& name : std::exchange(unloads, {})) {
        const auto found = std::ranges::find(open, name, &Open::name);
        if (found != open.end()) Close(static_cast<size_t>(found - open.begin()));
    }
    while (!loads.empty()) {
        const std::shared_ptr<SceneLoad::State> load = loads.front();
        try {
            if (load->progress == 0) {
                load->scene = reader.ReadScene(load->name);
                load->progress = 0.5f;
                if (load->isSpread) return;
            }
            loads.pop_front();
            Enter(*load);
        } catch (const std::exception& error) {
            log::Error("The scene {} cannot be opened: {}", load->name, error.what());
            std::erase(loads, load);
            load->hasFailed = true;
        }
        load->progress = 1;
    }
}

void Scenes::Enter(SceneLoad::State& load) {
    if (load.mode == SceneMode::Replace) {
        OnReplacing.Raise();
        while (!open.empty()) Close(open.size() - 1);
        active = load.name;
    }
    open.push_back({load.name, ++lastNumber});
    World& world = TheWorld();
    for (auto& object : load.scene.objects) {
        const bool isKept = std::ranges::find(load.scene.kept, object.get()) != load.scene.kept.end();
        world.Prepare(std::move(object), isKept ? 0 : lastNumber);
    }
    world.WakePrepared();
    log::Debug("Scene {} is open", load.name);
    Guarded(nullptr, [&] { OnLoaded.Raise(load.name, load.mode); });
}

void Scenes::Close(size_t index) {
    const int number = open[index].number;
    open.erase(open.begin() + static_cast<std::ptrdiff_t>(index));
    TheWorld().DestroyScene(number);
}

}  // namespace engine
