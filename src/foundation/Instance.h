// A class with one live object keeps it in its static `instance`. Variants of such a class are reached as
// what they are:
//
//     if (auto* eggs = Instance<FaldornBoard>()) ...   // nothing when this scene's board is of another kind
#pragma once

namespace casino {

template <class T>
T* Instance() {
    return dynamic_cast<T*>(T::instance.Get());
}

}  // namespace casino
