// The chat beside a game, for those who open, close and silence it.
#pragma once

#include "foundation/ports/Port.h"

namespace casino {

class ChatWindow : public Port<ChatWindow> {
public:
    virtual void MaximiseChat() = 0;
    virtual void MinimiseChat() = 0;
    // Whether messages can be sent now. Only gold members ever can.
    virtual void EnableSubmitButton(bool setActive) = 0;
};

}  // namespace casino
