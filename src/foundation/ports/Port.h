// How a module reaches a higher one: the lower one names what it needs in a small abstract class, and the
// component that can do it registers itself when it wakes. The port is empty again from the moment that
// component is gone.
//
//     class SceneLoader : public Port<SceneLoader> { virtual void Load(...) = 0; };   // lower module
//     void OnWake() override { SceneLoader::instance = this; }                        // higher module
//     if (SceneLoader::instance) SceneLoader::instance->Load(...);                    // lower module again
#pragma once

#include "engine/core/Ref.h"

namespace casino {

// A Ref to an interface, which lasts as long as the object that implements it.
template <class T>
class PortRef {
public:
    template <std::derived_from<engine::Living> Implementation>
    void operator=(Implementation* implementation) {
        target = implementation;
        owner = implementation;
    }
    void operator=(std::nullptr_t) { owner = nullptr; }

    T* Get() const { return owner ? target : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!owner) throw engine::EmptyRef(typeid(T));
        return *target;
    }

private:
    T* target = nullptr;
    engine::Ref<engine::Living> owner;
};

template <class T>
class Port {
public:
    static inline PortRef<T> instance;

protected:
    Port() = default;
    Port(const Port&) = delete;
    Port& operator=(const Port&) = delete;
    virtual ~Port() = default;
};

}  // namespace casino
