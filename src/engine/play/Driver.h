// The hands and eyes of a player on the running engine, for tests and scripts. Game time passes only here, in
// frames of a sixtieth of a second, as fast as the machine allows:
//
//     Driver driver;
//     driver.Open("ClassicKeno");
//     driver.Tap("Start");
//     driver.Until("Win", "30");
//
// What cannot be done, does not come true, or makes the app fail throws a DriverFailure that says why.
#pragma once

#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/SceneObject.h"
#include "engine/play/SceneQuery.h"

namespace engine {

class DriverFailure : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The states of a target. Dead: it shows, but cannot be pressed now. Alive: a finger can press it.
enum class Is : uint8_t { Shown, Gone, Alive, Dead };
// A state, or the text that the target is to show.
using Condition = std::variant<Is, std::string>;

class Driver {
public:
    static constexpr double frameLength = 1 / 60.0;
    static constexpr double longestWait = 120;  // seconds of game time

    // The same seed and the same steps give the same run.
    explicit Driver(uint64_t seed = 1);

    // From now on every web request is answered in the next frame, however long that takes, and time-outs and
    // the service's delays count in game time (Http::SimulateTime). Only for a service on this machine.
    static void SimulateWebTime();

    // Opens a scene in place of what is there, and waits until it is ready.
    void Open(const std::string& scene);

    // Taps the target once it has come to rest. Fails when no finger can press it after a third of a second.
    void Tap(const Target& target);
    // Taps that point, whatever lies there.
    void TapAt(Vec2 point);
    // Taps twice at once, as hurried fingers do, whatever the first tap has changed there.
    void DoubleTap(const Target& target) { DoubleTapAt(Find(target).ScreenArea().Centre()); }
    void DoubleTapAt(Vec2 point);
    void Drag(const Target& target, Vec2 by);
    void DragFrom(Vec2 from, Vec2 by);
    // Types into what has the focus, such as a text field that was tapped.
    void Type(std::string_view text);
    void Key(std::string_view name);

    void Frame(double seconds = frameLength);
    void Wait(double seconds);
    void Until(const Target& target, const Condition& condition);
    void Until(const std::function<bool()>& isSo, std::string_view what = "what was waited for");
    static void Expect(const Target& target, const Condition& condition);

    // The object that shows, or another one of that name when none does.
    static SceneObject& Find(const Target& target);
    template <class T>
    static T& Get(const Target& target) {
        return Find(target).Need<T>();
    }
    // What the target says; several texts have a blank between them.
    static std::string Text(const Target& target);
    // All objects, one a line, with their components and text, and why they cannot be seen or pressed.
    static std::string Tree();
    static void Shot(const std::filesystem::path& file);

    // "frames N, median X ms, p99 Y ms, objects N, memory N MB"
    std::string Summary() const;

    // A frame that nobody looks at need not be drawn, but then its time says little.
    bool drawsAll = false;
    // For tests of what the app does when something is wrong.
    bool allowsErrors = false;

private:
    std::vector<float> frameTimes;  // milliseconds of processor time
    int errorsBefore;
};

}  // namespace engine
