// A value that raises an event each time it is set, even if it stays the same.
#pragma once

#include "engine/core/Event.h"

namespace casino {

template <class T>
class Listenable {
public:
    Listenable() = default;
    explicit Listenable(T value) : value(std::move(value)) {}

    const T& Value() const { return value; }
    void SetValue(T newValue) {
        value = std::move(newValue);
        OnChange.Raise(value);
    }

    engine::Event<const T&> OnChange;

private:
    T value{};
};

}  // namespace casino
