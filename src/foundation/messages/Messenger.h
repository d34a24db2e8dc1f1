// The two message buses of the app. Whoever sends a message does not know who listens; every message carries
// one value of a fixed type, so a wrong one does not compile. The buses are alike but apart: neither hears
// the other.
//
//     Messenger::Broadcast<MessengerMessageType::SetCash>(credits);
//     Listen(Messenger::On<MessengerMessageType::SetCash>(), &PlayBar::ShowCredits);   // in OnEnable
#pragma once

#include <stdexcept>

#include "engine/EnumName.h"
#include "engine/core/Event.h"
#include "foundation/messages/Messages.h"

namespace casino {

#define DECLARE_MESSAGE(name, payload) name,
enum class MessengerMessageType : uint8_t { MESSENGER_MESSAGES(DECLARE_MESSAGE) };
enum class PublicMessengerMessageType : uint8_t { PUBLIC_MESSENGER_MESSAGES(DECLARE_MESSAGE) };
#undef DECLARE_MESSAGE

template <auto message>
struct MessagePayload;

template <class Payload>
constexpr bool isSent = true;
template <class Payload>
constexpr bool isSent<Unsent<Payload>> = false;

#define DECLARE_PAYLOAD(name, payload)         \
    template <>                                \
    struct MessagePayload<DECLARED_ON::name> { \
        using Type = payload;                  \
    };
#define DECLARED_ON MessengerMessageType
MESSENGER_MESSAGES(DECLARE_PAYLOAD)
#undef DECLARED_ON
#define DECLARED_ON PublicMessengerMessageType
PUBLIC_MESSENGER_MESSAGES(DECLARE_PAYLOAD)
#undef DECLARED_ON
#undef DECLARE_PAYLOAD

class ListenerException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

template <class MessageType>
class MessageBus {
public:
    template <MessageType message>
    using Payload = typename MessagePayload<message>::Type;

    // What to listen to: see engine::Component::Listen.
    template <MessageType message>
    static engine::Event<Payload<message>>& On() {
        static_assert(isSent<Payload<message>>, "Nobody sends this message: see Messages.h");
        static engine::Event<Payload<message>> event;
        return event;
    }

    template <MessageType message, class C, class B>
    static void AddListener(C* owner, void (B::*handler)(Payload<message>)) {
        On<message>().Add(owner, handler);
    }

    // Removing a listener that is not there does nothing, but it is an error if nobody listens to the message
    // at all.
    template <MessageType message, class C, class B>
    static void RemoveListener(C* owner, void (B::*handler)(Payload<message>)) {
        if (On<message>().Count() == 0)
            throw ListenerException("Attempting to remove listener for type " +
                                    std::string(engine::EnumName(message)) +
                                    " but Messenger doesn't know about this event type.");
        On<message>().Remove(owner, handler);
    }

    template <MessageType message>
    static void Broadcast(Payload<message> value) {
        On<message>().Raise(value);
    }
};

using Messenger = MessageBus<MessengerMessageType>;
using PublicMessenger = MessageBus<PublicMessengerMessageType>;

}  // namespace casino
