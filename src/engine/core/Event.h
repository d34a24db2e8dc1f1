// Something that happens, and the handlers to call when it does. Raising an event calls the handlers that
// were there when it was raised, in the order in which they were added. While it runs, a handler may remove
// itself or others, add new ones, raise the same event again, or destroy its own component. Handlers whose
// owner is already gone are skipped. A handler that throws fails alone: the log names its owner, and the
// others are still called.
#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Failure.h"
#include "engine/core/Ref.h"

namespace engine {

// Names one handler of one event, for removing it again.
using HandlerId = unsigned long long;

// The number of handlers of all events together, for finding those that were left behind.
size_t HandlerCount();

namespace detail {

inline size_t handlerCount = 0;

// What equal handlers have in common: the same object and the same operation.
struct HandlerKey {
    const void* owner = nullptr;
    std::array<std::byte, 16> operation{};

    template <class C, class M>
    static HandlerKey Of(const C* owner, M operation) {
        static_assert(sizeof(M) <= 16);
        HandlerKey key{owner, {}};
        std::memcpy(key.operation.data(), &operation, sizeof(M));
        return key;
    }
    bool operator==(const HandlerKey&) const = default;
};

HandlerId NextHandlerId();

struct EventListBase {
    virtual ~EventListBase() = default;
    virtual bool Remove(HandlerId id) = 0;
};

template <class... A>
struct EventList final : EventListBase {
    struct Handler {
        HandlerId id;
        HandlerKey key;
        Ref<const Living> owner;
        bool hasOwner;
        std::function<void(A...)> call;
    };
    using Handlers = std::vector<Handler>;

    // Replaced, not changed, while the event is being raised.
    std::shared_ptr<Handlers> handlers = std::make_shared<Handlers>();

    ~EventList() override { handlerCount -= handlers->size(); }

    Handlers& Change() {
        if (handlers.use_count() > 1) handlers = std::make_shared<Handlers>(*handlers);
        return *handlers;
    }
    bool Remove(HandlerId id) override {
        const auto found = std::ranges::find(*handlers, id, &Handler::id);
        if (found == handlers->end()) return false;
        const auto index = found - handlers->begin();
        Handlers& all = Change();
        all.erase(all.begin() + index);
        --handlerCount;
        return true;
    }
};

}  // namespace detail

// Removes one handler from one event. May outlive the event.
class Subscription {
public:
    Subscription() = default;
    Subscription(std::weak_ptr<detail::EventListBase> list, HandlerId id) : list(std::move(list)), id(id) {}
    void End() {
        if (auto held = list.lock()) held->Remove(id);
        list.reset();
    }

private:
    std::weak_ptr<detail::EventListBase> list;
    HandlerId id = 0;
};

template <class... A>
class Event {
public:
    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    // A handler that is an operation of an object; it ends with the object.
    template <class C, class B, class... P>
    Subscription Add(C* owner, void (B::*operation)(P...)) {
        return Insert(detail::HandlerKey::Of(owner, operation), owner,
                      [owner, operation](A... values) { (owner->*operation)(values...); });
    }
    // Any other handler. With an owner it ends with that owner.
    Subscription Add(std::function<void(A...)> handler) { return Insert({}, nullptr, std::move(handler)); }
    Subscription Add(const Living* owner, std::function<void(A...)> handler) {
        return Insert({owner, {}}, owner, std::move(handler));
    }

    // Removes the handler with this owner and operation; of several, the newest. False when there is none.
    template <class C, class B, class... P>
    bool Remove(C* owner, void (B::*operation)(P...)) {
        if (!list) return false;
        const auto key = detail::HandlerKey::Of(owner, operation);
        const auto& handlers = *list->handlers;
        for (size_t index = handlers.size(); index-- > 0;)
            if (handlers[index].key == key) return list->Remove(handlers[index].id);
        return false;
    }
    void Clear() {
        detail::handlerCount -= Count();
        if (list) list->Change().clear();
    }
    size_t Count() const { return list ? list->handlers->size() : 0; }

    void Raise(A... values) const {
        if (!list || list->handlers->empty()) return;
        const auto snapshot = list->handlers;
        for (const auto& handler : *snapshot) {
            const Living* owner = handler.owner.Get();
            if (owner || !handler.hasOwner) Guarded(owner, [&] { handler.call(values...); });
        }
    }

private:
    Subscription Insert(detail::HandlerKey key, const Living* owner, std::function<void(A...)> call) {
        if (!list) list = std::make_shared<detail::EventList<A...>>();
        const HandlerId id = detail::NextHandlerId();
        list->Change().push_back({id, key, owner, owner != nullptr, std::move(call)});
        ++detail::handlerCount;
        return {list, id};
    }

    std::shared_ptr<detail::EventList<A...>> list;
};

}  // namespace engine
