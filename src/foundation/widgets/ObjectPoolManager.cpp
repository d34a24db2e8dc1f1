#include "foundation/widgets/ObjectPoolManager.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Label.h"

namespace casino {

REGISTER_COMPONENT(ObjectPoolManager);

namespace {

// Says which pool an object belongs to, and whether it is waiting there.
class Pooled : public engine::Component {
public:
    ObjectPool* pool = nullptr;
    bool isWaiting = false;
};

}  // namespace

engine::SceneObject& ObjectPool::Instanciate() {
    while (!waiting.empty()) {
        const engine::Ref<engine::SceneObject> next = waiting.front();
        waiting.pop_front();
        if (!next) continue;  // somebody destroyed it meanwhile
        next->Need<Pooled>().isWaiting = false;
        return *next;
    }
    engine::SceneObject& copy = prefab->Copy();
    copy.Add<Pooled>().pool = this;
    return copy;
}

void ObjectPool::Recycle(engine::SceneObject& object) {
    if (std::exchange(object.Need<Pooled>().isWaiting, true)) return;
    object.SetActive(false);
    waiting.emplace_back(object);
}

void ObjectPoolManager::Describe(engine::Fields& fields) {
    fields("debug", debug)("debugAt", debugAt)("debugSize", debugSize);
}

void ObjectPoolManager::OnWake() {
    instance = this;
    if (!debug) return;
    engine::SceneObject& list = engine::TheScenes().CreateInActive("PoolOverview");
    list.layer = engine::overlayLayer;
    list.at = debugAt;
    list.SetSize(debugSize);
    Every(0, 0.1, [this, label = engine::Ref<engine::Label>(list.Add<engine::Label>())] {
        label->SetText(Overview());
    });
}

std::string ObjectPoolManager::Overview() const {
    std::string text = fmt::format("Pools: {}", pools.size());
    for (const ObjectPool& pool : pools)
        if (pool.prefab) text += fmt::format("\n{}: {}", pool.prefab->name, pool.waiting.size());
    return text;
}

size_t ObjectPoolManager::CountWaiting() const {
    size_t count = 0;
    for (const ObjectPool& pool : pools)
        for (const auto& object : pool.waiting)
            if (object) count += 1 + object->FindAll("*").size();
    return count;
}

ObjectPool& ObjectPoolManager::PoolOf(const engine::SceneObject& prefab) {
    const auto found =
        std::ranges::find(pools, &prefab, [](const ObjectPool& pool) { return pool.prefab.Get(); });
    return found == pools.end() ? pools.emplace_back(ObjectPool{prefab, {}}) : *found;
}

engine::SceneObject& ObjectPoolManager::CreatePooled(const engine::SceneObject& prefab, engine::Vec2 position,
                                                     float rotation) {
    engine::SceneObject& object = PoolOf(prefab).Instanciate();
    object.SetPosition(position);
    object.rotation = rotation;
    object.SetActive(true);
    return object;
}

void ObjectPoolManager::DestroyPooled(engine::SceneObject& object) {
    if (const Pooled* pooled = object.Get<Pooled>()) return pooled->pool->Recycle(object);
    engine::log::Warning("Destroying non-pooled object {}", object.name);
    object.Destroy();
}

void ObjectPoolManager::DestroyPooled(engine::SceneObject& object, float delay) {
    After(delay, [this, held = engine::Ref<engine::SceneObject>(object)] {
        if (held) DestroyPooled(*held);
    });
}

}  // namespace casino
