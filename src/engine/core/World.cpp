#include "engine/core/World.h"

#include "engine/core/Failure.h"
#include "engine/draw/Painter.h"

namespace engine {

namespace {
World* current = nullptr;
}

World& TheWorld() {
    if (!current) throw std::logic_error("There is no world");
    return *current;
}

World::World() {
    if (current) throw std::logic_error("There is a world already");
    current = this;
}

World::~World() {
    DestroyAll();
    current = nullptr;
}

void World::DestroyAll() {
    while (!outermost.empty()) DestroyScene(outermost.front()->scene);
    FreeDestroyed();
}

void World::BeginFrame(double seconds) {
    frameLength = seconds;
    now += seconds;
    ++frameCount;
    routines.BeginFrame();
}

void World::Act() {
    RunStarts();
    RunStep(frameSteps, Component::Frame, &Component::OnFrame);
    tweens.Advance();
    RunDelayedCalls();
    routines.Advance();
    RunStep(lateFrameSteps, Component::LateFrame, &Component::OnLateFrame);
}

void World::Frame(double seconds, const Outside& outside) {
    BeginFrame(seconds);
    if (outside.takeInput) Guarded(nullptr, outside.takeInput);
    Act();
    Layout();
    if (outside.draw) outside.draw();
    RunEndOfFrame();
    FreeDestroyed();
    if (outside.changeScenes) outside.changeScenes();
}

void World::RunAhead(int scene, double secondsEach, const std::function<bool()>& goesOn) {
    const double lengthBefore = frameLength;
    ahead = {scene, now};
    Guarded(nullptr, [&] {
        while (goesOn()) {
            BeginFrame(secondsEach);
            Act();
            routines.AdvanceEndOfFrame();
            FreeDestroyed();
        }
    });
    now = std::exchange(ahead, {})->since;
    frameLength = lengthBefore;
}

bool World::IsOfSceneAhead(const Living* owner) const {
    const auto* object = dynamic_cast<const SceneObject*>(owner);
    if (owner && !object)
        if (const auto* component = dynamic_cast<const Component*>(owner)) object = component->object;
    return object && SceneOf(*object) == ahead->scene;
}

void World::Enlist(Component& component) {
    const auto add = [&](StepList& list, uint8_t step) {
        if (!(component.steps & step) || (component.listed & step)) return;
        component.listed |= step;
        list.arrivals.push_back(&component);
    };
    add(frameSteps, Component::Frame);
    add(lateFrameSteps, Component::LateFrame);
    add(layoutSteps, Component::LayoutStep);
    if (!component.isStarted) starting.emplace_back(component);
}

void World::RunStep(StepList& list, uint8_t step, void (Component::*run)()) {
    if (!list.arrivals.empty()) {
        std::ranges::sort(list.arrivals, {}, &Component::serial);
        const auto middle = static_cast<std::ptrdiff_t>(list.members.size());
        list.members.insert(list.members.end(), list.arrivals.begin(), list.arrivals.end());
        std::ranges::inplace_merge(list.members, list.members.begin() + middle, {}, &Component::serial);
        list.arrivals.clear();
    }
    bool hasIdle = false;
    for (Component* component : list.members) {
        // What was added during this frame is drawn in it, so it has to be laid out, started or not.
        const bool isReady = component->isStarted || step == Component::LayoutStep;
        if (component->isActing && isReady && IsMoving(component))
            Guarded(component, [&] { (component->*run)(); });
        hasIdle |= !component->isActing || !(component->steps & step);
    }
    if (!hasIdle) return;
    std::erase_if(list.members, [&](Component* component) {
        const bool isIdle = !component->isActing || !(component->steps & step);
        if (isIdle) component->listed &= static_cast<uint8_t>(~step);
        return isIdle;
    });
}

void World::RunStarts() {
    // Starting one component may add others, which start in the same frame.
    for (size_t index = 0; index < starting.size(); ++index) {
        Component* component = starting[index].Get();
        if (!component || !component->isActing || component->isStarted || !IsMoving(component)) continue;
        component->isStarted = true;
        Guarded(component, [&] { component->OnStart(); });
    }
    std::erase_if(starting,
                  [this](const auto& component) { return !component || IsMoving(component.Get()); });
}

void World::Layout() { RunStep(layoutSteps, Component::LayoutStep, &Component::OnLayout); }

void World::AtEndOfFrame(std::function<void()> call) { endOfFrameCalls.push_back(std::move(call)); }

void World::RunEndOfFrame() {
    routines.AdvanceEndOfFrame();
    // Calls that these add in turn wait for the end of the next frame.
    std::swap(endOfFrameCalls, endOfFrameCallsNow);
    for (const auto& call : endOfFrameCallsNow) Guarded(nullptr, call);
    endOfFrameCallsNow.clear();
}

DelayedCall World::Delay(const Living* owner, double first, double interval, std::function<void()> call) {
    calls.emplace(CallTime{NowFor(owner) + first, ++lastCall},
                  Call{owner, owner != nullptr, interval, std::move(call)});
    return DelayedCall(lastCall);
}

bool World::IsWaiting(unsigned long long call) const {
    return std::ranges::any_of(calls, [&](const auto& entry) { return entry.first.second == call; });
}

void World::Cancel(unsigned long long call) {
    std::erase_if(calls, [&](const auto& entry) { return entry.first.second == call; });
}

void World::RunDelayedCalls() {
    const unsigned long long newest = lastCall;
    auto next = calls.begin();
    while (next != calls.end() && next->first.first <= now + timeGrace) {
        const auto [time, id] = next->first;
        // A call that was delayed only now is not made before the next frame.
        if (id > newest || !IsMoving(next->second.owner.Get())) {
            ++next;
            continue;
        }
        auto node = calls.extract(next);
        const Call& call = node.mapped();
        const Living* owner = call.owner.Get();
        const std::function<void()> action = call.call;
        const bool isGone = call.hasOwner && !owner;
        if (call.interval > 0 && !isGone) {
            node.key().first = time + call.interval;
            calls.insert(std::move(node));
        }
        if (!isGone) Guarded(owner, action);
        next = calls.begin();
    }
}

SceneObject& World::Add(std::unique_ptr<SceneObject> object, SceneObject* parent, int scene) {
    SceneObject& added = *object;
    if (parent)
        parent->Adopt(std::move(object));
    else
        Prepare(std::move(object), scene);
    added.isInWorld = !parent;
    added.RefreshActive();
    return added;
}

void World::Prepare(std::unique_ptr<SceneObject> object, int scene) {
    object->scene = scene;
    outermost.push_back(std::move(object));
}

void World::WakePrepared() {
    // When an object destroys itself as it wakes, the next one takes its index.
    for (size_t index = 0; index < outermost.size();) {
        SceneObject* waking = outermost[index].get();
        waking->isInWorld = true;
        waking->RefreshActive();
        if (index < outermost.size() && outermost[index].get() == waking) ++index;
    }
}

SceneObject* World::Find(std::string_view path, bool withInactive) const {
    return SceneObject::FindAmong(outermost, path, withInactive);
}

void World::KeepAcrossScenes(SceneObject& object) {
    SceneObject* root = &object;
    while (root->parent) root = root->parent;
    root->scene = 0;
}

int World::SceneOf(const SceneObject& object) const {
    return object.parent ? SceneOf(*object.parent) : object.scene;
}

void World::DestroyScene(int scene) {
    std::vector<std::unique_ptr<SceneObject>> family;
    for (auto& object : outermost)
        if (object->scene == scene) family.push_back(std::move(object));
    std::erase(outermost, nullptr);
    // All stop acting while all are still there.
    for (auto& object : family) {
        object->isInWorld = false;
        object->RefreshActive();
    }
    for (auto& object : family) MarkDestroyed(std::move(object));
    FreeDestroyed();
}

void World::MarkDestroyed(std::unique_ptr<SceneObject> object) {
    object->SetGoneWithAll(true);
    destroyed.push_back(std::move(object));
}

void World::FreeDestroyed() {
    while (!destroyed.empty()) {
        const auto family = std::exchange(destroyed, {});
        // During OnDestroy, objects that are destroyed together can use each other once more.
        for (const auto& object : family) object->SetGoneWithAll(false);
        for (const auto& object : family)
            object->Visit([](SceneObject& one) {
                for (const auto& component : one.components) component->NotifyDestroyed();
            });
        for (const auto& object : family) object->SetGoneWithAll(true);
        for (StepList* list : {&frameSteps, &lateFrameSteps, &layoutSteps}) {
            const auto isGone = [](const Component* component) { return component->IsGone(); };
            std::erase_if(list->members, isGone);
            std::erase_if(list->arrivals, isGone);
        }
        // Parts of the family that an OnDestroy destroyed are freed first: they still refer to their parents.
        FreeDestroyed();
    }
}

Matrix World::CameraMatrix() const {
    const Vec2 middle = screenSize / 2;
    return Matrix::Translation(middle) * Matrix::Scaling({camera.zoom, camera.zoom}) *
           Matrix::Translation(-middle - camera.centre);
}

void World::Draw(Painter& painter, int belowLayer) {
    drawingOrder.clear();
    for (const auto& object : outermost)
        if (object->isActive && object->layer < belowLayer) drawingOrder.push_back(object.get());
    const auto inOrder = [](const SceneObject* a, const SceneObject* b) { return a->layer < b->layer; };
    if (!std::ranges::is_sorted(drawingOrder, inOrder)) {
        // An insertion sort: few objects, nearly in order, no memory needed.
        for (size_t index = 1; index < drawingOrder.size(); ++index)
            for (size_t at = index; at > 0 && inOrder(drawingOrder[at], drawingOrder[at - 1]); --at)
                std::swap(drawingOrder[at], drawingOrder[at - 1]);
    }
    for (SceneObject* object : drawingOrder) object->Draw(painter, object->ParentToWorld(), 1, screenSize);
}

}  // namespace engine
