// How a room reaches one above it: the lower one names what it needs in a small abstract class, and whoever
// can do it enters itself when it wakes:
//
//     class SceneLoader : public Door<SceneLoader> { virtual void Load(...) = 0; };   // lower room
//     void OnWake() override { SceneLoader::instance = this; }                        // higher room
//     if (SceneLoader::instance) SceneLoader::instance->Load(...);                    // lower room again
#pragma once

namespace casino {

template <class T>
class Door {
public:
    static inline T* instance = nullptr;

protected:
    Door() = default;
    Door(const Door&) = delete;
    Door& operator=(const Door&) = delete;
    virtual ~Door() {
        if (instance == this) instance = nullptr;
    }
};

}  // namespace casino
