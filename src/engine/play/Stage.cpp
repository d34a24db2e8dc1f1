#include "engine/play/Stage.h"

#include <ctime>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/draw/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Input.h"

namespace engine {

namespace {

// As long as a hurried finger stays down.
constexpr int tapFrames = 3;
constexpr int dragFrames = 12;

// The service on this machine answers within this time, so that its replies always come in the same frame.
constexpr std::chrono::milliseconds webPatience(100);

std::string Quoted(const Target& target) { return target.isText ? '"' + target.name + '"' : target.name; }

[[noreturn]] void Fail(const Target& target, const std::string& why) {
    const std::string file = std::filesystem::path(target.where.file_name()).filename();
    throw StageFailure(fmt::format("{}:{}: {} is {}", file, target.where.line(), Quoted(target), why));
}

std::string LatestError() {
    const auto& lines = log::Lines();
    const auto found = std::ranges::find(lines.rbegin(), lines.rend(), log::Level::Error, &log::Line::level);
    return found == lines.rend() ? "an error" : found->text;
}

// Empty when one of the objects that the target can mean is so.
std::string WhyNot(const Target& target, Is state) {
    const std::vector<SceneObject*> objects = FindAll(target);
    if (objects.empty()) return state == Is::Gone ? "" : "absent";
    std::string reason;
    for (const SceneObject* object : objects) {
        const bool isShown = !VisibleArea(*object).IsEmpty();
        std::string why;
        if (state == Is::Gone) {
            if (isShown) return "still there";
            continue;
        }
        if (!isShown) {
            why = WhyHidden(*object);
        } else if (state == Is::Alive) {
            why = AimAt(*object).obstacle;
        } else if (state == Is::Dead) {
            const Touchable* touchable = AimAt(*object).touchable;
            if (touchable && touchable->IsAlive()) why = "alive";
        }
        if (why.empty()) return "";
        if (reason.empty()) reason = why;
    }
    return reason;
}

std::string WhyNot(const Target& target, std::string_view text) {
    std::string shown;
    for (const SceneObject* object : FindAll(target))
        for (const std::string& one : ShownTexts(*object)) {
            if (one == text) return "";
            shown += (shown.empty() ? "\"" : ", \"") + one + '"';
        }
    if (!shown.empty()) return fmt::format("{}, not \"{}\"", shown, text);
    const std::string hidden = WhyNot(target, Is::Shown);
    return hidden.empty() ? fmt::format("without a text, not \"{}\"", text) : hidden;
}

void Describe(const SceneObject& object, int depth, std::string& tree) {
    tree += std::string(static_cast<size_t>(2 * depth), ' ') + object.name;
    for (const auto& component : object.Components())
        tree += " " + component->Type().name + (component->IsEnabled() ? "" : " (off)");
    if (const auto* label = object.Get<Label>()) tree += " \"" + PlainText(label->Text()) + '"';
    if (!object.IsSwitchedOn()) tree += " (not active)";
    if (object.alpha <= 0) tree += " (transparent)";
    if (!object.isInteractable) tree += " (dead)";
    tree += '\n';
    for (const auto& child : object.Children()) Describe(*child, depth + 1, tree);
}

double MemoryInMegabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with("VmRSS:")) return std::stod(line.substr(6)) / 1024;
    return 0;
}

}  // namespace

Stage::Stage(uint64_t seed) : errorsBefore(log::ErrorCount()) {
    TheRandom().Seed(seed);
    TheEngine().webPatience = webPatience;
}

void Stage::Frame() {
    const std::clock_t start = std::clock();
    TheEngine().Frame(frameLength, drawsAll);
    frameTimes.push_back(static_cast<float>(std::clock() - start) * 1000 / CLOCKS_PER_SEC);
    // The log may have been emptied meanwhile.
    const int before = std::min(errorsBefore, log::ErrorCount());
    errorsBefore = log::ErrorCount();
    if (!allowsErrors && errorsBefore > before) throw StageFailure("the app failed: " + LatestError());
}

void Stage::Wait(double seconds) {
    const double end = TheWorld().Now() + seconds - frameLength / 1000;
    while (TheWorld().Now() < end) Frame();
}

void Stage::Open(const std::string& scene) {
    const SceneLoad load = TheScenes().Load(scene);
    while (!load.IsDone()) Frame();
    if (load.HasFailed()) throw StageFailure(LatestError());
    Frame();
}

void Stage::Tap(const Target& target) {
    const std::vector<SceneObject*> objects = FindAll(target);
    if (objects.empty()) Fail(target, "absent");
    std::optional<Aim> aim;
    for (const SceneObject* object : objects)
        if (const Aim next = AimAt(*object); !aim || next.obstacle.empty()) {
            aim = next;
            if (aim->obstacle.empty()) break;
        }
    if (!aim->obstacle.empty()) Fail(target, aim->obstacle);
    TheInput().Press(aim->point);
    for (int frame = 0; frame < tapFrames; ++frame) Frame();
    TheInput().Release(aim->point);
    Frame();
}

void Stage::Drag(const Target& target, Vec2 by) {
    const SceneObject& object = Find(target);
    const Rect area = VisibleArea(object);
    if (area.IsEmpty()) Fail(target, WhyHidden(object));
    const Vec2 from = area.Centre();
    const SceneObject* hit = TheInput().At(from).object;
    const auto isWithin = [](const SceneObject* inner, const SceneObject* outer) {
        while (inner && inner != outer) inner = inner->Parent();
        return inner != nullptr;
    };
    if (!hit) Fail(target, "dead: nothing there can be dragged");
    if (!isWithin(hit, &object) && !isWithin(&object, hit)) Fail(target, "covered by " + hit->Path());
    TheInput().Press(from);
    for (int frame = 1; frame <= dragFrames; ++frame) {
        Frame();
        TheInput().Move(from + by * (static_cast<float>(frame) / dragFrames));
    }
    TheInput().Release(from + by);
    Frame();
}

void Stage::Type(std::string_view text) {
    if (!TheInput().Focused()) throw StageFailure(fmt::format("nothing has the focus to take \"{}\"", text));
    TheInput().Type(std::string(text));
    Frame();
}

void Stage::Key(std::string_view name) {
    TheInput().Key(std::string(name));
    Frame();
}

void Stage::Until(const std::function<bool()>& isSo, std::string_view what) {
    const double end = TheWorld().Now() + longestWait;
    while (!isSo()) {
        if (TheWorld().Now() >= end)
            throw StageFailure(fmt::format("{} has not come within {} s", what, longestWait));
        Frame();
    }
}

template <class Wish>
void Stage::Await(const Target& target, const Wish& wish) {
    std::string obstacle;
    const double end = TheWorld().Now() + longestWait;
    while (!(obstacle = WhyNot(target, wish)).empty()) {
        if (TheWorld().Now() >= end) Fail(target, fmt::format("{} after {} s", obstacle, longestWait));
        Frame();
    }
}

}  // namespace engine
