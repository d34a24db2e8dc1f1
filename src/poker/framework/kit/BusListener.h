// A component that talks over the two message buses, and the short way to do so:
//
//     Send<Message::HideWinnings>();                                 // what carries nothing needs no value
//     ListenTo<PublicMessage::FinalCardDrawn>(&Wheel::OnDrawEnded);  // in OnEnable; may ignore the value
#pragma once

#include <type_traits>

#include "engine/core/Component.h"
#include "foundation/messages/Messenger.h"

namespace casino::poker {

using Message = MessengerMessageType;
using PublicMessage = PublicMessengerMessageType;

template <auto message>
using PayloadOf = typename MessagePayload<message>::Type;

template <auto message>
auto& On() {
    return MessageBus<decltype(message)>::template On<message>();
}

template <auto message>
void Send(PayloadOf<message> value) {
    MessageBus<decltype(message)>::template Broadcast<message>(value);
}

// A signal without data: true, or the number 0.
template <auto message>
void Send() {
    Send<message>(std::is_same_v<PayloadOf<message>, bool>);
}

class BusListener : public engine::Component {
protected:
    template <auto message, class C, class R, class... P>
    void ListenTo(R (C::*operation)(P...)) {
        Listen(On<message>(), [listener = static_cast<C*>(this), operation](PayloadOf<message> value) {
            if constexpr (sizeof...(P) == 0)
                (listener->*operation)();
            else
                (listener->*operation)(value);
        });
    }
};

}  // namespace casino::poker
