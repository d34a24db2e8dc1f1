// State that a class keeps from scene to scene, when no component lives long enough to hold it. It belongs to
// the running app: made when it is first asked for, and gone with the engine, so that a restart in a test is
// a real one.
//
//     struct LobbyVisits { int count = 0; };
//     ++RunState<LobbyVisits>().count;
#pragma once

#include <memory>

namespace engine {

namespace detail {

size_t NewRunStateIndex();
std::shared_ptr<void>& RunStateAt(size_t index);

}  // namespace detail

template <class T>
T& RunState() {
    static const size_t index = detail::NewRunStateIndex();
    std::shared_ptr<void>& state = detail::RunStateAt(index);
    if (!state) state = std::make_shared<T>();
    return *static_cast<T*>(state.get());
}

}  // namespace engine
