// The scenes that are open. One of them is the active one: the last one that replaced what was there; others
// lie over it. A change of scene takes place between two frames: first the old objects are destroyed, then
// the new ones wake, then OnLoaded is raised; the new ones start with the next frame.
#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/scene/SceneReader.h"

namespace engine {

enum class SceneMode : uint8_t { Replace, Add };

// A scene on its way.
class SceneLoad {
public:
    float Progress() const { return state ? state->progress : 1; }
    bool IsDone() const { return !state || state->progress >= 1; }
    // The file was missing or wrong; the log says how. What was open before is still open.
    bool HasFailed() const { return state && state->hasFailed; }

private:
    friend class Scenes;
    struct State {
        std::string name;
        SceneMode mode;
        float progress = 0;
        bool hasFailed = false;
        bool isSpread = false;  // over several frames
        SceneReader::Scene scene;
    };
    std::shared_ptr<State> state;
};

class Scenes {
public:
    explicit Scenes(SceneReader& reader) : reader(reader) {}
    ~Scenes();

    // Both return at once. The second one spreads the work over a few frames.
    SceneLoad Load(const std::string& name, SceneMode mode = SceneMode::Replace) {
        return Enqueue(name, mode, false);
    }
    SceneLoad LoadInBackground(const std::string& name, SceneMode mode = SceneMode::Replace) {
        return Enqueue(name, mode, true);
    }
    // Closes a scene that was added; false when it is not open.
    bool Unload(const std::string& name);
    // Opens the active scene again, from its file as it is now.
    void Reload();

    const std::string& Active() const { return active; }
    // Creates an outermost object that is destroyed with the active scene.
    SceneObject& CreateInActive(std::string name);
    bool IsOpen(const std::string& name) const;
    // Plays on in the active scene alone, at once, unseen and unheard, for as long as `goesOn` says so before
    // each frame. For a scene that is about to close: see World::RunAhead.
    void RunActiveAhead(double secondsEach, const std::function<bool()>& goesOn);

    // The active scene is about to be replaced, but is still there.
    Event<> OnReplacing;
    Event<const std::string&, SceneMode> OnLoaded;

    // Carries out what was asked for. Called between two frames.
    void Advance();

private:
    struct Open {
        std::string name;
        int number;
    };

    SceneLoad Enqueue(const std::string& name, SceneMode mode, bool isSpread);
    int ActiveNumber() const;
    void Enter(SceneLoad::State& load);
    void Close(size_t index);

    SceneReader& reader;
    std::deque<std::shared_ptr<SceneLoad::State>> loads;
    std::vector<std::string> unloads;
    std::vector<Open> open;
    std::string active;
    int lastNumber = 0;
};

Scenes& TheScenes();

}  // namespace engine
