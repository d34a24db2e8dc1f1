// Finds the one live object of a class, which the class keeps in its static `instance`. Derived classes share
// that `instance`, so the object is found only if it is of the class asked for:
//
//     if (auto* game = Instance<PSLKenoGame>()) ...   // nothing when this scene's game is of another kind
#pragma once

#include <type_traits>

#include "engine/core/Ref.h"

namespace engine {
class Component;
}

namespace casino {

template <class T>
T* Instance() {
    return dynamic_cast<T*>(T::instance.Get());
}

void ReportSecondOwner(const engine::Component& first, const engine::Component& second);

// To be called in OnWake of a class that each table has only once. A second one is logged as an error, since
// everybody else would reach only one of the two.
template <class T>
void TakeRole(engine::Ref<T>& instance, std::type_identity_t<T>& owner) {
    if (instance && instance != &owner) ReportSecondOwner(*instance, owner);
    instance = owner;
}

}  // namespace casino
