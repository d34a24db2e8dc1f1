// What the player has yet to get from the service, and the service from the player. A lost answer leaves
// nothing stuck: whoever asks for something adds a test for whether it is still due, and a way to ask again.
//
//     Listen(DueList::onTurn, DueList::Entry(MotherAPI::AreNewsDue, MotherAPI::RequestNews));
//
// Each time the connection check is answered, every entry gets its turn, after the sign-in. What stays due is
// asked for again after growing pauses, since the service may have declined it.
#pragma once

#include <functional>
#include <memory>

#include "engine/core/Event.h"
#include "webclient/GrowingPause.h"

namespace casino {

class DueList {
public:
    static inline engine::Event<> onTurn;

    class Entry {
    public:
        Entry(std::function<bool()> isDue, std::function<void()> ask)
            : isDue(std::move(isDue)), ask(std::move(ask)) {}

        void operator()() const {
            if (!isDue()) {
                *pause = firstPause;
            } else if (pause->IsOver()) {
                pause->Begin();
                ask();
            }
        }

    private:
        // On a good connection nobody waits for longer than a minute.
        static inline const GrowingPause firstPause{40};

        std::function<bool()> isDue;
        std::function<void()> ask;
        // Shared, since an event copies its handlers.
        std::shared_ptr<GrowingPause> pause = std::make_shared<GrowingPause>(firstPause);
    };
};

}  // namespace casino
