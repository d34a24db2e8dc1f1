// What the player has yet to get from the service, and the service from the player. One lost answer leaves
// nothing dead: whoever asks for something adds how to tell that it is still due, and how to ask again.
//
//     Listen(DueList::onTurn, DueList::Entry(MotherAPI::AreNewsDue, MotherAPI::RequestNews));
//
// Every answer of the connection check gives each entry its turn, after the sign-in. What stays due is asked
// for after pauses that grow, since the service may have declined it.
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
        // On a good line nobody waits for longer than a minute.
        static inline const GrowingPause firstPause{40};

        std::function<bool()> isDue;
        std::function<void()> ask;
        // An event copies its handlers.
        std::shared_ptr<GrowingPause> pause = std::make_shared<GrowingPause>(firstPause);
    };
};

}  // namespace casino
