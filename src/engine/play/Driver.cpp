#include "engine/play/Driver.h"

#include <ctime>

#include <fmt/ranges.h>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/Content.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceClock.h"
#include "engine/draw/Window.h"
#include "engine/net/Http.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"

namespace engine {

namespace {

// As long as a hurried finger stays down.
constexpr int tapFrames = 3;
constexpr int dragFrames = 12;
// What slides in may take this long to come to rest.
constexpr int patienceFrames = 60;
// What has just come may take no press for 0.3 s. A button that is dead for longer would fail a player too.
constexpr int guardedFrames = 20;

// The service on this machine answers within this time, so that its replies always come in the same frame.
constexpr std::chrono::milliseconds maxWebWait(100);

std::string Quoted(const Target& target) { return target.isText ? '"' + target.name + '"' : target.name; }

[[noreturn]] void Fail(const Target& target, const std::string& why) {
    std::string where;
    if (target.where.line() > 0)
        where = fmt::format("{}:{}: ", std::filesystem::path(target.where.file_name()).filename().string(),
                            target.where.line());
    throw DriverFailure(fmt::format("{}{} is {}", where, Quoted(target), why));
}

std::string LatestError() {
    const auto& lines = log::Lines();
    const auto found = std::ranges::find(lines.rbegin(), lines.rend(), log::Level::Error, &log::Line::level);
    return found == lines.rend() ? "an error" : found->text;
}

std::string WhyNot(const SceneObject& object, Is state) {
    const bool isShown = !VisibleArea(object).IsEmpty();
    if (state == Is::Gone) return isShown ? "still there" : "";
    if (!isShown) return WhyHidden(object);
    if (state == Is::Shown) return "";
    const Aim aim = AimAt(object);
    if (state == Is::Alive) return aim.obstacle;
    return aim.touchable && aim.touchable->IsAlive() ? "alive" : "";
}

std::string WhyNot(const SceneObject& object, const std::string& text) {
    const std::vector<std::string> texts = ShownTexts(object);
    if (std::ranges::find(texts, text) != texts.end() || (texts.empty() && text.empty())) return "";
    if (VisibleArea(object).IsEmpty()) return WhyHidden(object);
    return fmt::format("\"{}\", not \"{}\"", fmt::join(texts, "\", \""), text);
}

// What keeps the target from meeting the condition; empty when nothing does. Of several objects that it can
// mean, one has to meet it; for Gone, all have to.
std::string WhyNot(const Target& target, const Condition& condition) {
    const std::vector<SceneObject*> objects = FindAll(target);
    const Is* state = std::get_if<Is>(&condition);
    const bool isToGo = state && *state == Is::Gone;
    if (objects.empty()) return isToGo ? "" : "absent";
    std::string first;
    for (const SceneObject* object : objects) {
        const std::string why = std::visit([&](const auto& one) { return WhyNot(*object, one); }, condition);
        if (why.empty() != isToGo) return why;
        if (first.empty()) first = why;
    }
    return first;
}

Vec2 PointToPress(const Target& target) {
    std::string obstacle = "absent";
    for (const SceneObject* object : FindAll(target)) {
        const Aim aim = AimAt(*object);
        if (aim.obstacle.empty()) return aim.point;
        if (obstacle == "absent") obstacle = aim.obstacle;
    }
    Fail(target, obstacle);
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

Driver::Driver(uint64_t seed) : errorsBefore(log::ErrorCount()) {
    TheRandom().Seed(seed);
    TheEngine().maxWebWait = maxWebWait;
}

void Driver::SimulateWebTime() {
    DeviceClock::Simulate();
    TheHttp().SimulateTime([] { return TheWorld().Now(); });
}

void Driver::Frame(double seconds) {
    const std::clock_t start = std::clock();
    TheEngine().Frame(seconds, drawsAll);
    frameTimes.push_back(static_cast<float>(std::clock() - start) * 1000 / CLOCKS_PER_SEC);
    // The log may have been emptied meanwhile.
    const int before = std::min(errorsBefore, log::ErrorCount());
    errorsBefore = log::ErrorCount();
    if (!allowsErrors && errorsBefore > before) throw DriverFailure("the app failed: " + LatestError());
}

void Driver::Wait(double seconds) {
    const double end = TheWorld().Now() + seconds - frameLength / 1000;
    while (TheWorld().Now() < end) Frame();
}

void Driver::Open(const std::string& scene) {
    // A game's bundle has not been mounted when its scene is opened on its own.
    if (!TheContent().Exists("scenes/" + scene + ".xml")) TheContent().MountAllAtHome();
    const SceneLoad load = TheScenes().Load(scene);
    while (!load.IsDone()) Frame();
    if (load.HasFailed()) throw DriverFailure(LatestError());
    Frame();
}

void Driver::Tap(const Target& target) {
    for (int frame = 0; frame < guardedFrames && !WhyNot(target, Is::Alive).empty(); ++frame) Frame();
    Vec2 point = PointToPress(target);
    // A player lets what slides in come to rest, and sees what a tap has brought before the next one; what never
    // rests is pressed on its way.
    for (int frame = 0; frame < patienceFrames; ++frame) {
        Frame();
        const Vec2 before = std::exchange(point, PointToPress(target));
        if ((point - before).Length() < 0.5f && !TheInput().IsSecondTap(point)) break;
    }
    TapAt(point);
}

void Driver::TapAt(Vec2 point) {
    TheInput().Press(point);
    for (int frame = 0; frame < tapFrames; ++frame) Frame();
    TheInput().Release(point);
    Frame();
}

void Driver::DoubleTapAt(Vec2 point) {
    for (int tap = 0; tap < 2; ++tap) TapAt(point);
}

void Driver::Drag(const Target& target, Vec2 by) {
    const SceneObject& object = Find(target);
    const Rect area = VisibleArea(object);
    if (area.IsEmpty()) Fail(target, WhyHidden(object));
    const Vec2 from = area.Centre();
    const SceneObject* hit = TheInput().At(from).object;
    if (!hit) Fail(target, "dead: nothing there can be dragged");
    if (!hit->IsWithin(object) && !object.IsWithin(*hit)) Fail(target, "covered by " + hit->Path());
    DragFrom(from, by);
}

void Driver::DragFrom(Vec2 from, Vec2 by) {
    TheInput().Press(from);
    for (int frame = 1; frame <= dragFrames; ++frame) {
        Frame();
        TheInput().Move(from + by * (static_cast<float>(frame) / dragFrames));
    }
    TheInput().Release(from + by);
    Frame();
}

void Driver::Type(std::string_view text) {
    if (!TheInput().Focused()) throw DriverFailure(fmt::format("nothing has the focus to take \"{}\"", text));
    TheInput().Type(std::string(text));
    Frame();
}

void Driver::Key(std::string_view name) {
    TheInput().Key(std::string(name));
    Frame();
}

void Driver::Until(const std::function<bool()>& isSo, std::string_view what) {
    const double end = TheWorld().Now() + longestWait;
    while (!isSo()) {
        if (TheWorld().Now() >= end)
            throw DriverFailure(fmt::format("{} has not come within {} s", what, longestWait));
        Frame();
    }
}

void Driver::Until(const Target& target, const Condition& condition) {
    const double end = TheWorld().Now() + longestWait;
    for (std::string obstacle = WhyNot(target, condition); !obstacle.empty();
         obstacle = WhyNot(target, condition)) {
        if (TheWorld().Now() >= end) Fail(target, fmt::format("{} after {} s", obstacle, longestWait));
        Frame();
    }
}

void Driver::Expect(const Target& target, const Condition& condition) {
    if (const std::string obstacle = WhyNot(target, condition); !obstacle.empty()) Fail(target, obstacle);
}

SceneObject& Driver::Find(const Target& target) {
    const std::vector<SceneObject*> objects = FindAll(target);
    if (objects.empty()) Fail(target, "absent");
    const auto shown =
        std::ranges::find_if(objects, [](const SceneObject* one) { return !VisibleArea(*one).IsEmpty(); });
    return shown == objects.end() ? *objects.front() : **shown;
}

std::string Driver::Text(const Target& target) {
    return fmt::format("{}", fmt::join(ShownTexts(Find(target)), " "));
}

std::string Driver::Tree() {
    std::string tree;
    for (const auto& object : TheWorld().Outermost()) Describe(*object, 0, tree);
    return tree;
}

void Driver::Shot(const std::filesystem::path& file) {
    TheEngine().Draw();
    if (!TheWindow().SavePng(file)) throw DriverFailure("cannot write " + file.string());
}

std::string Driver::Summary() const {
    std::vector<float> sorted = frameTimes;
    std::ranges::sort(sorted);
    const auto share = [&](double part) {
        return sorted.empty() ? 0
                              : sorted[static_cast<size_t>(part * static_cast<double>(sorted.size() - 1))];
    };
    return fmt::format("frames {}, median {:.2f} ms, p99 {:.2f} ms, objects {}, memory {:.0f} MB",
                       sorted.size(), share(0.5), share(0.99), TheWorld().ObjectCount(), MemoryInMegabytes());
}

}  // namespace engine
