// A hold on something that somebody else owns. It is empty from the moment its target is destroyed, and using
// an empty one throws instead of touching freed memory.
#pragma once

#include <stdexcept>
#include <string>
#include <typeinfo>
#include <utility>

namespace engine {

class EmptyRef : public std::logic_error {
public:
    explicit EmptyRef(const std::type_info& type);
};

// Base of everything that a Ref can point to.
class Living {
public:
    Living() = default;
    Living(const Living&) = delete;
    Living& operator=(const Living&) = delete;
    virtual ~Living();

    // True as soon as it has been destroyed, although its memory is kept until the end of the frame.
    bool IsGone() const { return gone; }

protected:
    void SetGone(bool isGone);

private:
    template <class T>
    friend class Ref;

    // Shared by all Refs to one target, and outlives it. Made for the first Ref.
    struct Life {
        int refs = 0;
        bool isThere = true;
        bool isFreed = false;
    };

    Life* Share() const;

    mutable Life* life = nullptr;
    bool gone = false;
};

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : target(target), life(target ? static_cast<const Living*>(target)->Share() : nullptr) {
        Hold();
    }
    Ref(T& target) : Ref(&target) {}
    Ref(const Ref& other) : target(other.target), life(other.life) { Hold(); }
    Ref(Ref&& other) noexcept
        : target(std::exchange(other.target, nullptr)), life(std::exchange(other.life, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get())) {}
    ~Ref() { Release(); }

    Ref& operator=(Ref other) noexcept {
        std::swap(target, other.target);
        std::swap(life, other.life);
        return *this;
    }

    // The target, or null when it is gone.
    T* Get() const { return life && life->isThere ? target : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* found = Get()) return *found;
        throw EmptyRef(typeid(T));
    }
    explicit operator bool() const { return Get() != nullptr; }
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    void Hold() {
        if (life) ++life->refs;
    }
    void Release() {
        if (life && --life->refs == 0 && life->isFreed) delete life;
    }

    T* target = nullptr;
    Living::Life* life = nullptr;
};

}  // namespace engine
