// A class with one live object keeps it in its static `instance`. Variants of such a class are reached as
// what they are:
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

// In OnWake of a class whose role a table has once. A second owner is an error in the log, since the others
// would reach only one of the two.
template <class T>
void TakeRole(engine::Ref<T>& instance, std::type_identity_t<T>& owner) {
    if (instance && instance != &owner) ReportSecondOwner(*instance, owner);
    instance = owner;
}

}  // namespace casino
