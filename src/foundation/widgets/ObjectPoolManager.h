// Keeps objects that are needed over and over, such as sparks: one that has done its work is hidden and waits
// for the next time, instead of being created again. Components of such objects begin again in OnEnable.
#pragma once

#include <deque>

#include "engine/core/Component.h"

namespace casino {

// The copies of one template that wait for their next use, the one that has waited longest first.
struct ObjectPool {
    engine::Ref<const engine::SceneObject> prefab;
    std::deque<engine::Ref<engine::SceneObject>> waiting;

    engine::SceneObject& Instanciate();
    void Recycle(engine::SceneObject& object);
};

class ObjectPoolManager : public engine::Component {
public:
    static inline engine::Ref<ObjectPoolManager> instance;

    // Returns a copy of the template, beside it. `position` is where the copy's pivot lies in their parent.
    engine::SceneObject& CreatePooled(const engine::SceneObject& prefab, engine::Vec2 position,
                                      float rotation = 0);
    // Gives the object back to its pool. What never came from a pool is destroyed.
    void DestroyPooled(engine::SceneObject& object);
    void DestroyPooled(engine::SceneObject& object, float delay);
    // The objects that wait in all pools, with everything below them.
    size_t CountWaiting() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    ObjectPool& PoolOf(const engine::SceneObject& prefab);

    std::string Overview() const;

    std::deque<ObjectPool> pools;
    bool debug = false;  // lists the pools on the screen
    engine::Vec2 debugAt{5, 200}, debugSize{160, 400};
};

}  // namespace casino
